using Game.Data;
using Google.Protobuf.Collections;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Shop;

/// <summary>Counts what players have bought of goods that are limited: by the day, by the week from Monday on, or for good.</summary>
sealed class GoodsLimits(HallLoop hall)
{
    const int KeptOfEach = 4;

    public DateTimeOffset NextMonday => hall.MidnightOf(hall.Monday, days: 7);

    DateTimeOffset Tomorrow => hall.MidnightOf(hall.Clock.GetUtcNow(), days: 1);

    /// <summary>The limited goods that somebody has ever had from the shop for money. The free one of each day is among them.</summary>
    public static IEnumerable<int> BoughtBy(Player player) =>
        player.Record.MsgGoodsBuyLimit.Concat(player.State<OtherCounts>().ForMoney).Select(count => count.GoodId);

    /// <summary>
    /// Shows the counts that hold now.
    /// The others are kept: a clock that was ahead comes back to the season whose card was bought.
    /// </summary>
    public void Refresh(Player player)
    {
        var others = player.State<OtherCounts>();
        Exchange(player.Record.MsgGoodsBuyLimit, others.ForMoney, goods => hall.Tables.Rows<GoodsData>().GetValueOrDefault(goods) switch
        {
            { weeklyMaxNumber: > 0 } => 8,
            { dailyBuyNum: > 0 } => 2,
            _ => 100,
        });
        Exchange(player.Record.MsgShopBuyLimit, others.ForCurrencies, _ => 2);
    }

    /// <param name="longest">How many midnights away a count ends at most; one more than it lasts, since clocks are set back.</param>
    void Exchange(RepeatedField<PlayerMessage.MsgGoodsBuyLimit> held, List<PlayerMessage.MsgGoodsBuyLimit> others, Func<int, int> longest)
    {
        foreach (var back in others.FindAll(Holds))
        {
            others.Remove(back);
            held.Insert(0, back);
        }
        foreach (var over in held.Where(count => !Holds(count)).ToArray())
        {
            held.Remove(over);
            if (others.FindAll(count => count.GoodId == over.GoodId) is { Count: KeptOfEach } known)
                others.Remove(known[0]);
            others.Add(over);
        }

        bool Holds(PlayerMessage.MsgGoodsBuyLimit count) => count.ResetTime == 0
            || count.ResetTime > hall.Now
                && count.ResetTime <= hall.MidnightOf(hall.Clock.GetUtcNow(), longest(count.GoodId)).ToUnixTimeMilliseconds();
    }

    /// <summary>With a coupon one can also give a friend what one has bought before.</summary>
    public bool IsSoldOut(Player player, GoodsData goods, bool isPresent) =>
        !(isPresent && goods.isShow == 0) && IsReached(player, player.Record.MsgGoodsBuyLimit, goods.id, MostOf(goods));

    public bool IsSoldOut(Player player, ShopCommodityData goods) =>
        IsReached(player, player.Record.MsgShopBuyLimit, goods.id, goods.dailyBuyNum);

    /// <summary>Goods and what a coupon makes of them are the same: whoever has bought the one for themselves needs no other.</summary>
    public void Count(Player player, GoodsData goods, bool isPresent)
    {
        if (MostOf(goods) == 0)
            return;
        var reset = goods.weeklyMaxNumber > 0 ? NextMonday
            : goods.dailyBuyNum > 0 ? Tomorrow
            : hall.Orders.SoldUntil(player, goods);
        foreach (var id in isPresent ? [goods.id] : Coupons.SameAs(hall, goods.id))
            Add(player, player.Record.MsgGoodsBuyLimit, id, reset);
    }

    /// <summary>
    /// In accounts from before such goods counted together only those are noted that were bought.
    /// Whoever has given them away may still want the others.
    /// </summary>
    public void CountTogether(Player player)
    {
        var counts = player.Record.MsgGoodsBuyLimit;
        foreach (var count in counts.Where(count => count.ResetTime == 0).ToArray())
        {
            var others = Coupons.SameAs(hall, count.GoodId).Except(counts.Select(known => known.GoodId)).ToArray();
            if (others.Length == 0 || !HasGot(player, hall.Tables.Row<GoodsData>(count.GoodId)))
                continue;
            foreach (var other in others)
                Add(player, counts, other, reset: null);
        }
    }

    public void Count(Player player, ShopCommodityData goods)
    {
        if (goods.dailyBuyNum > 0)
            Add(player, player.Record.MsgShopBuyLimit, goods.id, Tomorrow);
    }

    /// <summary>Whether a box of clothes is in the bag, or the player has all that was in it.</summary>
    bool HasGot(Player player, GoodsData goods) => Reward.ReadAll(goods.commodity).All(box =>
        player.State<HeldItems>().CountOf(box.Id) > 0
        || ItemUse.ContentsOf(hall.Tables, box).All(thing =>
            thing.Type != ItemType.DATA_JSON_TYPE_CLOTHING || hall.Ledger.Holds(player, thing)));

    bool IsReached(Player player, RepeatedField<PlayerMessage.MsgGoodsBuyLimit> list, int goods, int most)
    {
        Refresh(player);
        return most > 0 && list.FirstOrDefault(count => count.GoodId == goods)?.BuyNum >= most;
    }

    /// <param name="reset">When the count begins anew; never without one.</param>
    void Add(Player player, RepeatedField<PlayerMessage.MsgGoodsBuyLimit> list, int goods, DateTimeOffset? reset)
    {
        Refresh(player);
        if (list.FirstOrDefault(count => count.GoodId == goods) is not { } count)
        {
            list.Add(count = new()
            {
                GoodId = goods,
                ResetTime = reset is { } time && time < DateTimeOffset.MaxValue ? time.ToUnixTimeMilliseconds() : 0,
            });
        }
        count.BuyNum++;
    }

    static int MostOf(GoodsData goods) => goods.weeklyMaxNumber > 0 ? goods.weeklyMaxNumber
        : goods.dailyBuyNum > 0 ? goods.dailyBuyNum
        : goods.MaxNumber;

    /// <summary>What was bought in a day, a week or a season that isn't now; of each thing the last counts.</summary>
    public sealed class OtherCounts
    {
        public List<PlayerMessage.MsgGoodsBuyLimit> ForMoney { get; set; } = [];
        public List<PlayerMessage.MsgGoodsBuyLimit> ForCurrencies { get; set; } = [];
    }
}
