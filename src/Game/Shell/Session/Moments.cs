namespace Game;

/// <summary>
/// Asks again for whatever the clock has changed. A server tells by itself that a day has begun, and little else; but each
/// answer says until when it holds.
/// </summary>
public sealed class Moments : ManagerBase
{
    static readonly List<Term> terms = [];

    /// <summary>Whether somebody would hear an answer, and see what it changes. What falls due meanwhile waits.</summary>
    static bool CanAsk => LocalPlayerData.isLogin && NetControl.IsConnect && SceneManage.Instance.nextScene == SceneManage.Hall;

    /// <summary>Sees to an answer until its owner ends.</summary>
    /// <param name="ask">A method, or a lambda that captures nothing: of equal questions only one goes out.</param>
    public static Term Open(Component owner, Action ask)
    {
        var term = new Term(ask);
        terms.Add(term);
        owner.AtEnd(() => terms.Remove(term));
        return term;
    }

    /// <summary>Those moments that are still to come: of what is over, and doesn't begin again, nobody waits for news.</summary>
    public static IEnumerable<long> Ahead(params IEnumerable<long> moments) => moments.Where(moment => moment >= Term.Known);

    /// <summary>The next time at which the clock shows an hour, in Unix milliseconds.</summary>
    public static long Next(TimeSpan hour)
    {
        var known = Tool.GetDate(Term.Known);
        var time = known.Date + hour;
        return Tool.GetTimeStamp(time >= known ? time : time.AddDays(1));
    }

    /// <summary>The terms stay, since their owners do.</summary>
    protected internal override void Forget()
    {
        foreach (var term in terms)
            term.Begin();
    }

    protected override void Started()
    {
        base.Started();
        Receive<PlayerMessage.EveryOtherDayNotifyReq_1202>(_ => EndAll());
        Receive<EngineMessage.LoginResp_103>(_ => terms.ForEach(term => term.IsAsked = false));
        ILInvokeRepeating(AskAgain, 1, 1);
        // Packets in the talk close, and nobody tells it.
        ILInvokeRepeating(Mark.LookAgain, TimeSpan.SecondsPerMinute, TimeSpan.SecondsPerMinute);
    }

    static void EndAll()
    {
        foreach (var term in terms)
            term.End();
        AskAgain();
    }

    static void AskAgain()
    {
        if (!CanAsk)
            return;
        Term[] over = [.. terms.Where(term => term.IsOver)];
        foreach (var term in over)
            term.IsAsked = true;
        foreach (var ask in over.Select(term => term.Ask).Distinct())
            Guard.Run(ask);
    }
}
