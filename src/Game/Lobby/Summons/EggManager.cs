using Game.Data;

namespace Game.Hall;

/// <summary>The machines and guest books from which players draw: what is free, what it costs, and until when.</summary>
public sealed class EggManager : ManagerBase<EggManager>
{
    /// <summary>A machine that is asked for, but has never been opened.</summary>
    const int NoMachine = 1;

    const int RolePage = 1, NoticeOfFreeDraw = 2;

    static readonly int[] machines = [NoMachine, 2, 3, 4, 5];

    /// <summary>Machines whose free draw has been announced outside the game.</summary>
    HashSet<int> eggFreeMark = [];

    /// <summary>
    /// After how many free draws of a machine the next one was none, and what membership added then:
    /// not every server counts those of plain members.
    /// </summary>
    static readonly Dictionary<int, (long Used, int OfMembers)> lastFree = [];

    /// <summary>When the state of the machines came: their times count from there.</summary>
    static long told;

    public static ActivityMessage.GetTwistedEggDataResp_10001? resp { get; private set; }

    /// <summary>Whether a free draw waits: for companions, and for skill cards.</summary>
    public static bool HasRoleFree => AnyFree(page => page == RolePage);
    public static bool HasSkillFree => AnyFree(page => page != RolePage);
    public static bool HasFree => HasSkillFree;

    public static void Refresh() => NetControl.Request(new ActivityMessage.GetTwistedEggDataReq_10001 { Id = { machines } });

    public static ActivityMessage.MsgTwistedEgg? StateOf(int machineId) =>
        resp?.MsgTwistedEgg.FirstOrDefault(machine => machine.Id == machineId);

    /// <summary>The free draws of a day; members have more.</summary>
    public static int FreeDrawsOf(int machineId) => DataManager.Instance.EggTable[machineId].freeCut + FreeDrawsOfMembers;

    /// <summary>How many free draws of each kind membership adds.</summary>
    public static int FreeDrawsOfMembers => Bonus(PlayerManager.VipInfoRest is { IsVip: 1 } vip ? vip.ConfigVipTqDatas : [])
        + Bonus(PlayerManager.SpVipInfoResp is { IsVip: 1 } special ? special.ConfigVipTqDatas : []);

    public static int FreeDrawsLeft(int machineId) =>
        StateOf(machineId) is { } state ? FreeLeft(machineId, FreeDrawsOf(machineId), state.FreeCount) : 0;

    /// <summary>How many free draws are left, of machines and of pets.</summary>
    internal static int FreeLeft(int machineId, int count, long used)
    {
        if (lastFree.TryGetValue(machineId, out var last) && used >= last.Used)
        {
            if (last == (used, FreeDrawsOfMembers))
                return 0;
            // A server that has counted on has granted the draw: the refusal had meant another request.
            lastFree.Remove(machineId);
        }
        return (int)Math.Max(0, count - used);
    }

    /// <summary>The server has refused a draw that was to be free, or has taken gold for it. It isn't offered again.</summary>
    internal static void EndFree(int machineId, long used) => lastFree[machineId] = (used, FreeDrawsOfMembers);

    /// <summary>Draws once or ten times; free draws are always single ones.</summary>
    public static Pending Draw(int machineId, bool isTen, bool isFree)
    {
        if (isTen)
        {
            return Pending.Send<ActivityMessage.TwistedEggTenEvenResp_10003>(
                new ActivityMessage.TwistedEggTenEvenReq_10003 { Id = machineId });
        }
        var draw = Pending.Send<ActivityMessage.TwistedEggResp_10002>(
            new ActivityMessage.TwistedEggReq_10002 { Id = machineId, Type = isFree ? DrawRequest.Free : DrawRequest.Paid });
        draw.Ended += end =>
        {
            if (isFree && end == PendingEnd.Error)
                EndFree(machineId, StateOf(machineId)!.FreeCount);
        };
        return draw;
    }

    /// <summary>How many seconds are left of a time that the server has told of a machine.</summary>
    public static int Left(long time) =>
        time <= 0 ? 0 : (int)(Math.Max(0, told + time - ServerTimeManager.GetServerUnixTime() + 999) / 1000);

    /// <summary>Whether the next draw is free.</summary>
    public static bool IsFree(int machineId) =>
        IsMachineActive(machineId) && FreeDrawsLeft(machineId) > 0 && Left(StateOf(machineId)!.FreeTimeInterval) == 0;

    /// <summary>Whether a machine has free draws, but calls nobody to them and counts no time down.</summary>
    public static bool IsQuiet(ActivityMessage.MsgTwistedEgg machine) => machine.FreeTimeInterval == -1;

