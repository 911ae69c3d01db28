using Game.Data;
using Google.Protobuf;
using Protocol;

namespace Game.Fight;

/// <summary>
/// The card table as this player knows it, from the entry to the way out. It takes what the game server tells, keeps the
/// records of the table, and lets the views know. It lives as long as the battle scene.
/// </summary>
public sealed class FightManager : IL_MonoBase
{
    const int GameServerError = 100000;

    readonly TableFollower follower;
    readonly OwnPlay ownPlay = new();
    bool isSimpleMode;

    public FightManager() => follower = new(this, ownPlay);

    /// <summary>The table of the present or the last battle scene: views that end late still unsubscribe here.</summary>
    public static FightManager Instance { get; private set; } = null!;

    /// <summary>Raised when the records already hold the news. Receivers run at once, in the order in which they came.</summary>
    public event Action<GameEventType, object?>? OnGameEvent;

    /// <summary>Who sits at the table, and the room; none once the controller is gone.</summary>
    public PlayerIntoRoomMessage.PlayerIntoRoomResp? localPlayerInfo { get; private set; }

    /// <summary>The present game.</summary>
    public MsgDataMessage.MsgPaiJuInfo? paiJuInfo => localPlayerInfo?.RoomInfo?.MsgPaiJuInfo;

    public PlayType playType { get; private set; }

    /// <summary>The seat of every player by their id.</summary>
    public Dictionary<string, int> idAndIndex { get; } = [];

    public bool IsGamePlaying
    {
        get => LocalPlayerData.IsGamePlaying;
        set => LocalPlayerData.IsGamePlaying = value;
    }

    /// <summary>Who has laid the last cards. When the turn comes back to them, all others have passed.</summary>
    public string _lastCardPlayerId { get; set; } = "";

    /// <summary>The server has put the player out of the room, so that the next game needs a new match.</summary>
    public bool exitState { get; private set; }

    /// <summary>The player has asked for the way out.</summary>
    internal bool isLeaving { get; private set; }

    /// <summary>Whole seconds that the present turn had left when it began.</summary>
    public int waitTime { get; private set; } = 30;

    /// <summary>Whether the table is shown flat.</summary>
    public bool IsSimpleMode
    {
        get => isSimpleMode;
        set
        {
            if (value)
                Preferences.Player.Set(SimpleModeKey, "1");
            else
                Preferences.Player.Delete(SimpleModeKey);
            isSimpleMode = value;
            Raise(GameEventType.OnSetSimpleMode);
        }
    }

    /// <summary>Whether the player wants the flat table, as far as is known before there is one.</summary>
    public static bool PrefersSimpleMode => Preferences.Player.Has(SimpleModeKey);

    static string SimpleModeKey => $"{LocalPlayerData.id}_SimpleMode";

    public static CardCategory GetCardCategory(int currentCategory) => ServerCategory.ToCategory(currentCategory);

    public static int GetServerCardCategory(CardCategory currentCategory) => ServerCategory.ToNumber(currentCategory);

    /// <summary>Shows a play or, without cards, a pass, which is then sent to the server.</summary>
    /// <param name="category">The server's number for the group.</param>
    public void OnDaPaiClient(IReadOnlyList<MsgDataMessage.UseCardData>? cards, int category)
    {
        cards ??= [];
        if (!ownPlay.Show(paiJuInfo!.MsgMyMahjongInfo, cards))
            return;
        follower.EndOwnTurn(cards.Count > 0, category);
        Raise(GameEventType.DaPaiClient, new PlayerOperateCommandMessage.PlayerDapaiResp_2 { Var = { cards }, Category = category });
    }

    public void OnAIStart() => Raise(GameEventType.OnAIStart, 0);
    public void OnAIClose() => Raise(GameEventType.OnAIClose, 0);
    public void OnAIControl() => Raise(GameEventType.OnAIControl, 0);
    public void PlayAnimation() => Raise(GameEventType.PlayInitAnimation, 0);
    public void PlayTakeCardAnimation() => Raise(GameEventType.PlayTakeCardAnimation, 0);
    public void PlayCardAnimation() => Raise(GameEventType.PlayInitCardAnimation, 0);
    public void OnSetUIPosition() => Raise(GameEventType.OnSetUIPosition);

    /// <summary>Tells all views, even if one of them fails.</summary>
    public void Raise(GameEventType type, object? news = null)
    {
        foreach (var receiver in Delegate.EnumerateInvocationList(OnGameEvent))
            Guard.Run(() => receiver(type, news));
    }

