using Practice.Hall;

namespace Practice.Accounts;

/// <summary>What a player has taken since a moment such as a midnight; since another one nothing is taken yet.</summary>
public sealed class TakenSince
{
    public DateTimeOffset Begin { get; set; }
    public SortedSet<int> Ids { get; set; } = [];

    /// <summary>What was taken the time before: a clock that was ahead comes back to it.</summary>
    public TakenSince? Before { get; set; }

    /// <summary>The numbers of what has been taken since then, to be added to.</summary>
    public SortedSet<int> On(DateTimeOffset begin)
    {
        if (Begin.StandsFor(begin, Before?.Begin))
            return Ids;
        var now = Before?.Begin.StandsFor(begin) == true ? Before : new() { Begin = begin };
        (Before, Begin, Ids) = (new() { Begin = Begin, Ids = Ids }, now.Begin, now.Ids);
        return Ids;
    }
}
