using System.Globalization;
using System.Text.Json;
using Game.Data;

namespace Game.Hall;

/// <summary>
/// One pack for newcomers, offered in each start chain until they buy it or skip it. It is seen only when the server has
/// said what it is; who hears nothing goes on, and is asked again the next time.
/// </summary>
public sealed class ViewSeckillGift : PopWindowBase
{
    const int OfNewcomers = 1, Man = 1, Over = 1;

    Action? myCallBack;
    int giftId;

    /// <summary>For the free diamonds that lie beside the box, the box itself, and what is in it.</summary>
    const string Gifts = "Panel/GiftBoxRoot";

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
        Cashier.Delivered += OnDelivered;
        AtEnd(() => Cashier.Delivered -= OnDelivered);
    }

    protected override void Started()
    {
        base.Started();
        RegistButtonAction("Panel/Buttons/buyBtn", () => Cashier.Order(giftId));
        RegistButtonAction("Panel/Buttons/skipBtn", End);
        SceneObject.IsActive = false;
        Pending.Send<ActivityMessage.xsmsInfoResp_10822>(new ActivityMessage.xsmsInfoReq_10822 { ActTypeId = OfNewcomers }, offer =>
        {
            if (offer.ConfigData.FirstOrDefault() is { } pack)
                Show(LocalPlayerData.player?.CreateRoleId == Man ? pack.LbId : pack.GirlLbId);
        }).Ended += _ =>
        {
            if (giftId == 0)
                CloseWindws();
        };
    }

    /// <summary>Shows the pack; one that is paid already was the last.</summary>
    void Show(int goodsId)
    {
        if (ActivityKit.IsBought(goodsId))
            IsDue = false;
        else if (DataManager.Instance.GoodsTable.TryGetValue(goodsId, out var goods))
            (giftId, SceneObject.IsActive) = (goodsId, true);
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
