namespace Game.Hall;

/// <summary>What is special about goods, under the Simplified names with which the game's data speak of it.</summary>
public enum MarketType
{
    常规,
    热卖,
    首购,
    限购,
    限时,
    新品,
    优惠,
    折扣,
    半折,
    None,
}
