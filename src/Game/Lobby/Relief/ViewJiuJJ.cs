namespace Game.Hall;

/// <summary>Tells a player who had too little for a game what the house has given, and what VIP members have besides.</summary>
public sealed class ViewJiuJJ : PopWindowBase
{
    const string Badge = "Panel/VipBtn";

    public override bool NeedEffectBG => false;

    /// <summary>The window brings its own shade, the deep one behind gifts.</summary>
    protected override bool ClearCloseMask => true;

    public static ViewJiuJJ? Show(long reliefMoney)
    {
        var window = ScreenManager.Instance.CreateMenu<ViewJiuJJ>("UIJJJ");
        window?.SetText("Panel/Text", Tool.GetFont("金币") + reliefMoney.ToString());
        return window;
    }

    protected override void Created()
    {
        base.Created();
        PlayerManager.Listen(this, OnPlayerDataEvent);
        SDKMessager.GameEvent(SDKEventType.救濟金領取);
    }

    protected override void Started()
    {
        base.Started();
        RegistButtonAction(Badge, VipBadge.Offer);
        RegistButtonAction("Panel/Enter", Close);
        ReshVipInfo();
    }

    void OnPlayerDataEvent(DataEvent change, object? data)
    {
        if (change == DataEvent.OnBuyVIPSuccess)
            ReshVipInfo();
    }

    /// <summary>The badge has its colours for members only.</summary>
    void ReshVipInfo()
    {
        var isMember = PlayerManager.IsVipMember;
        VipBadge.Show(SceneObject, $"{Badge}/SkeletonImage (icon)");
        SetText($"{Badge}/State", isMember ? "已開通" : "尚未開通");
        SetActive(SceneObject, $"{Badge}/Next", !isMember);
    }
}
