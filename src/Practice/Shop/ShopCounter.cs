/*
 * Answers the shop's listing, order and purchase requests from the goods tables. An order (3001)
 * passes WhyNotSold and then WhyNoPresent, and the first text either returns refuses it; goods
 * with a price in money then become an order in hall.Orders, while others are handed over at once.
 * A purchase of a shop commodity (3003) takes its own path through Buy, which pays from the ledger
 * before it counts and gives. Both paths share the one GoodsLimits made in Listen.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;
using Practice.Social;

namespace Practice.Shop;

/// <summary>Sells: for the house's own currencies at once, for money by orders that a host has to pay.</summary>
sealed class ShopCounter : IFeature
{
    /// <summary>Else new accounts would feed old ones.</summary>
    public const int LeastLevelForPresents = 10;

    public void Listen(HallLoop hall)
    {
        var limits = new GoodsLimits(hall);
        // The list holds each row of the asked page, shown or not, and IsShow and the times go
        // along with it. Whether the player may have the goods is decided only in Order.
        hall.On<ShopMessage.GetGoodsInfoReq_3007>((session, request) => session.Send(new ShopMessage.GetGoodsInfoResp_3007
        {
            Type = request.Type,
            CzShopItem =
            {
                hall.Tables.Read<GoodsData>().Where(goods => goods.pageId == request.Type)
                    .Select(goods => Describe(goods, limits)),
            },
        }));
        hall.On<ShopMessage.RechargePlaceAnOrderReq_3001>((session, request) => Order(hall, limits, session, request));
        hall.On<ShopMessage.BuyShopCommodityReq_3003>((session, request) => Buy(hall, limits, session, request));
    }

    /// <summary>
    /// Copies a table row for the client. Only EndTime can differ from the row: the changing pack
    /// gets the next Monday from GoodsLimits. IsInTime goes by the row's own endTime, not by this
    /// text.
    /// </summary>
    static TablesMessage.GameGoodsDataNew Describe(GoodsData goods, GoodsLimits limits) => new()
    {
        Id = goods.id, IsShow = goods.isShow, DcRmb = goods.dcRmb, Rmb = goods.rmb,
        WeeklyMaxNumber = goods.weeklyMaxNumber, PageId = goods.pageId, Commodity = goods.commodity, PId = goods.pId,
        NameF = goods.nameF, Icon = goods.icon, MaxNumber = goods.MaxNumber, Index = goods.index,
        DailyBuyNum = goods.dailyBuyNum, StartTime = goods.startTime, FreeGift = goods.freeGift,
        Bg = goods.bg, Model = goods.model, ExItems = goods.exItems, ExItemNum = goods.exItemNum,
        EndTime = goods.id == GoodsData.ChangingPack ? limits.NextMonday.DateTime.ToString("yyyy-MM-dd HH:mm:ss") : goods.endTime,
    };

    static void Order(HallLoop hall, GoodsLimits limits, Session session, ShopMessage.RechargePlaceAnOrderReq_3001 request)
    {
        var player = session.Player!;
        if (hall.Tables.Read<GoodsData>().FirstOrDefault(goods => goods.id == request.GoodsId) is not { } goods)
        {
            session.Refuse(Texts.NotForSale);
            return;
        }
        // WhyNoPresent is asked only if WhyNotSold has found nothing, so sold-out goods are
        // refused as sold out even when the receiver would be refused too.
        if ((WhyNotSold(hall, limits, player, goods, isPresent: request.PlayerId != "")
            ?? WhyNoPresent(player, goods, request.PlayerId)) is { } reason)
        {
            session.Refuse(reason);
            return;
        }

        var answer = new ShopMessage.RechargePlaceAnOrderResp_3001 { GoodsId = goods.id };
        // A dcRmb of 499, which is 4.99 dollars, leads to Orders.Take, and nothing is counted or
        // given in this method. With 0 the goods are counted and given at once, and the answer's
        // Order stays unset.
        if (goods.dcRmb > 0)
        {
            answer.Order = hall.Orders.Take(player, request.PlayerId, goods);
        }
        else
        {
            limits.Count(player, goods, isPresent: false);
            hall.Ledger.Give(player, Reward.ReadAll(goods.commodity));
        }
        session.Send(answer);
    }

    /// <returns>A text, or none for what the player can have.</returns>
    static int? WhyNotSold(HallLoop hall, GoodsLimits limits, Player player, GoodsData goods, bool isPresent)
    {
        // The first check that fails chooses the text, so goods that are no longer in time answer
        // NotForSale even if they are sold out as well.
        if (!IsOffered(hall, player, goods) || !IsInTime(hall, goods))
            return Texts.NotForSale;
        if (goods.pageId == AssociationShop.PageId && hall.Associations.Of(player.Id) == null)
            return Texts.NoAssociation;
        if (limits.IsSoldOut(player, goods, isPresent))
            return Texts.SoldOut;
        return hall.Privileges.IsMember(player, goods.id) ? Texts.OwnedAlready : null;
    }

    /// <param name="receiver">Who is to have it; "" for the buyer.</param>
    /// <returns>A text, or none for what isn't a present, too.</returns>
    static int? WhyNoPresent(Player player, GoodsData goods, string receiver)
    {
        if (receiver == "")
            return null;
        // Page 0 holds goods that IsOffered lets through only for a particular player, so they
        // can't be passed on to another.
        if (goods.pageId == 0)
            return Texts.NotForSale;
        if (receiver == player.Id)
            return Texts.Yourself;
        if (player.State<Relations>().TypeOf(receiver) != RelationType.Followed)
            return Texts.NoSuchPlayer;
        // The level is the buyer's, not the receiver's: level 9 is refused, level 10 may give.
        return player.Record.Lv < LeastLevelForPresents ? Texts.LevelTooLowForPresents : null;
    }

    /// <summary>Listed, sold by an event, or the cheaper variant of something for which the player holds the coupon.</summary>
    static bool IsOffered(HallLoop hall, Player player, GoodsData goods) => goods.isShow == 1
        ? goods.pageId > 0 || hall.Orders.SoldUntil(player, goods) != null
        : Coupons.Find(hall, player, goods.id) != null;

    static bool IsInTime(HallLoop hall, GoodsData goods)
    {
        var now = hall.Clock.GetLocalNow().DateTime;
        // A text that can't be parsed sets no limit on its side. Both bounds are exclusive: goods
        // that start at 10:00:00 aren't sold at exactly 10:00:00, and they end at the very moment
        // of endTime.
        return (!TryRead(goods.startTime, out var start) || start < now) && (!TryRead(goods.endTime, out var end) || end > now);

        static bool TryRead(string text, out DateTime time) => DateTime.TryParse(text, out time);
    }

    static void Buy(HallLoop hall, GoodsLimits limits, Session session, ShopMessage.BuyShopCommodityReq_3003 request)
    {
        var player = session.Player!;
        // Rows of shops numbered above the association's are treated as if they didn't exist.
        if (hall.Tables.Read<ShopCommodityData>().FirstOrDefault(goods => goods.id == request.ShopCommodityId
            && goods.shopId <= AssociationShop.ShopId) is not { } goods)
        {
            session.Refuse(Texts.NotForSale);
        }
        else if (goods.shopId == AssociationShop.ShopId && hall.Associations.Of(player.Id) == null)
        {
            session.Refuse(Texts.NoAssociation);
        }
        else if (limits.IsSoldOut(player, goods))
        {
            session.Refuse(Texts.SoldOut);
        }
        else if (hall.Ledger.Pay(session, Reward.ReadAll(goods.buyWay), withJewels: request.IsCostJewel))
        {
            // Reached only when Pay has returned true. The checks stand before the payment because
            // nothing here gives it back, and when Pay returns false this method sends nothing of
            // its own.
            limits.Count(player, goods);
            hall.Ledger.Give(player, Reward.ReadAll(goods.commodity));
            session.Send(new ShopMessage.BuyShopCommodityResp_3003 { ShopCommodityId = goods.id });
        }
    }
}
