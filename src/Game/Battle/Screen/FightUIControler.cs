using System.Collections;
using Game.Data;
using Quorvel.Core.Tasks;

namespace Game.Fight;

/// <summary>The screen of the card table: puts its parts together, and tells what there is to know round the cards.</summary>
public sealed class FightUIControler : IL_UIBase
{
    /// <summary>Nobody should leave or change the settings while the game opens.</summary>
    const float OpeningTime = 5;

    const float TimeToResult = 5;
    const float PlaceOfInfo = 16, WayAside = 216;
    const float PlaceOfStatus = 32, StatusAboveCards = 172;

    readonly TableEvents eventTable = new();
    CardCounter counter = null!;
    Multiplier multiplier = null!;
    WildCardReveal wildCard = null!;
    Routine? digits;
    long initScore;
    bool isOpening;

    public static FightUIControler Instance { get; private set; } = null!;

    /// <summary>Whether the player may leave: before a game, and again after its result.</summary>
    public bool isNext
    {
        get;
        set
        {
            field = value;
            RefreshBack();
        }
    } = true;

    public bool IsDrawingWildRank => wildCard.IsPlaying;

    static FightManager Table => FightManager.Instance;
    static MsgDataMessage.MsgPaiJuInfo Game => Table.paiJuInfo!;
    static bool IsPlaying => Game.State == GameState.Playing;

    protected override void Created()
    {
        base.Created();
        Instance = this;
        counter = new(SceneObject.Find("RightUp/RecordPanel")!, SceneObject.Find("CardCounter")!);
        counter.Place();
        multiplier = new(SceneObject.Find("PaiJuInfo/BeiShu/Item")!);
        wildCard = new(SceneObject.Find("ReplaceEffectPos")!, SceneObject.Find<Image>("PaiJuInfo/ReplacePoker/Card")!);

        RegistButtonAction("Back", OnClickOutRoom);
        RegistButtonAction("PaiJuInfo", OnSwitchPaiJuInfo);
        RegistButtonAction("PaiJuInfo/Record", () => ScreenManager.Instance.CreateMenu(UIPath.UI_SkillRecord));
        RegistButtonAction("RightUp/Setting", () => ScreenManager.Instance.CreateMenu(UIPath.UI_Setting));
        RegistSwitchAction("RightUp/RecordPanel", counter.Toggle);
        RegistButtonAction("RightUp/SimpleBtn", () => ChangeView().Begin());
        RegistButtonAction("RightUp/Close", () => ScreenManager.Instance.CreateMenu("UIRoomClose"));
        RegistButtonAction("RoomCard/Copy", () =>
        {
            Helper.Copy(Table.localPlayerInfo!.MyMsgPlayerInfo.RoomNo);
            PWTool.ShowMinTips("房號已複製", canRepeat: false);
        });
        RegistSwitchAction("RightUp/Line/Delay", () =>
            SetActive(SceneObject, "RightUp/Line/DelayText", !SceneObject.Find("RightUp/Line/DelayText")!.IsActive));

        FillEventTable();
        eventTable.Follow(this);
        SceneObject.AddComponent<ViewPlayerData>();
        SceneObject.AddComponent<SeatTalk>();
        SceneObject.AddComponent<QuickTalk>();
        SceneObject.AddComponent<ViewChatRoomText>();
        SceneObject.AddComponent<SeatGifts>();
        SceneObject.AddComponent<ViewGameUIControl>();
        SceneObject.AddComponent<UI.ViewHandMahJong>();
        SceneObject.AddComponent<ViewDirection>();
        SceneObject.AddComponent<FreeSeats>();

        RefreshBack();
        ShowRoom();
    }

    protected override void Started()
    {
        Globle.AudioManager.PlayMusic("misc_bgm1");
        TableStatistics.NoteEntry();
        if (IsPlaying)
            OnStartGame(null);
        else
            StartILRoutine(GetReadyOnceDrawn());
    }

