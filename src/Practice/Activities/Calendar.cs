using Game.Data;
using Google.Protobuf;
using Practice.Accounts;
using Practice.Clocks;
using Practice.Hall;
using Practice.Seasons;

namespace Practice.Activities;

/// <summary>Knows which activities are open for whom, and what was taken in them. Their times stand in ActivityTimeData.</summary>
public sealed class Calendar
{
    /// <summary>
    /// On the first evening a newcomer sees only these;
    /// on the second what has something to do or a small offer; then everything.
    /// </summary>
    static readonly HashSet<ActivityType>
        firstDay = [ActivityType.QiRiRenWu, ActivityType.YingBinLi, ActivityType.ActionFuliOnLine],
        secondDay =
        [
            ActivityType.ZhangJieHuoDong, ActivityType.Fukubukuro, ActivityType.YiJianLiBao, ActivityType.SpecialGift,
            ActivityType.TimeLimitGift, ActivityType.ThreeDayCard, ActivityType.VipJieMian,
        ];

    readonly HallLoop hall;
    readonly Dictionary<ActivityType, Func<Player, Run, bool>> kinds = [];

    /// <summary>For kinds that were paid for: what somebody may take in a run, by its number.</summary>
    readonly Dictionary<ActivityType, Func<Player, Run, IEnumerable<(int Id, string Rewards)>>> paid = [];

    public Calendar(HallLoop hall)
    {
        this.hall = hall;
        hall.Met += CloseOld;
    }

    /// <summary>Lists a kind of activities from now on, on its days.</summary>
    /// <param name="isListed">Asked each time; until the last gift is taken, say.</param>
    /// <param name="earned">For kinds that are paid for: what a player has earned. The untaken rest comes by letter after the run.</param>
    public void Add(
        ActivityType kind, Func<Player, Run, bool>? isListed = null,
        Func<Player, Run, IEnumerable<(int Id, string Rewards)>>? earned = null)
    {
        kinds.Add(kind, isListed ?? ((_, _) => true));
        if (earned != null)
            paid.Add(kind, earned);
    }

    /// <summary>The runs that a player is told to be open.</summary>
    public IEnumerable<Run> ListFor(Player player) => Open(player).Where(run => kinds[run.Kind](player, run)).OrderBy(run => run.Row.sort);

    /// <summary>
    /// The run that is open for a player today, or null. It is found even if it isn't listed any more because all is
    /// taken: who has lost the last answer asks again.
    /// </summary>
    public Run? Find(Player player, ActivityType kind, int instance = 1) =>
        Open(player).FirstOrDefault(run => run.Kind == kind && run.Instance == instance);

    /// <summary>The numbers of what a player has taken in a run, to be added to. A new run begins empty.</summary>
    public HashSet<int> Taken(Player player, Run run)
    {
        CloseOld(player);
        var all = player.State<TakenRewards>();
        var taken = all[run.Row.id] = all.GetValueOrDefault(run.Row.id)?.Now(taken => taken.IsOf(run)) ?? new();
        taken.Begin ??= run.Begin;
        taken.End = run.End;
        return taken.Ids;
    }

    /// <summary>Gives a reward of a run once. Whoever has it already may have lost the answer, and only hears the state again.</summary>
    /// <returns>Whether the state is to be told. Who hasn't earned the reward is refused.</returns>
    public bool Claim(Session session, Run run, int id, bool isEarned, params IEnumerable<Reward> rewards)
    {
        var taken = Taken(session.Player!, run);
        if (taken.Contains(id))
            return true;
        if (!isEarned)
        {
            session.Refuse(Texts.NotReached);
            return false;
        }
        taken.Add(id);
        hall.Ledger.Give(session.Player!, rewards);
        return true;
    }

    /// <summary>The same for kinds that say what somebody has earned.</summary>
    public bool Claim(Session session, Run run, int id)
    {
        var rewards = paid[run.Kind](session.Player!, run).FirstOrDefault(earned => earned.Id == id).Rewards;
        return Claim(session, run, id, isEarned: rewards != null, Reward.ReadAll(rewards ?? ""));
    }

