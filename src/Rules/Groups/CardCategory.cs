namespace Game.Fight;

/// <summary>The kinds of groups, the weaker one first. <see cref="None"/> stands for an empty table.</summary>
public enum CardCategory
{
    None = 0,
    Solo = 1,
    Pair = 2,
    ThreeOfAKind = 3,
    Straight = 4,
    Flush = 5,
    FullHouse = 6,
    FourOfAKind = 7,
    StraightFlush = 8,
    Pass = 9,
}