    /// <summary>The clock of the first turn runs from here on, and a slow machine draws its first picture for seconds.</summary>
    IEnumerator GetReadyOnceDrawn()
    {
        yield return null;
        yield return null;
        Ready();
    }

    void FillEventTable()
    {
        eventTable.Add(GameEventType.StartGame, OnStartGame);
        eventTable.Add(GameEventType.PlayInitAnimation, _ => StartILRoutine(wildCard.Play(Game.WildCards[0])));
        eventTable.Add(GameEventType.UpdateRemoveCard, OnDaPai);
        eventTable.Add(GameEventType.DapaiOther, OnDaPaiOther);
        eventTable.Add(GameEventType.OnResult, OnResult);
        eventTable.Add(GameEventType.Ready, _ => OnReady());
        eventTable.Add(GameEventType.OnScoreChange, OnScoreChange);
        eventTable.Add(GameEventType.OnSetSimpleMode, _ => counter.Place());
    }

    /// <summary>
    /// Wants the next game. That is noted before the table has answered:
    /// whoever loses the line meanwhile is led on when it is back.
    /// </summary>
    public void Ready()
    {
        isNext = true;
        Table.localPlayerInfo!.MyMsgPlayerInfo.Ready = true;
        FightManager.Operate(new PlayerOperateCommandMessage.PlayerReadyReq_1());
    }

    /// <param name="deal">None for a game that has been running already.</param>
    void OnStartGame(object? deal)
    {
        (isOpening, isNext) = (deal != null, false);
        TableVoices.Silence();
        SetActive(SceneObject, "Text", false);
        SetText("Text/Words", "正在結算中...");
        SetActive(SceneObject, "PaiJuInfo", true);
        ShowRoom();

        initScore = FightKit.GetEndPoint(Table.playType);
        SetText("PaiJuInfo/DiFen", $"{initScore}");
        RefreshDiFenBeiShu();
        counter.Begin();
        TableStatistics.NoteGame();
        ViewLesson.Offer();

        if (deal == null)
        {
            wildCard.Show(Game.WildCards[0]);
            counter.Open();
            return;
        }
        SetActive(SceneObject, "PaiJuInfo/ReplacePoker/Card", false);
        After(OpeningTime, EndOpening);
    }

    void EndOpening()
    {
        isOpening = false;
        RefreshBack();
        if (IsPlaying)
            counter.Open();
    }

    /// <summary>A room that a player has opened has a number, and counts its games.</summary>
    void ShowRoom()
    {
        var isCardRoom = Table.playType == PlayType.Card;
        SetActive(SceneObject, "RoomData", isCardRoom && IsPlaying);
        SetActive(SceneObject, "RoomCard", isCardRoom && !IsPlaying && Game.State != GameState.Settled);
        SetActive(SceneObject, "RightUp/Close", isCardRoom);
        if (!isCardRoom)
            return;
        var games = IsPlaying ? $"\n{Tool.GetFont("當前局數")}:{Game.JuNum}" : "";
        var number = Table.localPlayerInfo!.MyMsgPlayerInfo.RoomNo;
        SetText("RoomData/Text", $"{Tool.GetFont("房間號")}:{number}{games}");
        foreach (var (place, digit) in number.Index())
            SetText($"RoomCard/{place}/Text", $"{digit}");
    }

    void OnReady()
    {
        SetActive(SceneObject, "PaiJuInfo", false);
        counter.Close();
        // After a game the seats tell who is ready, and a private table's card whom it waits for.
        if (Game.State != GameState.Settled && Table.playType != PlayType.Card)
            ShowStatus(PlaceOfStatus);
        RefreshBack();
    }

    void OnDaPai(object? news)
    {
        if (news is not PlayerOperateCommandMessage.PlayerDapaiResp_2 play)
            return;
        counter.Take(play.Var);
        TableVoices.CallPlay(LocalPlayerData.id, play.Category, play.Var);
    }

    void OnDaPaiOther(object? news)
    {
        if (news is not PlayerBroadMessage.PlayerDapaiResp_6 play)
            return;
        counter.Take(play.Var);
        TableVoices.CallPlay(play.PlayerId, play.Category, play.Var);
    }