    /// <summary>Answers the questions about a kind, and lets claims for runs that are over hear so.</summary>
    /// <param name="answer">Sends the state, after a claim if it is one.</param>
    internal void Answer<T>(ActivityType kind, Func<T, (int Instance, bool IsClaim)> read, Action<Session, Run, T> answer)
        where T : IMessage<T>, new() => hall.On<T>((session, request) =>
    {
        var (instance, isClaim) = read(request);
        if (Find(session.Player!, kind, instance) is { } run)
            answer(session, run, request);
        else if (isClaim)
            session.Refuse(Texts.ActivityOver);
    });

    /// <summary>Sends what was paid for and not taken in runs that are over; a clock set back and forth leaves several open.</summary>
    void CloseOld(Player player)
    {
        foreach (var (id, last) in player.State<TakenRewards>())
        {
            foreach (var taken in last.All())
                Close(player, id, taken);
        }
    }

    void Close(Player player, int id, TakenRewards.InRun taken)
    {
        if (taken.End is not { } end || end > hall.Clock.GetUtcNow())
            return;
        // The numbers stay: a clock that is set back finds the run open again.
        taken.End = null;
        if (hall.Tables.Rows<ActivityTimeData>().GetValueOrDefault(id) is { } row
            && paid.TryGetValue((ActivityType)row.actType, out var earned))
        {
            SeasonRoad.SendRest(hall, player,
                [.. earned(player, new(row, taken.Begin, end))
                    .Where(step => taken.Ids.Add(step.Id))
                    .SelectMany(step => Reward.ReadAll(step.Rewards))]);
        }
    }

    IEnumerable<Run> Open(Player player)
    {
        var day = DayOf(player);
        return hall.Tables.Rows<ActivityTimeData>().Values
            .Where(row => row.isOpen == 1 && kinds.ContainsKey((ActivityType)row.actType) && IsKnownTo(day, (ActivityType)row.actType))
            .Select(row => RunOf(row, day)).OfType<Run>();
    }

    /// <summary>1 on a newcomer's first day; null for whoever isn't one.</summary>
    int? DayOf(Player player)
    {
        var (first, now) = (player.State<FirstDay>(), hall.Clock.GetUtcNow());
        if (first.Midnight > now)
        {
            (first.Midnight, first.Former) = (hall.Today, first.Former ?? first.Midnight);
        }
        else if (first.Midnight?.StandsFor(hall.Today) == false)
        {
            // The next day decides: either the clock was only behind for a while, or it had been ahead before.
            first.Midnight = first.Former <= now ? first.Former : first.Midnight;
            first.Former = null;
        }
        return first.Midnight is { } begin ? Math.Max(1, (int)Math.Round((hall.Today - begin).TotalDays) + 1) : null;
    }

    static bool IsKnownTo(int? day, ActivityType kind) =>
        firstDay.Contains(kind) || day is not 1 && secondDay.Contains(kind) || day is not (1 or 2);

    Run? RunOf(ActivityTimeData row, int? day)
    {
        var today = hall.Today;
        if (row.days > 0)
            return day is { } number && number <= row.days ? Lasting(row, 1 - number, row.days) : null;
        if (row.weekDay != "")
            return In(row, row.weekDay, ((int)today.DayOfWeek + 6) % 7 + 1, 7);
        if (row.ext2 != "")
            return In(row, row.ext2, today.Day, DateTime.DaysInMonth(today.Year, today.Month));
        return new(row);
    }

    /// <param name="span">Its first and last day, "15-28"; a short month ends earlier.</param>
    Run? In(ActivityTimeData row, string span, int today, int most)
    {
        var days = span.Split('-').Select(int.Parse).ToArray();
        var (first, last) = (days[0], Math.Min(days[^1], most));
        return today >= first && today <= last ? Lasting(row, first - today, last - first + 1) : null;
    }

    /// <param name="from">How many days after today it begins.</param>
    Run Lasting(ActivityTimeData row, int from, int days)
    {
        var now = hall.Clock.GetUtcNow();
        return new(row, hall.MidnightOf(now, from), hall.MidnightOf(now, from + days).AddMilliseconds(-1));
    }
}