    /// <summary>Takes the seats from the records. Two players sit opposite each other, whatever the server says.</summary>
    public void InitIdIndex()
    {
        var (own, others) = (localPlayerInfo!.MyMsgPlayerInfo, localPlayerInfo.OtherMsgPlayerInfo);
        if (playType.SeatsFaceEachOther)
        {
            var game = paiJuInfo is { MsgOtherMahjongInfo.Count: > 0 } ? paiJuInfo : null;
            if (own.Weizhi != 0)
            {
                own.Weizhi = 2;
                game?.MsgMyMahjongInfo?.WeiZhi = 2;
            }
            else
            {
                others.FirstOrDefault()?.Weizhi = 2;
                game?.MsgOtherMahjongInfo[0].WeiZhi = 2;
            }
        }
        idAndIndex.Clear();
        foreach (var player in others.Prepend(own))
            idAndIndex[player.PlayerId] = player.Weizhi;
    }

    /// <summary>Readies the record of another player for the views. A boss is who the tables say: the server may not tell it.</summary>
    internal void Introduce(MsgDataMessage.MsgPlayerInfo player)
    {
        player.MsgRoleInfo ??= new();
        if (playType == PlayType.BossFight && DataManager.Instance.MatchingRoomTable.GetValueOrDefault(1) is { } rules)
            (player.MsgRoleInfo.Id, player.PlayerName) = (rules.bossRole, rules.bossName);
    }

    internal void SetWaitTime() =>
        waitTime = (int)((paiJuInfo!.EndTimestamp - ServerTimeManager.GetServerUnixTime() + 3000) / 1000);

    protected override void Created()
    {
        Instance = this;
        ChatManager.ClearChatType(TalkChannel.Table);
        InitLocalPlayerData();
        if (paiJuInfo == null)
            return;
        isSimpleMode = PrefersSimpleMode;
        Transform.SetParent(Main.Instance.SceneObject.Find("3DRoot")?.Transform);

        Receive<ClientMessage.CloseClientResp_1>(_ => NetControl.instance.DisConnectToServer());
        actionTable.Add(GameServerError, frame => OnError(ProtobuffMerge.ToMessage<ClientMessage.ErrorResp_2>(frame)));
        Receive<GameEngineMessage.ForceExitResp_100001>(_ => exitState = true);
        Receive<GameEngineMessage.EngineIntoGameResp_100002>(OnJoin);
        Receive<GameEngineMessage.PlayerExitGameResp_100003>(_ => OnBackToRoom());
        Receive<GameEngineMessage.EngineRoomOperateResp_100004>(answer =>
            follower.OnGameOperation(answer.Command, answer.MsgDataPlayerOperateCommand));
        Receive<GameEngineMessage.EngineRoomBroadcastResp_100005>(news => follower.OnGameBrodcast(news.Command, news.MsgDataBroadcast));
        Receive<GameEngineMessage.ChangeRoomNotifyResp_100006>(OnChangeRoom);
        Receive<GameEngineMessage.WaitingMatchNotifyResp_100007>(_ => OnWaitingMatchNotify());
        Receive<GameEngineMessage.MatchCountNotifyResp_100008>(FightNotify.ShowFound);

        NetControl.instance.error += OnNetworkError;
        AtEnd(() => NetControl.instance.error -= OnNetworkError);
        // A line that broke during the scene switch was noticed by nobody.
        if (!LocalPlayerData.isLogin)
            OnNetworkError();
    }

    protected override void Started()
    {
        if (paiJuInfo == null)
        {
            SceneManage.Instance.nextScene = SceneManage.Hall;
            return;
        }
        SceneObject.AddComponent<FightModelControler>();
        AssetManage.Instance.LoadSceneObject("UIFight");
    }

    protected override void Destroyed()
    {
        (OnGameEvent, localPlayerInfo) = (null, null);
        IsGamePlaying = false;
    }