    static bool Calls(int machineId) => IsFree(machineId) && !IsQuiet(StateOf(machineId)!);

    /// <summary>What one or ten draws take now, free ones aside.</summary>
    public static IReadOnlyList<Reward> PriceOf(int machineId, bool isTen) => DrawPrice.Of(
        DataManager.Instance.EggTable[machineId],
        DrawPrice.TicketsFor(isTen, isFirstTen: StateOf(machineId)?.IsTenTimes ?? false),
        item => ItemManager.GetItemNumber(item));

    public static bool IsLimitTime(TwistedEggData machine) => machine.startTime != "" && machine.endTime != "";

    /// <summary>Whether a machine can be used now; both ends of its time belong to it.</summary>
    public static bool IsMachineActive(int machineId)
    {
        if (!DataManager.Instance.EggTable.TryGetValue(machineId, out var machine))
            return false;
        if (!IsLimitTime(machine))
            return true;
        var now = ServerTimeManager.GetServerTime();
        return now >= DateTime.Parse(machine.startTime) && now <= DateTime.Parse(machine.endTime);
    }

    protected internal override void Forget()
    {
        resp = null;
        eggFreeMark.Clear();
        lastFree.Clear();
    }

    protected override void Started()
    {
        base.Started();
        Mark.Means("GuestBook", () => Calls((int)ViewUISummonYingLing.ModelType.COMMON));
        Mark.Means("LimitedBook", () => Calls((int)ViewUISummonYingLing.ModelType.LIMIT));
        Mark.Means("Capsules", () => HasSkillFree);
        Mark.Means("FreeDraw", () => HasFree || HasRoleFree || PetManager.HasPerFree);
        Receive<ActivityMessage.GetTwistedEggDataResp_10001>(OnGetEggData, Refresh, _ => Changes());
        Receive<ActivityMessage.TwistedEggResp_10002>(_ => Refresh());
        Receive<ActivityMessage.TwistedEggTenEvenResp_10003>(_ => Refresh());
        SDKMessager.Remind(NoticeOfFreeDraw, SecondsToFreeDraws);
    }

    /// <summary>
    /// In how many seconds draws become free that aren't free now: each machine whose draws of today still wait for one another,
    /// and the first of those that begin anew tomorrow.
    /// </summary>
    static IEnumerable<int> SecondsToFreeDraws()
    {
        var calling = Known.Where(machine => !IsQuiet(machine)).ToArray();
        var waiting = calling.Where(machine => FreeDrawsLeft(machine.Id) > 0).Select(machine => Left(machine.FreeTimeInterval));
        var tomorrow = calling.Where(machine => FreeDrawsLeft(machine.Id) == 0).Select(machine => Left(machine.FreeCountCountdown)).Take(1);
        return waiting.Concat(tomorrow).Where(left => left > 0);
    }

    static int Bonus(IEnumerable<PlayerMessage.ConfigVipTqData> privileges) =>
        privileges.FirstOrDefault(privilege => privilege.Type == Privilege.FreeDraws)?.Num ?? 0;

    static bool AnyFree(Func<int, bool> isPage) =>
        Known.Any(machine => isPage(DataManager.Instance.EggTable[machine.Id].page) && Calls(machine.Id));

    static IEnumerable<ActivityMessage.MsgTwistedEgg> Known =>
        resp?.MsgTwistedEgg.Where(machine => machine.Id != NoMachine && DataManager.Instance.EggTable.ContainsKey(machine.Id)) ?? [];

    void OnGetEggData(ActivityMessage.GetTwistedEggDataResp_10001 state)
    {
        (resp, told) = (state, ServerTimeManager.GetServerUnixTime());
        var free = Known.Select(machine => machine.Id).Where(Calls).ToHashSet();
        // One notice speaks for all that have become free together.
        if (!free.IsSubsetOf(eggFreeMark))
            SDKMessager.SendNotifiEvent(NoticeOfFreeDraw);
        eggFreeMark = free;
        Tell(DataEvent.OnGetEgg, state);
    }

    /// <summary>When draws become free, and when the machines come and go that are there for some days.</summary>
    static IEnumerable<long> Changes()
    {
        var draws = Known.SelectMany(machine => (long[])[machine.FreeTimeInterval, machine.FreeCountCountdown])
            .Where(time => time > 0).Select(time => told + time);
        return draws.Concat(DataManager.Instance.EggTable.Values.Where(IsLimitTime)
            .SelectMany(machine => (string[])[machine.startTime, machine.endTime])
            .Select(DateTime.Parse).Select(Tool.GetTimeStamp));
    }
}
