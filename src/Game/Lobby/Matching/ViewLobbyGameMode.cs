/*
 * Offers the cards found under btnRoot, where a card's name is a GameModel key that yields its
 * mode, its stake text and the value to save. Created wires the buttons and the answers, then
 * Started asks for opening hours and module states. The hours fill _limitGameList, and
 * IsLimintGame reads it both for the look of the cards and for the check in Choose. A tap on an
 * open mode stores the card's name in GameModel.Key, raises GameModelEvent and closes the window.
 */
using Game.Data;
using Game.Fight;

namespace Game.Hall;

/// <summary>Offers all ways to play. A tap on a picture chooses one and leads back to the lobby, where the game begins.</summary>
public sealed class ViewLobbyGameMode : PopWindowBase
{
    /// <summary>The rules that the small buttons explain.</summary>
    static readonly Dictionary<PlayType, (string Title, string Content)> modelHintDict = new()
    {
        [PlayType.UnionWar] = ("公會戰規則",
            "1.公會戰為2V2組隊牌局模式，輸贏算分與隊友一起承擔\n2.組隊成員必須為同公會成員\n3.公會戰獎勵根據公會打出的總盈利排名發放"),
        [PlayType.BossFight] = ("世界BOSS規則",
            "1.世界BOSS模式為1V1對戰，牌局中BOSS將自動釋放技能\n2.牌局結算時勝利或失敗均可獲得指定獎勵\n3.牌局勝利則對BOSS造成傷害並進行排名\n4.若活動結束時BOSS未被擊殺將不獲得排名獎勵\n5.若活動結束前BOSS被擊殺將按照排名頒發獎勵"),
    };

    /// <summary>The cards that can be switched off, by the numbers of their modules.</summary>
    static readonly Dictionary<int, string> modules = new()
    {
        [2] = "1_1_SingleMatchM_Classical",
        [3] = "4_1_1v1M",
        [4] = "6_1_jidou1v1",
        [6] = "7_1_gonghuizhanM",
        [40] = "20_2_DoubleMatchM_Classical",
    };

    /// <summary>
    /// The modes whose hours included the server's time when OnGameLimitState last ran. Until then
    /// it is empty, so only the fixed list in IsLimintGame counts as open.
    /// </summary>
    readonly HashSet<PlayType> _limitGameList = [];
    SceneObject btnRoot = null!;

    /// <summary>Tells that a mode has been chosen, by the name of its picture.</summary>
    public static event Action<string>? GameModelEvent;

    /// <summary>
    /// Reads the children anew at each enumeration, so btnRoot has to be set first.
    /// </summary>
    IEnumerable<(SceneObject Card, PlayType Mode)> Cards =>
        btnRoot.Transform.Children.ToArray().Select(card => (card.SceneObject, ModeOf(card)));

    protected override void Created()
    {
        base.Created();
        btnRoot = SceneObject.Find("Panel/GameButton/Viewport/Content")!;
        foreach (var (card, mode) in Cards)
        {
            RegistButtonAction(card, "", () => Choose(card, mode));
            SetText(card, "Stake", GameModel.Parse(card.Name).Stake);
            // Compares play types and not whole keys: the default key "1_1_SingleMatchM" thus also
            // marks a card named "1_1_SingleMatchM_Classical".
            SetActive(card, "Chosen", GameModel.Parse(GameModel.Key).PlayType == mode);
            if (card.Find("HintBtn") != null)
                RegistButtonAction(card, "HintBtn", () => Explain(mode));
            if (mode == PlayType.BossFight && DataManager.Instance.MatchingRoomTable.GetValueOrDefault(1) is { } rules)
                SetText(card, "Words", Tool.GetFont("茂伯擺下擂台，\n全街輪流上。").Replace("茂伯", rules.bossName));
        }
        Receive<PlayerMessage.GetLimitGameResp_1514>(OnGameLimitState, PlayerManager.GetGameLimitState, _ => CupPeriod.Changes);
        Receive<PlayerMessage.GetGameBlockStateResp_1520>(OnGameModulesState);
        // Hours that are already known are applied at once, without waiting for the answer to the
        // request in Started.
        if (PlayerManager.GameHours is { } known)
            OnGameLimitState(known);
    }

    protected override void Started()
    {
        base.Started();
        // Until somebody has said what is open, nobody is told that it is closed.
        if (PlayerManager.GameHours == null)
        {
            // The modes on the fixed list of IsLimintGame can be played without an answer, so only
            // the buttons of the others wait for it.
            var closed = Cards.Where(card => !IsLimintGame(card.Mode));
            Pending.Watch<PlayerMessage.GetLimitGameResp_1514>([.. closed.Select(card => card.Card.GetComponent<Button>())]);
        }
        PlayerManager.GetGameLimitState();
        NetControl.Request(new PlayerMessage.GetGameBlockStateReq_1520());
    }

    /// <summary>
    /// Takes the number before the first underscore: "20_2_DoubleMatchM_Classical" gives 20. A
    /// child whose name doesn't begin with such a number makes int.Parse throw, so btnRoot may hold
    /// nothing but cards.
    /// </summary>
    static PlayType ModeOf(Transform card) => (PlayType)int.Parse(card.Name.Split('_')[0]);

    /// <summary>The cup's own window keeps its hours.</summary>
    bool IsLimintGame(PlayType mode) =>
        mode is PlayType.Gold or PlayType.TwoPlayer or PlayType.FriendFight or PlayType.Card or PlayType.Cup
        || _limitGameList.Contains(mode);

