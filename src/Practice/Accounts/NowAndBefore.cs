namespace Practice.Accounts;

/// <summary>
/// What belongs to a span of time, such as a month or a season. It keeps the one before: a clock that was ahead comes
/// back to it, and finds it as it was.
/// </summary>
public abstract class NowAndBefore<T> where T : NowAndBefore<T>, new()
{
    public T? Before { get; set; }

    /// <summary>This one, the one before or a new one, whichever is of now. The last of the others waits behind it.</summary>
    internal T Now(Func<T, bool> isOfNow)
    {
        if (isOfNow((T)this))
            return (T)this;
        var now = Before is { } before && isOfNow(before) ? before : new();
        (now.Before, Before) = ((T)this, null);
        return now;
    }
}
