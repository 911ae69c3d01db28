using Practice.Clocks;

namespace Practice.Missions;

/// <summary>The missions whose rewards a player has taken: for good, today, and this week.</summary>
public sealed class MissionClaims
{
    public SortedSet<int> ForGood { get; set; } = [];
    public TakenSince Day { get; set; } = new();
    public TakenSince Week { get; set; } = new();

    /// <summary>The chests of the day, by the points that open them.</summary>
    public TakenSince Chests { get; set; } = new();
}
