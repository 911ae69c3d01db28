using Game.Data;

namespace Practice.Shop;

/// <summary>What somebody has bought for the first time, and the gift for their very first purchase.</summary>
public sealed class FirstPurchases
{
    public bool HasPaid { get; set; }
    public bool HasReceived { get; set; }

    /// <summary>Goods whose first purchase has been made.</summary>
    public HashSet<int> Used { get; set; } = [];

    /// <summary>Goods that were delivered, and perhaps not shown yet.</summary>
    public List<Delivery> Waiting { get; set; } = [];

    /// <param name="IsTold">The client has heard of it on its present line.</param>
    public sealed record Delivery(int GoodsId, bool IsFirst, bool IsTold, WareType Type = WareType.Goods);
}
