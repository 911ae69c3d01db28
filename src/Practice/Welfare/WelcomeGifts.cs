namespace Practice.Welfare;

/// <summary>How many of the gifts for newcomers a player has taken, and on which day the last one.</summary>
public sealed class WelcomeGifts
{
    public int Count { get; set; }
    public DateTimeOffset LastDay { get; set; }
}
