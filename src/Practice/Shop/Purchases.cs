/*
 * Calls GoodsLimits.Refresh at login and again before each 3010 answer, so that the counts sent
 * from MsgGoodsBuyLimit in the player's record are read only after the refresh has run.
 */
using Practice.Hall;

namespace Practice.Shop;

/// <summary>Counts what players have bought of goods that are limited.</summary>
sealed class Purchases : IFeature
{
    public void Listen(HallLoop hall)
    {
        var limits = new GoodsLimits(hall);
        hall.LoggedIn += session =>
        {
            limits.Refresh(session.Player!);
            limits.CountTogether(session.Player!);
        };
        hall.On<ShopMessage.GetGoodsDataReq_3010>((session, _) =>
        {
            limits.Refresh(session.Player!);
            session.Send(new ShopMessage.GetGoodsDataResp_3010 { MsgGoodsBuyLimit = { session.Player!.Record.MsgGoodsBuyLimit } });
        });
    }
}
