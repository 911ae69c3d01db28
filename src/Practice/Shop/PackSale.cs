using Game.Data;

namespace Practice.Shop;

/// <summary>A pack as one player finds it: for sale from a moment to another, so and so often bought in that time.</summary>
public sealed record PackSale(LimitedTimeDiscountGiftsData Pack, long Begin, long End, int Bought)
{
    public bool IsDone => Pack.buyLimit > 0 && Bought >= Pack.buyLimit;
}