    void Choose(SceneObject card, PlayType mode)
    {
        // Returns before the key is saved, so opening a room leaves the mode chosen for the lobby
        // as it was.
        if (mode == PlayType.Card)
        {
            OpenRoom();
            return;
        }
        if (!IsLimintGame(mode))
        {
            PWTool.ShowMinTips("暫未開放", canRepeat: true);
            return;
        }
        PlayerManager.OnChangeInvitePlayTypeReq_1594(mode);
        // Saved before the event is raised, so a listener that reads GameModel.Key finds the new
        // mode. The event itself carries only the third part of the name, "SingleMatchM" for
        // "1_1_SingleMatchM_Classical".
        GameModel.Key = card.Name;
        GameModelEvent?.Invoke(GameModel.Parse(card.Name).Picture);
        Close();
    }

    void OpenRoom()
    {
        if (PlayerManager.HasPartner)
        {
            PWTool.ShowMinTips("您正在隊伍中！", canRepeat: false);
            return;
        }
        ScreenManager.Instance.CreateMenu(UIPath.UI_RoomGame);
        Close();
    }

    /// <summary>Shows the rules of a mode that has some of its own.</summary>
    public static void ShowRules(PlayType mode) =>
        PWTool.ShowTipsGameModel(modelHintDict[mode].Title, modelHintDict[mode].Content);

    /// <summary>
    /// UnionWar is tested first because it has an entry in modelHintDict too and would otherwise
    /// show only its rules. The ContainsKey test guards ShowRules, whose lookup throws for a mode
    /// without an entry.
    /// </summary>
    static void Explain(PlayType mode)
    {
        if (mode == PlayType.UnionWar)
            ScreenManager.Instance.CreateMenu(UIPath.UI_UnionWar);
        else if (modelHintDict.ContainsKey(mode))
            ShowRules(mode);
        else
            WarnOf(mode);
    }

    /// <summary>Shows who does best where skills decide, what that may cost, and what keeps the player from it now.</summary>
    static void WarnOf(PlayType mode)
    {
        const string Warning = "　　激鬥模式內，技能觸發導致的倍數風險，全由輸家承擔。\n本模式底分較高，導致輸贏分數較大，請玩家量力而行。";
        RankingManager.selectRank = BoardType.FastGames;
        var window = ScreenManager.Instance.CreateMenu<ViewBoardSystem>(UIPath.UI_BoardSuperFight);
        window?.ShowMode(mode);
        // The last argument is "" if gold, level and hours all permit the mode; VIP members are
        // spared only the level check.
        window?.SetSuperFight(true, Warning,
            OpeningHours.VerifyHourTime(mode, LocalPlayerData.player!, ServerTimeManager.GetServerUnixTime(), PlayerManager.IsVipMember));
    }

    void OnGameLimitState(PlayerMessage.GetLimitGameResp_1514 answer)
    {
        var now = ServerTimeManager.GetServerUnixTime();
        // Emptied first, so that a mode missing from the new answer closes again. Both the first
        // and the last moment of a period count as open.
        _limitGameList.Clear();
        _limitGameList.UnionWith(answer.GameData
            .Where(mode => mode.StartTime <= now && now <= mode.EndTime)
            .Select(mode => (PlayType)mode.PlayType));

        // Runs after the set has been refilled, since IsLimintGame reads it for each card.
        foreach (var (card, mode) in Cards)
        {
            SetActive(card, "Closed", !IsLimintGame(mode));
            SetText(card, "Stake", GameModel.Parse(card.Name).Stake);
            if (mode == PlayType.Cup)
            {
                ShowCup(card);
                continue;
            }
            // If several entries name the mode, the last one counts. Without an entry the start is
            // 0, which is not later than now, so neither the time nor a countdown appears.
            var next = answer.NextData.LastOrDefault(next => next.PlayType == (int)mode)?.StartTime ?? 0;
            card.ShowIfThere("Open", _limitGameList.Contains(mode));
            card.ShowIfThere("ModelTime", !_limitGameList.Contains(mode) && next > now);
            if (!_limitGameList.Contains(mode) && next > now)
                Countdown.Start(card, next, left => SetText(card, "ModelTime/Text", TimeUntil(left)));
        }
    }

    /// <summary>The cup can be looked at all day long, but is played in some hours only.</summary>
    static void ShowCup(SceneObject card)
    {
        var period = CupPeriod.Current;
        SetActive(card, "Open", CupPeriod.IsRunning);
        // Without a period the time is hidden, and the text set below then merely lacks its hour.
        SetActive(card, "ModelTime", !CupPeriod.IsRunning && period != null);
        SetText(card, "ModelTime/Text", $@"{period?.Start:hh\:mm} {TextLanguage.Choose("开场", "開場")}");
    }

    /// <summary>
    /// Names the two largest units that matter: 93784 seconds give "1天2" with the word for hours,
    /// 3725 give 1 hour and 2 minutes, 59 give "0分59秒".
    /// </summary>
    static string TimeUntil(long seconds)
    {
        var hours = TextLanguage.Choose("时", "時");
        var left = TimeSpan.FromSeconds(seconds) switch
        {
            { Days: > 0 } time => $"{time.Days}天{time.Hours}{hours}",
            { Hours: > 0 } time => $"{time.Hours}{hours}{time.Minutes}分",
            var time => $"{time.Minutes}分{time.Seconds}秒",
        };
        return $"{TextLanguage.Choose("开启时间： ", "開啟時間： ")}{left}{TextLanguage.Choose("后", "後")}";
    }

    void OnGameModulesState(PlayerMessage.GetGameBlockStateResp_1520 answer)
    {
        foreach (var module in answer.StateData)
        {
            // Modules without a card here are passed over, and cards that the answer doesn't
            // mention stay as they are. State 0 hides a card: for module 6 that is
            // "7_1_gonghuizhanM", so the names in modules must match those in the scene.
            if (modules.TryGetValue(module.Id, out var card))
                SetActive(btnRoot, card, module.State != 0);
        }
    }
}
