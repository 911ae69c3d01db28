namespace Practice.Clocks;

/// <summary>
/// What belongs to a span of time, such as a day, a month or a season. It keeps those before: a clock that was ahead comes
/// back to its own, and finds it as it was.
/// </summary>
public abstract class NowAndBefore<T> where T : NowAndBefore<T>, new()
{
    /// <summary>Enough for somebody who tries some dates before the clock is right again.</summary>
    const int Kept = 4;

    public T? Before { get; set; }

    /// <summary>This one and those before it.</summary>
    internal IEnumerable<T> All()
    {
        for (var one = (T?)this; one != null; one = one.Before)
            yield return one;
    }

    /// <summary>This one, one of those before or a new one, whichever is of now. The others wait behind it.</summary>
    internal T Now(Func<T, bool> isOfNow)
    {
        if (isOfNow((T)this))
            return (T)this;
        var all = All().ToList();
        var now = all.FirstOrDefault(isOfNow) ?? new();
        var last = now;
        foreach (var other in all.Where(one => one != now).Take(Kept))
            last = last.Before = other;
        last.Before = null;
        return now;
    }

    /// <summary>The one that counts from a midnight, if any does: the nearest, since neighbouring days pass for one another.</summary>
    internal T? Since(DateTimeOffset midnight, Func<T, DateTimeOffset> beginOf) =>
        All().Where(one => beginOf(one).StandsFor(midnight)).MinBy(one => (beginOf(one) - midnight).Duration());
}
