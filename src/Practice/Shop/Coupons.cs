using System.Text.Json;
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Shop;

/// <summary>Things in the bag that turn goods into a cheaper variant, which no list shows by itself.</summary>
static class Coupons
{
    const int Kind = 11;

    /// <summary>The coupon with which a player may buy a variant; null if they hold none.</summary>
    public static ItemData? Find(HallLoop hall, Player player, int variant)
    {
        var bag = player.State<HeldItems>();
        return hall.Tables.Read<ItemData>().Where(item => item.funType == Kind && bag.CountOf(item.id) > 0)
            .FirstOrDefault(item => JsonDocument.Parse(item.funScript).RootElement.GetProperty("ids").EnumerateArray().Any(pair => pair.GetProperty("newIds").GetInt32() == variant));
    }
}
