/*
 * Checks that GoodsOrder.OrderList picks one shop's goods and sorts them by index.
 */
using Game.Data;

namespace GameTests;

public class GoodsOrderTests
{
    /// <summary>
    /// On equal indexes the later row comes first: A:2 B:2 C:1 gives CBA. A shop without goods
    /// gives null.
    /// </summary>
    [Theory]
    [InlineData("", null)]
    [InlineData("A:5", "A")]
    [InlineData("A:3 B:1 C:2", "BCA")]
    [InlineData("A:2 B:2 C:1", "CBA")]
    [InlineData("A:1 B:-1", "BA")]
    public void Goods_lie_by_their_index(string goods, string? shelf)
    {
        var rows = goods.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(row => (Name: row[..1], Index: int.Parse(row[2..]))).ToList();
        // The added row belongs to shop 1 and must stay off the shelf of shop 2.
        var table = rows.Append((Name: "elsewhere", Index: 0)).Index().ToDictionary(row => row.Index, row => new ShopCommodityData
        {
            commodity = row.Item.Name,
            index = row.Item.Index,
            shopId = row.Index < rows.Count ? 2 : 1,
        });

        Assert.Equal(shelf, GoodsOrder.OrderList(table, 2) is { } order ? string.Concat(order.Select(row => row.commodity)) : null);
    }
}
