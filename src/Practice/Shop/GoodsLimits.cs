using Game.Data;
using Google.Protobuf.Collections;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Shop;

/// <summary>Counts what players have bought of goods that are limited: by the day, by the week from Monday on, or for good.</summary>
sealed class GoodsLimits(HallLoop hall)
{
    const int ForMoney = PlayerMessage.MsgPlayer.MsgGoodsBuyLimitFieldNumber, ForCurrencies = PlayerMessage.MsgPlayer.MsgShopBuyLimitFieldNumber;

    /// <summary>No limit lasts longer, unless the clock was set back since.</summary>
    static readonly TimeSpan longest = TimeSpan.FromDays(100);

    public DateTimeOffset NextMonday => hall.MidnightOf(hall.Monday, days: 7);

    DateTimeOffset Tomorrow => hall.MidnightOf(hall.Clock.GetUtcNow(), days: 1);

    /// <summary>Drops counts whose time is over.</summary>
    public void Refresh(Player player)
    {
        foreach (var list in (RepeatedField<PlayerMessage.MsgGoodsBuyLimit>[])[player.Record.MsgGoodsBuyLimit, player.Record.MsgShopBuyLimit])
        {
            foreach (var over in list.Where(count => count.ResetTime > 0 && (count.ResetTime <= hall.Now || count.ResetTime > hall.Now + longest.TotalMilliseconds)).ToArray())
                list.Remove(over);
        }
    }

    public bool IsSoldOut(Player player, GoodsData goods) => IsReached(player, player.Record.MsgGoodsBuyLimit, goods.id, MostOf(goods));

    public bool IsSoldOut(Player player, ShopCommodityData goods) => IsReached(player, player.Record.MsgShopBuyLimit, goods.id, goods.dailyBuyNum);

    public void Count(Player player, GoodsData goods)
    {
        if (MostOf(goods) > 0)
            Add(player, player.Record.MsgGoodsBuyLimit, ForMoney, goods.id, goods.weeklyMaxNumber > 0 ? NextMonday : goods.dailyBuyNum > 0 ? Tomorrow : hall.Orders.SoldUntil(player, goods));
    }

    public void Count(Player player, ShopCommodityData goods)
    {
        if (goods.dailyBuyNum > 0)
            Add(player, player.Record.MsgShopBuyLimit, ForCurrencies, goods.id, Tomorrow);
    }

    bool IsReached(Player player, RepeatedField<PlayerMessage.MsgGoodsBuyLimit> list, int goods, int most)
    {
        Refresh(player);
        return most > 0 && list.FirstOrDefault(count => count.GoodId == goods)?.BuyNum >= most;
    }

    /// <param name="reset">When the count begins anew; never without one.</param>
    void Add(Player player, RepeatedField<PlayerMessage.MsgGoodsBuyLimit> list, int field, int goods, DateTimeOffset? reset)
    {
        Refresh(player);
        if (list.FirstOrDefault(count => count.GoodId == goods) is not { } count)
            list.Add(count = new() { GoodId = goods, ResetTime = reset is { } time && time < DateTimeOffset.MaxValue ? time.ToUnixTimeMilliseconds() : 0 });
        count.BuyNum++;
        hall.SessionOf(player.Id)?.Send(RecordUpdate.Of(player.Record, field));
    }

    static int MostOf(GoodsData goods) => goods.weeklyMaxNumber > 0 ? goods.weeklyMaxNumber : goods.dailyBuyNum > 0 ? goods.dailyBuyNum : goods.MaxNumber;
}
