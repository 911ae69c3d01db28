using Game.Data;
using Game.Fight;
using static Game.Fight.Deal;

namespace Game.Hall;

/// <summary>
/// Knows, wherever the player is, whether a table is being sought or a game is running. As a part of the lobby it follows
/// the search, and leads back into a game that still runs.
/// </summary>
public sealed class FightNotify : IL_MonoBase
{
    const int Deal = 3;
    const int Settlement = 10;

    /// <summary>Steps of 0.2 s since the search began.</summary>
    public static int matchingTime { get; set; }

    public static bool isInGame { get; set; }

    public static MatchStatus matchStatus { get; set; }

    /// <summary>Players that the table takes.</summary>
    public static int MaxCount { get; set; }

    /// <summary>Players found so far.</summary>
    public static int PlayerCount { get; set; }

    public static IReadOnlyList<GameEngineMessage.MsgMatchPlayerInfo> _playerInfo { get; private set; } = [];

    /// <summary>Asks whether to go back to the game that runs.</summary>
    static UIPopWindow_Yes_Close? question;

    static ViewGameMatch? Window => ScreenManager.Instance.FindMenu<ViewGameMatch>();

    public static int SeatsOf(PlayType playType) => playType.MatchesTwo ? 2 : Seats;

    /// <summary>Whether the player is free to play. Who isn't is asked whether to go back into the game that runs.</summary>
    public static bool IsFree()
    {
        if (isInGame)
        {
            // After a break of the line the hall tells of the game again.
            if (question.IsAlive())
                question.Close();
            question = PWTool.ShowTips("提示", "牌局已開始，是否返回牌桌？", Alignment.MiddleCenter, GoBack, null);
            question.Answers = ("留在大廳", "返回牌桌");
        }
        return !isInGame;

        // Without a game that runs the same way would lead to a new one.
        static void GoBack()
        {
            if (isInGame)
                ScreenManager.Instance.CreateMenu(UIPath.UI_FastGame);
        }
    }

    /// <summary>
    /// Leads a player who already has a game to its table: the window that hears of it may be about another mode.
    /// A search is followed by <see cref="OnInRoomCheck"/>, which hears the same answer.
    /// </summary>
    internal static void GoOn(PlayerMessage.CheckIntoGameResp_1016 answer)
    {
        if (answer.State != Whereabouts.Searching)
            FastGame.Begin((PlayType)answer.PlayType);
    }

    /// <summary>
    /// The game server forms a table: the player may watch, and give up.
    /// No game runs then, even if they sit in a room already.
    /// </summary>
    internal static void BeginSearch()
    {
        isInGame = false;
        MaxCount = SeatsOf(FastGame.playType);
        PlayerCount = 1;
        _playerInfo = [];
        matchStatus = MatchStatus.Matching;
        if (Window == null)
            ScreenManager.Instance.CreateMenu<ViewGameMatch>(UIPath.UI_GameMatch)?.SetEffect();
    }

    internal static void ShowFound(GameEngineMessage.MatchCountNotifyResp_100008 found)
    {
        // The last notice may cross the player's cancel.
        if (matchStatus != MatchStatus.Matching)
            return;
        (PlayerCount, _playerInfo) = (found.Count, [.. found.MsgMatchPlayerInfo]);
        Window?.UpdateMatchPlayer();
    }

    /// <summary>A seat is ready.</summary>
    internal static void EndWithSeat()
    {
        (isInGame, matchStatus) = (true, MatchStatus.Matched);
        Window?.Finish();
    }

    /// <summary>A game begins where the player sits: whoever was missing has come there.</summary>
    internal static void EndAtTable()
    {
        if (matchStatus != MatchStatus.Matching)
            return;
        EndSearch();
        isInGame = true;
    }

    protected override void Started()
    {
        Receive<PlayerMessage.CheckIntoGameResp_1016>(OnInRoomCheck);
        // Also for whoever has come during a game: the seat is free only after it.
        Receive<PlayerMessage.JoinPrivateRoomResp_1019>(_ => ViewRoomGame.SitDown());
        Receive<GameEngineMessage.EngineRoomBroadcastResp_100005>(news => OnGameBrodcast(news.Command));
        Receive<GameEngineMessage.WaitingMatchNotifyResp_100007>(_ => BeginSearch());
        Receive<GameEngineMessage.MatchCountNotifyResp_100008>(ShowFound);
        Receive<GameEngineMessage.EngineIntoGameResp_100002>(_ => OnJoin());
        Receive<GameEngineMessage.ForceExitResp_100001>(_ => OnExit());
        Receive<GameEngineMessage.PlayerExitGameResp_100003>(_ => EndSearch());
        // The request would be dropped in the frame of the login itself, before everybody has heard of it.
        Receive<EngineMessage.LoginResp_103>(_ => ILInvoke(InRoomCheck, 0));
        isInGame = false;
        matchingTime = 0;
        matchStatus = MatchStatus.None;
        InRoomCheck();
    }

    protected override void Destroyed() => Window?.Close();

    /// <summary>Asks the hall where the player is.</summary>
    static void InRoomCheck() => NetControl.Request(new PlayerMessage.CheckIntoGameReq_1016());

    static void OnInRoomCheck(PlayerMessage.CheckIntoGameResp_1016 answer)
    {
        isInGame = answer.State == Whereabouts.Playing;
        if (!isInGame && question.IsAlive())
        {
            question.Close();
            PWTool.ShowMinTips("那一局剛打完", canRepeat: false);
        }

        // While the line was lost the search has ended, or found a table.
        var endsSearch = matchStatus == MatchStatus.Matching && answer.State != Whereabouts.Searching;
        if (endsSearch)
        {
            FastGame.Cancel();
            EndSearch();
        }

        switch (answer.State)
        {
            case Whereabouts.Playing:
                FastGame.playType = (PlayType)answer.PlayType;
                IsFree();
                break;
            case Whereabouts.Searching:
                FastGame.Begin((PlayType)answer.PlayType);
                break;
            case var _ when endsSearch:
                PWTool.ShowMinTips("尋找牌友已中斷", canRepeat: false);
                break;
        }
    }

    static void OnGameBrodcast(int command)
    {
        if (command == Deal)
        {
            (matchingTime, matchStatus) = (0, MatchStatus.None);
            Window?.Close();
        }
        else if (command == Settlement)
        {
            InRoomCheck();
        }
    }

    static void OnJoin()
    {
        if (matchStatus == MatchStatus.Matching)
            EndWithSeat();
    }

    static void OnExit()
    {
        (isInGame, matchStatus) = (false, MatchStatus.None);
        Window?.Close();
    }

    static void EndSearch()
    {
        Window?.QuitGame();
        Window?.Close();
    }
}
