/*
 * Lists the packs a player can find now and takes purchases of them. Order looks the pack up on
 * the shelf again and refuses what is gone or used up; a pack with a price becomes an order to be
 * paid, while a free one is counted and given at once.
 */
using Game.Data;
using Practice.Hall;

namespace Practice.Shop;

/// <summary>Tells which packs are for sale for a time, and takes orders for them.</summary>
sealed class Packs : IFeature
{
    public void Listen(HallLoop hall)
    {
        hall.On<ShopMessage.GetLimitedGiftsReq_3008>((session, _) =>
            session.Send(new ShopMessage.GetLimitedGiftsResp_3008
            {
                Gift = { hall.Packs.For(session.Player!).Select(sale => Describe(hall, sale)) },
            }));
        hall.Calendar.Add(ActivityType.SpecialGift);
        // Asking isn't without effect: For notes when a level pack is first seen, so this test can
        // start its time running.
        hall.Calendar.Add(ActivityType.TimeLimitGift, (player, _) =>
            hall.Packs.For(player).Any(sale => sale.Pack.lbType == PackType.ForLevels && !sale.IsDone));
        hall.On<ShopMessage.BuyLimitedTimeDiscountGiftsReq_3004>((session, request) => Order(hall, session, request.GiftsId));
    }

    static void Order(HallLoop hall, Session session, int id)
    {
        var player = session.Player!;
        if (hall.Packs.Find(player, id) is not { } sale)
        {
            session.Refuse(Texts.NotForSale);
            return;
        }
        // A buyLimit of 0 never makes a sale done. IsClosed concerns priced packs of the tray,
        // where buying one type shuts out the others.
        if (sale.IsDone || hall.Packs.IsClosed(player, sale.Pack, sale.Begin))
        {
            session.Refuse(Texts.SoldOut);
            return;
        }

        var answer = new ShopMessage.BuyLimitedTimeDiscountGiftsResp_3004 { GiftsId = id };
        if (sale.Pack.dcRmb > 0)
        {
            // Nothing is counted yet. The order keeps the sale's Begin, and Sell counts for that
            // time once payment is told, even after midnight.
            answer.Order = hall.Orders.Take(player, sale);
        }
        else
        {
            hall.Packs.Sell(player, sale.Pack, sale.Begin);
            hall.Ledger.Give(player, Reward.ReadAll(sale.Pack.items));
        }
        session.Send(answer);
    }

    static ShopMessage.MsgLimitedGift Describe(HallLoop hall, PackSale sale) => new()
    {
        Id = sale.Pack.id, Num = sale.Bought, Done = sale.IsDone,
        Data = new()
        {
            LbType = sale.Pack.lbType, Type = sale.Pack.type, DcRmb = sale.Pack.dcRmb, Rmb = sale.Pack.rmb, BuyLimit = sale.Pack.buyLimit,
            PId = sale.Pack.pId, NameF = sale.Pack.nameF, Items = sale.Pack.items, GiftBg = sale.Pack.giftBg,
            StartTime = Write(hall, sale, sale.Begin), EndTime = Write(hall, sale, sale.End),
        },
    };

    /// <summary>The pedlar counts in milliseconds, all others write a date.</summary>
    static string Write(HallLoop hall, PackSale sale, long time) => sale.Pack.lbType == PackType.OfPedlar
        ? time.ToString()
        : TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeMilliseconds(time), hall.Clock.LocalTimeZone).ToString("yyyy-MM-dd HH:mm:ss");
}
