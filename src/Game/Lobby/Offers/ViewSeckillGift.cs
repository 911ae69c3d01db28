using Game.Data;

namespace Game.Hall;

/// <summary>
/// One pack for newcomers, offered in each start chain until they buy it or skip it. It is seen only when the server has
/// said what it is; who hears nothing goes on, and is asked again the next time.
/// </summary>
public sealed class ViewSeckillGift : PopWindowBase
{
    const int OfNewcomers = 1, Over = 1;

    Action? myCallBack;
    int giftId;

    public override bool NeedEffectBG => false;

    protected override bool EnableCloseMask => false;

    protected override bool ClearCloseMask => true;

    /// <summary>Whether the offer is still to be made; a role that was created elsewhere brings none.</summary>
    static bool IsDue
    {
        get => Preferences.Player.GetInt($"SeckillGift_{LocalPlayerData.id}", Over) != Over;
        set => Preferences.Player.Set($"SeckillGift_{LocalPlayerData.id}", value ? 0 : Over);
    }

    /// <param name="callBack">Goes on with the start chain, once the offer is closed.</param>
    public static void CreateSeckillGift(Action? callBack)
    {
        if (IsDue && ScreenManager.Instance.CreateMenu<ViewSeckillGift>(UIPath.UI_SeckillGift) is { } window)
            window.myCallBack = callBack;
        else
            callBack?.Invoke();
    }

    protected override void Created()
    {
        base.Created();
        ActivityManager.Listen(this, OnSeckillHandle);
        Cashier.Delivered += OnDelivered;
        AtEnd(() => Cashier.Delivered -= OnDelivered);
    }

    protected override void Started()
    {
        base.Started();
        RegistButtonAction("Panel/Buttons/buyBtn", () => Cashier.Order(giftId));
        RegistButtonSound("skipBtn", "Close");
        RegistButtonAction("Panel/Buttons/skipBtn", End);
        SetActive(SceneObject, "Panel", false);
        Pending.Send<ActivityMessage.xsmsInfoResp_10822>(new ActivityMessage.xsmsInfoReq_10822 { ActTypeId = OfNewcomers }).Ended += end =>
        {
            if (end != PendingEnd.Answer && giftId == 0)
                CloseWindws();
        };
    }

    void OnSeckillHandle(DataEvent change, object? data)
    {
        if (change != DataEvent.OnActSeckillRefresh || data is not OfNewcomers)
            return;
        if (ActivityManager.GetSeckillInfo(OfNewcomers)?.ConfigData.FirstOrDefault() is not { } packs)
        {
            PWTool.ShowMinTips("活動已結束", canRepeat: false);
            CloseWindws();
            return;
        }
        if ((LocalPlayerData.player?.CreateRoleId == Gender.Man ? packs.LbId : packs.GirlLbId) is var id && ActivityKit.IsBought(id))
            End();
        else if (DataManager.Instance.GoodsTable.TryGetValue(id, out var goods))
            Show(goods);
        else
            CloseWindws();
    }

    /// <summary>Beside the box, whose contents are shown, may lie some diamonds.</summary>
    void Show(GoodsData goods)
    {
        giftId = goods.id;
        SetActive(SceneObject, "Panel", true);
        SetText("Panel/Buttons/buyBtn/Price/price", Price.ToPay(goods.dcRmb));
        SetActive(SceneObject, "Panel/Buttons/OldCost", goods.rmb > goods.dcRmb);
        SetText("Panel/Buttons/OldCost/Text", Price.InMoney(goods.rmb));
        var things = ItemKit.TranslateItemsData(goods.commodity);
        var jewels = things.Find(thing => thing?.m_Type == ItemType.DATA_JSON_TYPE_JEWEL);
        SetActive(SceneObject, "Panel/GiftBoxRoot/Jewel", jewels != null);
        SetPlainText("Panel/GiftBoxRoot/Jewel/Number", $"{jewels?.m_Count}");
        SceneObject.SetButtonAction("Panel/GiftBoxRoot/Jewel", () => ViewItemData.ShowPropDetail(jewels, isShowUse: false));
        RewardRow.Show(SceneObject.Find("Panel/GiftBoxRoot/ItemPanel/ItemRoot")!,
            things.Where(thing => thing != jewels).SelectMany(PackPages.Unpack));
    }

    /// <summary>The player sees what has come; then the start chain goes on.</summary>
    void OnDelivered(WareType kind, int id, ViewAddItem? reward)
    {
        if (kind != WareType.Goods || id != giftId)
            return;
        IsDue = false;
        if (reward != null)
            reward.callBack = CloseWindws;
        else
            CloseWindws();
    }

    void End()
    {
        IsDue = false;
        CloseWindws();
    }

    void CloseWindws()
    {
        var goOn = myCallBack;
        myCallBack = null;
        Close();
        goOn?.Invoke();
    }
}
