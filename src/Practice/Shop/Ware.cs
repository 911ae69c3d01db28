using Game.Data;

namespace Practice.Shop;

/// <summary>What an order is about: goods of the shop, or a pack that is for sale for a time.</summary>
/// <param name="Product">The store's name for it.</param>
/// <param name="Price">In hundredths of a dollar.</param>
/// <param name="First">What the first purchase brings instead.</param>
public sealed record Ware(WareType Type, int Id, string Product, string Name, long Price, string Things, string First = "")
{
    public static Ware Of(GoodsData goods) =>
        new(WareType.Goods, goods.id, goods.pId, goods.nameF, goods.dcRmb, goods.commodity, goods.firstCommodity);

    public static Ware Of(LimitedTimeDiscountGiftsData pack) => new(WareType.Pack, pack.id, pack.pId, pack.nameF, pack.dcRmb, pack.items);
}
