/*
 * Refreshes a player's purchase limits at login and before each answer about them, and sends a
 * notice at midnight to those logged in.
 */
using Practice.Hall;
using Practice.Shop;

namespace Practice.Features;

/// <summary>Counts what players have bought of goods that are limited, and tells everybody when a new day begins.</summary>
sealed class Purchases : IFeature
{
    IDisposable? midnight;

    public void Listen(HallLoop hall)
    {
        var limits = new GoodsLimits(hall);
        hall.LoggedIn += session => limits.Refresh(session.Player!);
        hall.On<ShopMessage.GetGoodsDataReq_3010>((session, _) =>
        {
            limits.Refresh(session.Player!);
            session.Send(new ShopMessage.GetGoodsDataResp_3010 { MsgGoodsBuyLimit = { session.Player!.Record.MsgGoodsBuyLimit } });
        });
        WaitForMidnight(hall);
    }

    /// <summary>
    /// The timer fires once, so each run sets the next, measuring the delay afresh: at 22:30 it is
    /// an hour and a half.
    /// </summary>
    void WaitForMidnight(HallLoop hall) => midnight = hall.After(hall.Today.AddDays(1) - hall.Clock.GetLocalNow(), () =>
    {
        foreach (var session in hall.LoggedInSessions)
            session.Send(new PlayerMessage.EveryOtherDayNotifyReq_1202());
        WaitForMidnight(hall);
    });
}
