namespace Practice.Missions;

/// <summary>What a player has taken since a midnight; at another one nothing is taken yet.</summary>
public sealed class ClaimsSince
{
    public DateTimeOffset Begin { get; set; }
    public HashSet<int> Missions { get; set; } = [];

    /// <summary>Chests, by the points that open them.</summary>
    public HashSet<int> Chests { get; set; } = [];

    public ClaimsSince On(DateTimeOffset midnight)
    {
        if (Begin != midnight)
            (Begin, Missions, Chests) = (midnight, [], []);
        return this;
    }
}
