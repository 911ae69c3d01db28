using Game.Data;

namespace Game.Hall;

/// <summary>Asks the server for the tea counter: what lies in the jar, and how large the jar is.</summary>
public sealed class DrinkShopManager : ManagerBase<DrinkShopManager>
{
    static Pending? asking;

    /// <summary>What the last request about the jar has asked for: answers don't say it.</summary>
    static int asked;

    /// <summary>What lies in the jar, as last heard; null before that.</summary>
    public static EmployeeMessage.GoldShopResp_7018? goldShopResp_7018 { get; private set; }

    /// <summary>The level of the counter, as last heard; null before that.</summary>
    public static EmployeeMessage.GoldShopInfoResp_7019? goldShopInfoResp_7019 { get; private set; }

    /// <summary>Whether an answer about the jar is still to come.</summary>
    public static bool isGetData => asking is { IsOver: false };

    /// <summary>Raised with the gold that the player has taken out of the jar; it is paid by then.</summary>
    public static event Action<int>? Collected;

    /// <summary>The row of the present level; a level that the table lacks counts as the one before.</summary>
    public static GoldShopData? Row =>
        goldShopInfoResp_7019 is { } info ? Levels.LastOrDefault(row => row.level <= info.Level) ?? Levels.FirstOrDefault() : null;

    /// <summary>What the next level brings; nothing at the top.</summary>
    public static GoldShopData? NextRow => Levels.FirstOrDefault(row => row.level > Row?.level);

    public static int TopLevel => Levels.LastOrDefault()?.level ?? 0;

    static IEnumerable<GoldShopData> Levels => DataManager.Instance.goldShopTable.Values;

    public static void GetGoldShopData()
    {
        OnGoldShopInfoReq_7019(TeaRequest.Look, useJwel: false);
        OnGoldShopReq_7018();
    }

    /// <param name="type">A <see cref="TeaRequest"/> about the jar itself.</param>
    /// <param name="useJwel">Whether jewels make up for missing gold.</param>
    /// <param name="buttons">Rest until the server has answered.</param>
    public static Pending OnGoldShopInfoReq_7019(int type, bool useJwel, params Button?[] buttons) =>
        Pending.Send<EmployeeMessage.GoldShopInfoResp_7019>(
            new EmployeeMessage.GoldShopInfoReq_7019 { Type = type, IsCostJewel = useJwel }, buttons);

    /// <summary>Asks what lies in the jar.</summary>
    public static void OnGoldShopReq_7018() => Send(TeaRequest.Look, _ => { });

    /// <summary>Takes the gold out of the jar. Its sum is asked for before: once the jar is empty, nobody tells what was in it.</summary>
    /// <param name="button">Rests until the gold is paid.</param>
    public static void Collect(Button? button) => Send(TeaRequest.Look, found =>
    {
        // A frame later: this answer has still to be kept, as what lies in the jar.
        if (found > 0)
            HotMain.instance.After(0, () => Send(TeaRequest.Act, _ => Collected?.Invoke(found), button));
        else
            Collected?.Invoke(0);
    }, button);

    /// <summary>Whether the jar is full.</summary>
    public static bool IsShowRedPoint() => goldShopResp_7018 is { } pool && Row is { } row && pool.GoldNum >= row.shopGoldMax;

    protected internal override void Forget() => (goldShopResp_7018, goldShopInfoResp_7019) = (null, null);

    protected override void Started()
    {
        base.Started();
        Mark.Means("TeaJar", IsShowRedPoint);
        Receive<EmployeeMessage.GoldShopResp_7018>(OnGoldShopResp, OnGoldShopReq_7018, _ => WhenFull());
        Receive<EmployeeMessage.GoldShopInfoResp_7019>(answer =>
        {
            goldShopInfoResp_7019 = answer;
            Tell(DataEvent.OnGoldShopInfo, answer);
        });
    }

    static IEnumerable<long> WhenFull() =>
        goldShopResp_7018 is { } jar && Row is { income: > 0 } row && jar.GoldNum < row.shopGoldMax
            ? [ServerTimeManager.GetServerUnixTime()
                + (row.shopGoldMax - jar.GoldNum + row.income - 1) / row.income * TimeSpan.MillisecondsPerMinute]
            : [];

    static void Send(int type, Action<int> answered, params Button?[] buttons)
    {
        var gold = 0;
        asked = type;
        asking = Pending.Send<EmployeeMessage.GoldShopResp_7018>(new EmployeeMessage.GoldShopReq_7018 { Type = type }, answer =>
        {
            gold = answer.GoldNum;
            return true;
        }, buttons);
        asking.Ended += end =>
        {
            if (end == PendingEnd.Answer)
                answered(gold);
        };
    }

    static void OnGoldShopResp(EmployeeMessage.GoldShopResp_7018 answer)
    {
        goldShopResp_7018 = asked == TeaRequest.Act ? new() : answer;
        Tell(DataEvent.OnGoldShop, goldShopResp_7018);
    }
}
