namespace Practice.CardTable;

/// <summary>What lost cards are paid with.</summary>
public enum Stake
{
    Gold,

    /// <summary>The points of the day's cup.</summary>
    Points,

    /// <summary>The life of the old master; whoever loses to him pays nothing.</summary>
    LifeOfMaster,

    /// <summary>Nothing: friends only count.</summary>
    None,
}
