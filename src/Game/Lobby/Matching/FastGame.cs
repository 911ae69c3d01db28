using Game.Fight;
using Google.Protobuf;
using Protocol;

namespace Game.Hall;

/// <summary>
/// Leads from the choice of a mode to a seat at a table: asks the hall for a match, then the game server for a room.
/// The search begins as soon as "UIFastGame" opens, for the mode that was chosen last.
/// </summary>
public sealed class FastGame : IL_UIBase
{
    /// <summary>The hall has nobody of the level that was asked for.</summary>
    const int NobodyThere = 10005;

    const int AnyLevel = -1;
    const int LevelStep = 5;
    const int HighestLevel = 20;
    const float BetweenTries = 1;

    static FastGame? instance;

    readonly double begin = Scene.Current.Time.Now;
    int joinLv = LevelStep;

    public static PlayType playType { get; set; }

    /// <summary>What a team plays; it counts for those who were invited into one.</summary>
    public static PlayType teamPlayType { get; set; }

    /// <summary>The team that looks for a table. Two are found already then.</summary>
    public static long invitedId { get; set; }

    /// <summary>Set while the player leaves a table only to be matched anew.</summary>
    public static bool isReMatch { get; set; }

    /// <summary>Whether the player is at a table, or on the way there.</summary>
    public static bool CheckGame() => SceneManage.Instance.nextScene == SceneManage.Fight;

    /// <summary>Looks for a table, or leads back to the one where the player sits.</summary>
    /// <param name="mode">0 is the mode that was chosen last.</param>
    public static void Begin(PlayType mode)
    {
        if (mode != 0)
            playType = mode;
        Globle.AudioManager.PlaySound("StartGame");
        ScreenManager.Instance.CreateMenu(UIPath.UI_FastGame);
    }

    /// <summary>Goes to the table after a moment in which players read where they are led.</summary>
    public static void LoginGame() => PWTool.ShowTips(Data.TextLanguage.Choose("正在进入房间...", "正在進入房間..."), 2, EnterGame);

    /// <summary>Gives up. What the servers still answer leads nowhere.</summary>
    public static void Cancel() => instance?.SceneObject.Destroy();

    protected override void Created()
    {
        base.Created();
        Cancel();
        instance = this;
        Receive<PlayerMessage.StartMatchingResp_1002>(OnMatching);
        Receive<GameEngineMessage.EngineIntoGameResp_100002>(OnJoin);
        Receive<GameEngineMessage.EngineRoomBroadcastResp_100005>(OnGameBrodcast);
        Receive<ClientMessage.ErrorResp_2>(OnError);
        Receive<EngineMessage.LoginResp_103>(_ => OnLoginBack());
        ReMatching();
    }

    protected override void Destroyed()
    {
        if (instance == this)
            instance = null;
    }

    void ReMatching()
    {
        if (LocalPlayerData.Get(LocalPlayerData.Leader) is { } leader && $"{leader}" != LocalPlayerData.id)
            playType = teamPlayType;
        NetControl.Request(new PlayerMessage.StartMatchingReq_1002
        {
            PlayType = (int)playType,
            InvitedId = PlayerManager.HasPartner ? LocalPlayerData.player!.NewRoomInviteId : 0,
        });
    }

    void OnMatching(PlayerMessage.StartMatchingResp_1002 match)
    {
        ProtobuffMerge.gameServerId = match.GsServerId;
        FightNotify.PlayerCount = invitedId > 0 ? 2 : 1;
        FightNotify.MaxCount = FightNotify.SeatsOf(playType);
        Helper.Info($"1002 Type->{(int)playType}");
        var wish = new PlayerIntoRoomMessage.PlayerIntoRoomReq
        {
            TrophyLv = PlayerManager.HasPartner || playType.JoinsAnyLevel ? AnyLevel : joinLv,
        };
        invitedId = 0;
        NetControl.Request(
            new GameEngineMessage.EngineIntoGameReq_100002 { MsgDataPlayerIntoRoom = wish.ToByteString() }, FrameFormat.CardTable);
    }

    /// <summary>There is a seat: the battle scene takes it from here.</summary>
    void OnJoin(GameEngineMessage.EngineIntoGameResp_100002 entry)
    {
        playType = (PlayType)entry.PlayType;
        LocalPlayerData.Set(LocalPlayerData.Entry, entry);
        FightNotify.isInGame = true;
        // At the table, its controller leads from the old game to the new one.
        if (!CheckGame())
            EnterGame();
    }

    static void EnterGame() => SceneManage.Instance.nextScene = SceneManage.Fight;

    /// <summary>Asks for players of the next higher levels, in the end for anybody, until the player would have given up.</summary>
    void OnError(ClientMessage.ErrorResp_2 error)
    {
        if (error.Info?.Id != NobodyThere || Scene.Current.Time.Now - begin > ViewGameMatch.maxTime)
            return;
        joinLv = joinLv + LevelStep > HighestLevel ? AnyLevel : joinLv + LevelStep;
        ILInvoke(ReMatching, BetweenTries);
    }

    /// <summary>After a lost line the lobby asks where the player is; at a table nobody else goes on with the search.</summary>
    void OnLoginBack()
    {
        if (CheckGame())
            ILInvoke(ReMatching, BetweenTries);
    }

    /// <summary>Takes the gold that the house gives to poor players before a game. At a table its controller does.</summary>
    void OnGameBrodcast(GameEngineMessage.EngineRoomBroadcastResp_100005 news)
    {
        const int Relief = 13;
        if (news.Command != Relief || CheckGame())
            return;
        Hall.ViewJiuJJ.Show(DataManager.Instance.PlayerCommonData.reliefMoney);
        PlayerManager.SetMoney(PlayerBroadMessage.DrawReliefMoneyNotifyResp_13.Parser.ParseFrom(news.MsgDataBroadcast).Money);
    }
}
