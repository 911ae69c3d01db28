namespace Game;

/// <summary>How long an answer of the server holds.</summary>
/// <param name="ask">Asks for the next one.</param>
public sealed class Term(Action ask)
{
    /// <summary>Whoever has heard of midnight has asked by then.</summary>
    const long NewsOfMidnight = 2000;

    /// <summary>Asked sooner, a server whose clock is a little behind would say the same again.</summary>
    const long Patience = 500;

    /// <summary>For so long a server that is late is asked each second, then ever more rarely.</summary>
    const long Lateness = TimeSpan.MillisecondsPerMinute;

    /// <summary>When the answer may change, in Unix milliseconds.</summary>
    long moment = NewDay;

    public Action Ask => ask;

    /// <summary>Whether the next answer is on its way. Its arrival ends that, as does a new line, which answers nothing old.</summary>
    public bool IsAsked { get; set; }

    public bool IsOver => !IsAsked && moment < Known;

    /// <summary>
    /// Up to here an answer of now surely knows what the clock has changed.
    /// One that was under way at the moment itself may not.
    /// </summary>
    internal static long Known => ServerTimeManager.GetServerUnixTime() - Patience;

    /// <summary>A line that is down at midnight misses the news of the new day, so no answer holds for longer.</summary>
    static long NewDay => ServerTimeManager.Midnight + NewsOfMidnight;

    /// <summary>
    /// Holds from now on until the first of these moments that is still to come; without any, until the day ends. When all
    /// are past, the server may be late with the next one, and is asked again.
    /// </summary>
    public void Begin(params IEnumerable<long> moments)
    {
        var (now, all) = (ServerTimeManager.GetServerUnixTime(), moments.ToArray());
        var late = now - Math.Max(0, all.DefaultIfEmpty().Max());
        var next = all.Where(moment => moment >= Known).DefaultIfEmpty(late < Lateness ? now : now + late).Min();
        (moment, IsAsked) = (Math.Min(next, NewDay), false);
    }

    public void End() => (moment, IsAsked) = (0, false);
}
