using Practice.Clocks;

namespace Practice.Contests;

/// <summary>The trophies that a player has lost when those of a month were over.</summary>
public sealed class TakenTrophies : NowAndBefore<TakenTrophies>
{
    public DateTimeOffset End { get; set; }
    public long Number { get; set; }

    /// <summary>The trophies that the player has back until that day comes.</summary>
    public long Returned { get; set; }
}
