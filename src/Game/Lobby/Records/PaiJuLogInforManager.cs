namespace Game.Hall;

/// <summary>Knows the games that the player has played last, and from whom most was won or lost.</summary>
public sealed class PaiJuLogInforManager : ManagerBase<PaiJuLogInforManager>
{
    const int FirstPage = 15;

    /// <summary>Whole seconds that the last search for players has taken.</summary>
    public static int matchTime { get; set; }

    /// <summary>The play type of the last game by its name.</summary>
    public static string gameType { get; set; } = "";

    /// <summary>The last page of games that has come; none as soon as another one is over.</summary>
    public static PlayerMessage.GetPaiJuLogResp_1401? paijuLogInfo { get; private set; }

    public static void Refresh()
    {
        GetPaiJuLogReq();
        GetExtremelyRecords();
    }

    public static void GetPaiJuLogReq() => NetControl.Request(new PlayerMessage.GetPaiJuLogReq_1401 { Page = 1, PageSize = FirstPage });

    public static void GetExtremelyRecords() => NetControl.Request(new PlayerMessage.GetExtremelyPaiJuInfoReq_1403());

    public static void CleanLog() => paijuLogInfo = null;

    protected internal override void Forget() => CleanLog();

    protected override void Started()
    {
        base.Started();
        Receive<PlayerMessage.GetPaiJuLogResp_1401>(answer =>
        {
            paijuLogInfo = answer;
            Tell(DataEvent.OnGetPaiJuLog, answer);
        });
        Receive<PlayerMessage.GetPaiJuAllInfoResp_1402>(answer => Tell(DataEvent.OnGetPaiJuInfo, answer));
        Receive<PlayerMessage.GetExtremelyPaiJuInfoResp_1403>(answer => Tell(DataEvent.OnGetPaiJuExtremely, answer));
    }
}
