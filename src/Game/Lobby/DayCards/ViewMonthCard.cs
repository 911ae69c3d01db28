namespace Game.Hall;

/// <summary>The cards that pay each day in a window of their own, to which an advert leads.</summary>
public sealed class ViewMonthCard : PopWindowBase
{
    public override bool NeedEffectBG => false;

    protected override void Created()
    {
        base.Created();
        ActivityManager.Listen(this, (_, _) => Show());
    }

    protected override void Started()
    {
        base.Started();
        Show();
    }

    void Show() => new DayCardPanels(this, withCoupons: false).Show();
}
