using Practice.Hall;

namespace Practice.Accounts;

/// <summary>What a player has taken since a moment such as a midnight; since another one nothing is taken yet.</summary>
public sealed class TakenSince
{
    public DateTimeOffset Begin { get; set; }
    public SortedSet<int> Ids { get; set; } = [];

    /// <summary>The numbers of what has been taken since then, to be added to.</summary>
    /// <param name="today">The last midnight, if they count from an earlier one.</param>
    public SortedSet<int> On(DateTimeOffset begin, DateTimeOffset? today = null)
    {
        if (!Begin.StandsFor(begin, today))
            (Begin, Ids) = (begin, []);
        return Ids;
    }
}
