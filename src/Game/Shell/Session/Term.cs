namespace Game;

/// <summary>How long an answer of the server holds.</summary>
/// <param name="ask">Asks for the next one.</param>
public sealed class Term(Action ask)
{
    /// <summary>Whoever has heard of midnight has asked by then.</summary>
    const long NewsOfMidnight = 2000;

    /// <summary>Asked sooner, a server whose clock is a little behind would say the same again.</summary>
    const long Patience = 500;

    /// <summary>A server that needs longer for its news tells it some other way.</summary>
    const long MostLate = 10_000;

    /// <summary>When the answer may change, in Unix milliseconds.</summary>
    long moment = NewDay;

    public Action Ask => ask;

    /// <summary>Whether the next answer is on its way. It ends that itself, as does a new line, which answers nothing old.</summary>
    public bool IsAsked { get; set; }

    public bool IsOver => !IsAsked && moment < Known;

    /// <summary>Up to here an answer of now surely knows what the clock has changed. One that was under way at the moment itself may not.</summary>
    internal static long Known => ServerTimeManager.GetServerUnixTime() - Patience;

    /// <summary>A line that is down at midnight misses the news of the new day, so no answer holds for longer.</summary>
    static long NewDay => ServerTimeManager.Midnight + NewsOfMidnight;

    /// <summary>Holds from now on until the first of these moments that is still to come; without any, until the day ends.</summary>
    public void Begin(params IEnumerable<long> moments) => (moment, IsAsked) = (moments.Select(NextFor).Append(NewDay).Min(), false);

    public void End() => (moment, IsAsked) = (0, false);

    /// <summary>What has changed a moment ago may not be in the answer yet: that is asked for again, after ever longer times.</summary>
    static long NextFor(long moment) => (ServerTimeManager.GetServerUnixTime() - moment) switch
    {
        <= Patience => moment,
        < MostLate and var late => moment + 2 * late,
        _ => long.MaxValue,
    };
}
