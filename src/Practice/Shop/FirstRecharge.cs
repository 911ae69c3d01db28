using Game.Data;
using Practice.Hall;

namespace Practice.Shop;

/// <summary>Tells what somebody has bought for the first time, gives the gift for it, and shows what was delivered meanwhile.</summary>
sealed class FirstRecharge : IFeature
{
    public void Listen(HallLoop hall)
    {
        hall.LoggedIn += session =>
        {
            var purchases = session.Player!.State<FirstPurchases>();
            purchases.Waiting = [.. purchases.Waiting.Select(delivery => delivery with { IsTold = false })];
            // Some have bought packs when jewels in boxes didn't count yet.
            purchases.HasPaid = purchases.HasPaid || GoodsLimits.BoughtBy(session.Player!).Any(goods =>
                hall.Tables.Rows<GoodsData>().GetValueOrDefault(goods) is { dcRmb: > 0 } row
                && hall.Orders.EarnsGift(Reward.ReadAll(row.commodity)));
        };
        hall.On<ActivityMessage.GetFristRechargeReq_10100>((session, _) =>
        {
            var purchases = session.Player!.State<FirstPurchases>();
            // Clients ask again when they have shown what they were told.
            purchases.Waiting.RemoveAll(delivery => delivery.IsTold);
            // What is still to be shown counts as not bought yet, or the client would show the smaller reward.
            session.Send(new ActivityMessage.GetFristRechargeResp_10100
            {
                MsgFristRecharge = Describe(purchases,
                    purchases.Waiting.Where(delivery => delivery.IsFirst).Select(delivery => delivery.GoodsId)),
            });
            foreach (var delivery in purchases.Waiting)
                session.Send(new ShopMessage.BuySucceedNotifyResp_3002 { GoodsId = delivery.GoodsId, GoodsType = (int)delivery.Type });
            purchases.Waiting = [.. purchases.Waiting.Select(delivery => delivery with { IsTold = true })];
        });
        hall.On<ActivityMessage.ReceiveFristRechargeReq_10101>((session, _) =>
        {
            var purchases = session.Player!.State<FirstPurchases>();
            if (purchases.HasReceived)
            {
                session.Refuse(Texts.AlreadyTaken);
            }
            else if (!purchases.HasPaid)
            {
                session.Refuse(Texts.NotReached);
            }
            else
            {
                var gift = hall.Tables.Read<FristRechargeData>().Last();
                purchases.HasReceived = true;
                hall.Ledger.Give(session.Player,
                [
                    .. Reward.ReadAll(gift.itemJson).Take(1), new Reward { Type = ItemType.DATA_JSON_TYPE_ROLE, Id = gift.roleId, Num = 1 },
                    Reward.Gold(gift.money), Reward.Jewels(gift.jewel),
                ]);
                session.Send(new ActivityMessage.ReceiveFristRechargeResp_10101 { MsgFristRecharge = Describe(purchases, []) });
            }
        });
    }

    static ActivityMessage.MsgFristRecharge Describe(FirstPurchases purchases, IEnumerable<int> hidden) => new()
    {
        FristRecharge = purchases.HasPaid, Receive = purchases.HasReceived, FristRechargeDoubleGoodId = { purchases.Used.Except(hidden) },
    };
}
