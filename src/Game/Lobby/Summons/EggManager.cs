using Game.Data;

namespace Game.Hall;

/// <summary>The machines and guest books from which players draw: what is free, what it costs, and until when.</summary>
public sealed class EggManager : ManagerBase<EggManager>
{
    /// <summary>Is asked for, but has never been opened.</summary>
    const int NoMachine = 1;

    const int RolePage = 1, FreeDraws = 10, NoticeOfFreeDraw = 2;
    const long Second = 1000;

    static readonly int[] machines = [NoMachine, 2, 3, 4, 5];

    /// <summary>Machines whose free draw has been announced outside the game.</summary>
    readonly HashSet<int> eggFreeMark = [];

    /// <summary>The state of the machines; their times run down in it.</summary>
    public static ActivityMessage.GetTwistedEggDataResp_10001? resp { get; private set; }

    /// <summary>Whether a free draw waits: for companions, and for skill cards.</summary>
    public static bool HasRoleFree => AnyFree(page => page == RolePage);
    public static bool HasSkillFree => AnyFree(page => page != RolePage);
    public static bool HasFree => HasSkillFree;

    public static void Refresh() => NetControl.Request(new ActivityMessage.GetTwistedEggDataReq_10001 { Id = { machines } });

    public static ActivityMessage.MsgTwistedEgg? StateOf(int machineId) => resp?.MsgTwistedEgg.FirstOrDefault(machine => machine.Id == machineId);

    /// <summary>The free draws of a day; members have more.</summary>
    public static int FreeDrawsOf(int machineId) => DataManager.Instance.EggTable[machineId].freeCut + FreeDrawsOfMembers;

    /// <summary>How many free draws of each kind membership adds.</summary>
    public static int FreeDrawsOfMembers => Bonus(PlayerManager.VipInfoRest is { IsVip: 1 } vip ? vip.ConfigVipTqDatas : [])
        + Bonus(PlayerManager.SpVipInfoResp is { IsVip: 1 } special ? special.ConfigVipTqDatas : []);

    public static int FreeDrawsLeft(int machineId) =>
        StateOf(machineId) is { } state ? (int)Math.Max(0, FreeDrawsOf(machineId) - state.FreeCount) : 0;

    /// <summary>Whether the next draw is free.</summary>
    public static bool IsFree(int machineId) => FreeDrawsLeft(machineId) > 0 && StateOf(machineId)!.FreeTimeInterval <= 0 && IsMachineActive(machineId);

    /// <summary>
    /// In how many seconds draws become free that aren't free now: each machine whose draws of today still wait for one another,
    /// and the first of those that begin anew tomorrow.
    /// </summary>
    public static IEnumerable<int> SecondsToFreeDraws()
    {
        ActivityMessage.MsgTwistedEgg[] known = [.. resp?.MsgTwistedEgg.Where(machine => machine.Id != NoMachine && DataManager.Instance.EggTable.ContainsKey(machine.Id)) ?? []];
        var waiting = known.Where(machine => FreeDrawsLeft(machine.Id) > 0 && machine.FreeTimeInterval > 0).Select(machine => machine.FreeTimeInterval);
        var tomorrow = known.Where(machine => FreeDrawsLeft(machine.Id) == 0 && machine.FreeCountCountdown > 0).Select(machine => machine.FreeCountCountdown).Take(1);
        return waiting.Concat(tomorrow).Select(time => (int)(time / Second));
    }

    /// <summary>What one or ten draws take now, free ones aside.</summary>
    public static IReadOnlyList<Reward> PriceOf(int machineId, bool isTen) => DrawPrice.Of(
        DataManager.Instance.EggTable[machineId],
        DrawPrice.TicketsFor(isTen, isFirstTen: StateOf(machineId)?.IsTenTimes ?? false),
        item => ItemManager.GetItemNumber(item));

    public static bool IsLimitTime(TwistedEggData machine) => machine.startTime != "" && machine.endTime != "";

    /// <summary>Whether a machine can be used now; both ends of its time belong to it.</summary>
    public static bool IsMachineActive(int machineId)
    {
        var machine = DataManager.Instance.EggTable[machineId];
        if (!IsLimitTime(machine))
            return true;
        var now = ServerTimeManager.GetServerTime();
        return now >= Date(machine.startTime) && now <= Date(machine.endTime);

        static DateTime Date(string text) => DateTime.Parse(text);
    }

    protected internal override void Forget()
    {
        resp = null;
        eggFreeMark.Clear();
    }

    protected override void Started()
    {
        base.Started();
        Mark.Means("GuestBook", () => IsFree((int)ViewUISummonYingLing.ModelType.COMMON));
        Mark.Means("LimitedBook", () => IsFree((int)ViewUISummonYingLing.ModelType.LIMIT));
        Mark.Means("Capsules", () => HasSkillFree);
        Mark.Means("FreeDraw", () => HasFree || HasRoleFree || PetManager.HasPerFree);
        Receive<ActivityMessage.GetTwistedEggDataResp_10001>(OnGetEggData);
        Receive<ActivityMessage.TwistedEggResp_10002>(_ => Refresh());
        Receive<ActivityMessage.TwistedEggTenEvenResp_10003>(_ => Refresh());
        ILInvokeRepeating(RefreshTime, 1, 1);
    }

    static int Bonus(IEnumerable<PlayerMessage.ConfigVipTqData> privileges) => privileges.FirstOrDefault(privilege => privilege.Type == FreeDraws)?.Num ?? 0;

    static bool AnyFree(Func<int, bool> isPage) => resp?.MsgTwistedEgg.Any(machine =>
        machine.Id != NoMachine && DataManager.Instance.EggTable.TryGetValue(machine.Id, out var row) && isPage(row.page) && IsFree(machine.Id)) ?? false;

    void OnGetEggData(ActivityMessage.GetTwistedEggDataResp_10001 state)
    {
        resp = state;
        Tell(DataEvent.OnGetEgg, state);
    }

    /// <summary>Lets the times run down. When one has ended, the server says what follows.</summary>
    void RefreshTime()
    {
        var hasEnded = false;
        foreach (var machine in resp?.MsgTwistedEgg.Where(machine => machine.Id != NoMachine && DataManager.Instance.EggTable.ContainsKey(machine.Id)) ?? [])
        {
            hasEnded |= machine.FreeTimeInterval is > 0 and <= Second || machine.FreeCountCountdown is > 0 and <= Second;
            machine.FreeTimeInterval = Shorten(machine.FreeTimeInterval);
            machine.FreeCountCountdown = Shorten(machine.FreeCountCountdown);
            if (!IsFree(machine.Id))
                eggFreeMark.Remove(machine.Id);
            else if (eggFreeMark.Add(machine.Id))
                SDKMessager.SendNotifiEvent(NoticeOfFreeDraw);
        }
        if (hasEnded)
            Refresh();

        static long Shorten(long time) => time > 0 ? Math.Max(0, time - Second) : time;
    }
}
