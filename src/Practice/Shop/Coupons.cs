using System.Text.Json;
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Shop;

/// <summary>Things in the bag that turn goods into a cheaper variant, which no list shows by itself.</summary>
static class Coupons
{
    /// <summary>The coupon with which a player may buy a variant; null if they hold none.</summary>
    public static ItemData? Find(HallLoop hall, Player player, int variant)
    {
        var bag = player.State<HeldItems>();
        return hall.Tables.Rows<ItemData>().Values.Where(item => item.funType == ItemFunction.Coupon && bag.CountOf(item.id) > 0)
            .FirstOrDefault(item => PairsOf(item).Any(pair => pair.Variant == variant));
    }

    /// <summary>Some goods, and what coupons make of them or have made them of.</summary>
    public static IEnumerable<int> SameAs(HallLoop hall, int goods) => hall.Tables.Rows<ItemData>().Values
        .Where(item => item.funType == ItemFunction.Coupon).SelectMany(PairsOf)
        .Where(pair => pair.Goods == goods || pair.Variant == goods)
        .SelectMany(pair => (int[])[pair.Goods, pair.Variant]).Append(goods).Distinct();

    static IEnumerable<(int Goods, int Variant)> PairsOf(ItemData coupon) =>
        JsonDocument.Parse(coupon.funScript).RootElement.GetProperty("ids").EnumerateArray()
            .Select(pair => (pair.GetProperty("oldIds").GetInt32(), pair.GetProperty("newIds").GetInt32()));
}
