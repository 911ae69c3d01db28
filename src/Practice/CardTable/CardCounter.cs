namespace Practice.CardTable;

/// <summary>What older accounts hold of their card counter, which has become an effect like others.</summary>
sealed class CardCounter
{
    public long EndTime { get; set; }
}
