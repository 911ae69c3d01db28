namespace Practice.CardTable;

/// <summary>Until when a player sees which cards have been played, in Unix milliseconds.</summary>
sealed class CardCounter
{
    public long EndTime { get; set; }
}
