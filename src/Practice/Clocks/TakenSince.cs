namespace Practice.Clocks;

/// <summary>What a player has taken since a moment such as a midnight; since another one nothing is taken yet.</summary>
public sealed class TakenSince : NowAndBefore<TakenSince>
{
    public DateTimeOffset Begin { get; set; }
    public SortedSet<int> Ids { get; set; } = [];

    /// <summary>The numbers of what has been taken since then, to be added to.</summary>
    public SortedSet<int> On(DateTimeOffset begin)
    {
        var kept = Since(begin, taken => taken.Begin);
        if (kept == this)
            return Ids;
        // Whoever owns this one keeps it: only what is in it changes places.
        var now = new TakenSince { Begin = Begin, Ids = Ids, Before = Before }.Now(taken => taken == kept);
        Begin = kept?.Begin ?? begin;
        Ids = now.Ids;
        Before = now.Before;
        return Ids;
    }
}
