using Game.Data;

namespace Game.Hall;

/// <summary>The pedlar, who has other parcels each day. The start chain brings the window once, the lobby's button always.</summary>
public sealed class ViewLimitGiftBag : IL_UIWindow
{
    static string Gate => $"LimitGiftBag_{LocalPlayerData.id}";

    Action? myCallBack;
    ViewAddItem? reward;
    bool isLeft;

    Tabs Labels => SceneObject.Find<Tabs>("BackGroud/Labels")!;

    /// <param name="callBack">Goes on with the start chain, once the window is closed.</param>
    public static void CreateLimitGiftBag(Action? callBack)
    {
        if (ActivityManager.IsHasLimiteGiftBag() && NotToday.IsDue(Gate) && !ActivityManager.HasShowLimitGiftView
            && ScreenManager.Instance.CreateMenu<ViewLimitGiftBag>(UIPath.UI_LimitGiftBag) is { } window)
        {
            window.myCallBack = callBack;
        }
        else
        {
            callBack?.Invoke();
        }
    }

    public override void Close()
    {
        if (isLeft)
            return;
        isLeft = true;
        NotToday.Keep(Gate, SceneObject.Find<Toggle>("BackGroud/Toggle")!.IsOn);
        base.Close();
        var goOn = myCallBack;
        myCallBack = null;
        // Who has bought the last parcel still looks at what was in it.
        if (reward.IsAlive())
            reward.callBack += goOn;
        else
            goOn?.Invoke();
    }

    protected override void Created()
    {
        base.Created();
        ActivityManager.Listen(this, OnActivityEventHandle);
        Cashier.Delivered += OnDelivered;
        AtEnd(() => Cashier.Delivered -= OnDelivered);
    }

    protected override void Started()
    {
        base.Started();
        ActivityManager.HasShowLimitGiftView = true;
        InitData();
    }

    void OnActivityEventHandle(DataEvent change, object? data)
    {
        if (change == DataEvent.OnGetLimitedDiscount && !isLeft)
            InitData();
    }

    void OnDelivered(WareType kind, int id, ViewAddItem? window) => reward = window;

    /// <summary>Lays out what can be bought; without anything the pedlar is gone.</summary>
    void InitData()
    {
        var packs = PackKit.Of(PackType.OfPedlar).Where(pack => ActivityManager.IsBuyEnable(pack.Id)).ToArray();
        Rows.Fill(Labels.SceneObject, packs, (pack, label) =>
        {
            label.Name = $"{pack.Id}";
            label.SetText("Text", PackKit.NameOf(pack));
            label.SetText("Select/Text", PackKit.NameOf(pack));
        });
        if (packs.Length == 0)
            Close();
        else
            Labels.Open(label => Show(packs.First(pack => label == $"{pack.Id}")));
    }

    void Show(ShopMessage.MsgLimitedGift pack)
    {
        var (content, data) = (SceneObject.Find("BackGroud/Content")!, pack.Data);
        content.SetText("Title", PackKit.NameOf(pack));
        content.SetActive("Price/Old", data.Rmb > 0);
        content.SetPlainText("Price/Old", Price.InMoney(data.Rmb));
        content.SetText("Get/Text", PackKit.PriceOf(data));
        content.SetActive("LimitCount", data.BuyLimit > 0);
        content.SetPlainText("LimitCount", $"{TextLanguage.Choose("购买次数", "購買次數")}：{pack.Num} / {data.BuyLimit}");
        RewardRow.Show(content.Find("Things")!, Tool.GetAward(data.Items));
        content.OnPress("Get", () => PackKit.Buy(pack.Id));
        Countdown.Start(content.Find("Time")!, PackKit.EndOf(data), left =>
        {
            content.SetText("Time/Value", PackKit.HoursLeft(left));
            content.SetOpen("Get", left > 0);
        });
    }
}