    /// <summary>Takes the table that the entry reply has brought.</summary>
    void InitLocalPlayerData()
    {
        var entry = LocalPlayerData.Get(LocalPlayerData.Entry) as GameEngineMessage.EngineIntoGameResp_100002;
        LocalPlayerData.Remove(LocalPlayerData.Entry);
        (FastGame.isReMatch, FightNotify.matchStatus) = (false, MatchStatus.Matched);
        var room = PlayerIntoRoomMessage.PlayerIntoRoomResp.Parser.ParseFrom(entry?.MsgDataPlayerIntoRoom ?? ByteString.Empty);
        if (room is not { MyMsgPlayerInfo: not null, RoomInfo.MsgPaiJuInfo: not null })
        {
            Log.Error("there is no table to sit down at");
            return;
        }

        localPlayerInfo = room;
        playType = (PlayType)entry!.PlayType;
        room.MyMsgPlayerInfo.MsgRoleInfo ??= new();
        foreach (var player in room.OtherMsgPlayerInfo)
            Introduce(player);
        // The level-up window clears it; a level won just before the next match is still to be celebrated.
        if (LocalPlayerData.Get(LocalPlayerData.OldLevel) == null)
            LocalPlayerData.Set(LocalPlayerData.OldLevel, LocalPlayerData.player?.Lv ?? 0);

        SetWaitTime();
        InitIdIndex();
        IsGamePlaying = paiJuInfo!.State == GameState.Playing;
        if (IsGamePlaying)
            follower.FindLastCardPlayer();
    }

    void OnError(ClientMessage.ErrorResp_2 error)
    {
        var text = error.Info?.Id ?? 0;
        Helper.Info($"异常: {text}");
        Raise(GameEventType.OnError, text);
    }

    /// <summary>The scene begins anew, around the table that the reply brings.</summary>
    void OnJoin(GameEngineMessage.EngineIntoGameResp_100002 entry)
    {
        LocalPlayerData.Set(LocalPlayerData.Entry, entry);
        FightNotify.EndWithSeat();
        SceneManage.Instance.nextScene = SceneManage.Fight;
    }

    /// <summary>Sends a command from the player's seat.</summary>
    public static void Operate(IMessage command) => NetControl.Request(
        new GameEngineMessage.EngineRoomOperateReq_100004
        {
            Command = ProtobuffMerge.GetId(command.GetType()),
            MsgDataPlayerOperateCommand = command.ToByteString(),
        },
        FrameFormat.CardTable);

    /// <summary>Gives up the player's seat, or the search for another one.</summary>
    public static void Leave()
    {
        Instance?.isLeaving = true;
        NetControl.Request(new GameEngineMessage.PlayerExitGameReq_100003(), FrameFormat.CardTable);
    }

    /// <summary>
    /// Asks for the way out when the server calls for it.
    /// The answer to the player's own request opens it, unless they look for the next game here.
    /// </summary>
    void OnBackToRoom()
    {
        if (!isLeaving)
            Leave();
        else if (!FastGame.isReMatch && SceneManage.Instance.nextScene == SceneManage.Fight)
            SceneManage.Instance.nextScene = SceneManage.Hall;
    }

    void OnChangeRoom(GameEngineMessage.ChangeRoomNotifyResp_100006 notice)
    {
        Helper.Info($"OnChangeRoom: {notice}");
        PWTool.ShowTips("有玩家退出牌局，是否重新匹配？", Alignment.MiddleCenter, canClickBack: false, hideClose: true,
            new BtnInfo { tagStr = "離開", btColorStr = PWTool.Btn_Red, func = Leave },
            new BtnInfo { tagStr = "繼續", func = MatchAgain });
    }

    void MatchAgain()
    {
        LocalPlayerData.Set(LocalPlayerData.NextGame, playType);
        Leave();
    }

    void OnWaitingMatchNotify()
    {
        FightNotify.matchingTime = 0;
        FightNotify.BeginSearch();
        Raise(GameEventType.OnWaitMatchInRoom);
    }

    /// <summary>Lets the player log in again, and then take their seat again.</summary>
    void OnNetworkError() => AccountReLogin.Begin(ReturnToTable);

    void ReturnToTable()
    {
        // Whoever still looks at the result asks for the next game later.
        var looksAtResult = localPlayerInfo is { RoomInfo.MsgPaiJuInfo.State: GameState.Settled, MyMsgPlayerInfo.Ready: false };
        if (IsDestroyed || looksAtResult || FastGame.isReMatch || FightNotify.matchStatus == MatchStatus.Matching)
            return;
        if (playType.IsForGold && LocalPlayerData.money < DataManager.Instance.MatchingRoomTable.GetValueOrDefault(1)?.minMoney)
        {
            PWTool.ShowMinTips("金币不足", canRepeat: true);
            SceneManage.Instance.nextScene = SceneManage.Hall;
            return;
        }
        var request = new PlayerIntoRoomMessage.PlayerIntoRoomReq { TrophyLv = -1 };
        NetControl.Request(
            new GameEngineMessage.EngineIntoGameReq_100002 { MsgDataPlayerIntoRoom = request.ToByteString() }, FrameFormat.CardTable);
    }
}
