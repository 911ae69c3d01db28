using Game.Data;

namespace Game.Hall;

/// <summary>The cards for a month, a season and a year as an activity, where coupons count.</summary>
public sealed class ViewMonthCardNew : ActivityBase
{
    public override ActivityType ActType => ActivityType.MonthCard;

    protected override void Created()
    {
        base.Created();
        // A coupon may come or go.
        ItemManager.Listen(this, (_, _) => Redraw());
    }

    protected override void Redraw() => new DayCardPanels(this, withCoupons: true).Show();
}