    void LoadResult()
    {
        // Windows about skills and the room stand beside the stack: nobody else would close them before the next game.
        foreach (var window in UIRoot.Instance.LV2.SceneObject.GetComponentsBelow<IL_UIWindow>())
            window.SceneObject.Destroy();
        if (LocalPlayerData.Get(LocalPlayerData.Result) is PlayerBroadMessage.PaiJuJieSuanResp_10 result)
            ViewResultNew.ShowFightResultInfo(result);
    }

    void OnResult(object? news)
    {
        ShowStatus(Game.MsgMyMahjongInfo.MJ.Count > 0 ? StatusAboveCards : PlaceOfStatus);
        RefreshBack();
        if (news is PlayerBroadMessage.PaiJuJieSuanResp_10 result
            && result.XiaoJieSuanPlayerInfo.FirstOrDefault(line => line.MsgPlayerInfo.PlayerId == LocalPlayerData.id) is { } own)
        {
            TableVoices.CallResult(GameOutcome.HasWon(own));
        }
        After(TimeToResult, LoadResult);
    }

    /// <summary>Says what the table waits for.</summary>
    void ShowStatus(float y)
    {
        var status = SceneObject.Find<RectTransform>("Text")!;
        status.AnchoredPosition = status.AnchoredPosition with { Y = y };
        status.SceneObject.IsActive = true;
    }

    void OnScoreChange(object? news)
    {
        // At the flat table the seats tell whose skill it was, and pets aren't seen.
        if (Table.IsSimpleMode || news is not PlayerBroadMessage.DiFenChangeNotifyResp_14 change)
        {
            RefreshDiFenBeiShu();
            return;
        }
        ViewSkillEffect.TriggerEffect(change, ended: RefreshDiFenBeiShu);
        if (change.DiFenData.Any(entry => entry.PetSkill == 1))
            Table.Raise(GameEventType.OnPetSkill, change);
    }

    /// <summary>Shows by how much skills have raised the base score.</summary>
    public void RefreshDiFenBeiShu()
    {
        digits?.Stop();
        digits = StartILRoutine(multiplier.Show((double)Game.Difen / initScore));
    }

    void OnClickOutRoom()
    {
        FightManager.Leave();
        SceneManage.Instance.nextScene = SceneManage.Hall;
    }

    void RefreshBack()
    {
        var isInPlay = IsPlaying && !isOpening;
        SetActive(SceneObject, "Back", isNext);
        SetActive(SceneObject, "RightUp/Setting", isInPlay);
        SetActive(SceneObject, "AutoPlay", isInPlay);
        SetActive(SceneObject, "RightUp/SimpleBtn", isInPlay);
        SetActive(SceneObject, "RightDown/Chat", isInPlay);
    }

    /// <summary>Goes to the other view. Into space the room comes first: whoever has played flat hasn't seen it yet.</summary>
    async Task ChangeView()
    {
        var button = SceneObject.Find<Button>("RightUp/SimpleBtn")!;
        if (Table.IsSimpleMode)
        {
            ShowWaiting(true);
            try
            {
                await RoomAssets.Load(Table.localPlayerInfo!.Clone());
            }
            finally
            {
                if (this.IsAlive())
                    ShowWaiting(false);
            }
        }
        if (this.IsAlive())
            Table.IsSimpleMode = !Table.IsSimpleMode;

        void ShowWaiting(bool isWaiting)
        {
            button.Enabled = !isWaiting;
            SetActive(button.SceneObject, "Icon", !isWaiting);
            SetActive(button.SceneObject, "Wait", isWaiting);
        }
    }

    void OnSwitchPaiJuInfo()
    {
        var panel = SceneObject.Find<RectTransform>("PaiJuInfo")!;
        var isAside = panel.AnchoredPosition.X < 0;
        panel.AnchoredMoveTo(panel.AnchoredPosition with { X = isAside ? PlaceOfInfo : PlaceOfInfo - WayAside }, .2f);
    }
}
