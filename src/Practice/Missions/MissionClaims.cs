namespace Practice.Missions;

/// <summary>The missions whose rewards a player has taken: for good, today, and this week.</summary>
public sealed class MissionClaims
{
    public HashSet<int> ForGood { get; set; } = [];
    public ClaimsSince Day { get; set; } = new();
    public ClaimsSince Week { get; set; } = new();
}
