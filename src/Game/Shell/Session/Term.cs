namespace Game;

/// <summary>How long an answer of the server holds.</summary>
/// <param name="ask">Asks for the next one.</param>
public sealed class Term(Action ask)
{
    const long Never = long.MaxValue;

    /// <summary>Asked sooner, a server whose clock is a little behind would say the same again.</summary>
    const long Patience = 500;

    /// <summary>When the answer may change, in Unix milliseconds.</summary>
    long moment = Never;

    public Action Ask => ask;

    public bool IsOver => moment < Known;

    /// <summary>Up to here an answer of now surely knows what the clock has changed. One that was under way at the moment itself may not.</summary>
    internal static long Known => ServerTimeManager.GetServerUnixTime() - Patience;

    /// <summary>Holds from now on until the first of these moments that is still to come; without any, until the day ends.</summary>
    public void Begin(params IEnumerable<long> moments) => moment = moments.Where(moment => moment >= Known).DefaultIfEmpty(Never).Min();

    public void End() => moment = 0;
}
