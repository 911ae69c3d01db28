using Game.Data;

namespace Game.Hall;

/// <summary>Takes what a shop or a page offers from its table, in the order of the shelves; null when there is nothing.</summary>
public static class GoodsOrder
{
    public static List<ShopCommodityData>? OrderList(IReadOnlyDictionary<int, ShopCommodityData> table, int shopId) =>
        Order(table.Values.Where(goods => goods.shopId == shopId), goods => goods.index);

    public static List<GoodsData>? OrderList_Goods(IReadOnlyDictionary<int, GoodsData> table, int pageId) =>
        Order(table.Values.Where(goods => goods.pageId == pageId), goods => goods.index);

    /// <summary>By exchange: things with one index don't always keep the order of the table, but always come to lie the same way.</summary>
    static List<T>? Order<T>(IEnumerable<T> goods, Func<T, int> indexOf)
    {
        var list = goods.ToList();
        for (var first = 0; first < list.Count; first++)
        {
            for (var second = first + 1; second < list.Count; second++)
            {
                if (indexOf(list[first]) > indexOf(list[second]))
                    (list[first], list[second]) = (list[second], list[first]);
            }
        }
        return list.Count > 0 ? list : null;
    }
}
