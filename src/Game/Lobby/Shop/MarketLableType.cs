namespace Game.Hall;

/// <summary>The tabs of the shop; the number is also the page of the goods.</summary>
public enum MarketLableType
{
    None,
    Gold,
    Prop,
    Diamond,
    DianQuan,
    Gifts,
    LimitedTime,
    DisCount,
    Gift,
    DressUp,
    SendMoney = 11,
}
