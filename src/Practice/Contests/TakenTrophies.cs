using Practice.Clocks;

namespace Practice.Contests;

/// <summary>What a player has lost when the trophies of a month were over.</summary>
public sealed class TakenTrophies : NowAndBefore<TakenTrophies>
{
    public DateTimeOffset End { get; set; }
    public long Number { get; set; }

    /// <summary>What the player has back until that day comes.</summary>
    public long Returned { get; set; }
}
