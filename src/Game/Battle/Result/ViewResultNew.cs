using System.Numerics;
using Game.Data;
using Game.General;
using Quorvel.Core.Tasks;

namespace Game.Fight;

/// <summary>
/// Shows how a game has ended: the player, what they have won or lost, and the others. From here they play on or go back
/// to the lobby. Games from the records look the same, but lead nowhere.
/// </summary>
public sealed class ViewResultNew : PopWindowBase
{
    /// <summary>A gain, and everything else.</summary>
    static readonly Color winColor = Color.Parse("#FFD866"), loseColor = Color.Parse("#8DDEEB");

    GameOutcome outcome = null!;
    bool isBroke;

    /// <summary>The game from the records that is shown; none for the one that has just ended.</summary>
    PlayerMessage.MsgPaiJuData? stored;
    int roleContainerId;
    ModelContainer modelContainer = null!;
    PlayerBroadMessage.PaiJuJieSuanResp_10 shownResult = null!;

    protected override bool EnableCloseMask => false;

    /// <summary>The gold that another game takes.</summary>
    long LeastGold =>
        GameOutcome.LeastGold(outcome.PlayType, DataManager.Instance.PlayerCommonData, DataManager.Instance.MatchingRoomTable[1]);

    static FightManager Table => FightManager.Instance;

    /// <summary>Shows the game that has just ended. The player's record has the new gold by now, and still the old trophies.</summary>
    public static void ShowFightResultInfo(PlayerBroadMessage.PaiJuJieSuanResp_10 resultInfo)
    {
        PaiJuLogInforManager.CleanLog();
        ScreenManager.Instance.CreateMenu<ViewResultNew>("UIResultNew")
            ?.InitData(Table.playType, resultInfo, Table.paiJuInfo!, LocalPlayerData.player!, null);
        PlayerManager.TakeBackReady();
    }

    /// <summary>Shows a stored game, if it is complete.</summary>
    public static void ShowFightResultInfo(PlayerMessage.MsgPaiJuAllData data, PlayerMessage.MsgPaiJuData paijuPlayerData)
    {
        if (GameResultDataKit.Transform2ResultFormat(data, paijuPlayerData, out var result, out var game, out var player))
        {
            ScreenManager.Instance.CreateMenu<ViewResultNew>("UIResultNew")
                ?.InitData((PlayType)data.PlayType, result, game, player, paijuPlayerData);
        }
    }

    public void InitData(
        PlayType playType, PlayerBroadMessage.PaiJuJieSuanResp_10 resultInfo, MsgDataMessage.MsgPaiJuInfo paiJuInfo,
        PlayerMessage.MsgPlayer localdata, PlayerMessage.MsgPaiJuData? record)
    {
        (stored, shownResult) = (record, resultInfo);
        outcome = new(playType, resultInfo, localdata, DataManager.Instance.MatchingRoomTable[1].matchingCommission);
        SetActive(SceneObject, "Panel/Score", playType is not (PlayType.Card or PlayType.BossFight));
        isBroke = localdata.Money < LeastGold;
        Globle.AudioManager.PlaySound(outcome.IsWinner ? "MusicEx_Win" : "MusicEx_Lose");
        LookAtTable();
        ShowTitle();
        ShowGame(paiJuInfo.Difen);
        if (playType == PlayType.BossFight)
            ShowChallenged();
        else
            ShowOthers();
        ShowButtons(canGoOn: !isBroke && resultInfo.ServerState != 1);
        ShowPet(localdata.PetFightId);
        CreateRole();
        StartCounting(localdata);
        if (record == null)
            TableStatistics.NoteEnd(outcome);
    }

    /// <summary>Shows the result as it is counted.</summary>
    internal void SetNumber(long value)
    {
        var isGain = value > 0;
        SetText("Panel/Number/Text",
            isGain && outcome.PlayType != PlayType.BossFight ? $"+{Tool.NumberToUint(value)}" : Tool.NumberToUint(value));
        SetTextColor(SceneObject, "Panel/Number/Text", outcome.Net > 0 ? winColor : loseColor);
    }

    /// <summary>The host of a room has a share in the games there, and sees it for a moment.</summary>
    internal void ShowHostReward(long reward)
    {
        SetText("Panel/ChouShui/Value", Tool.NumberToUint(reward));
        SetActive(SceneObject, "Panel/ChouShui", true);
        Globle.AudioManager.PlaySound("Role_Up");
    }

    /// <summary>Shows the player's gold or points as they are counted.</summary>
    internal void SetCupScore(long value) => SetText("Panel/Score/Text", Tool.NumberToUint(value));

    protected override void Created()
    {
        AutoPopWindow = false;
        StartToShowBG = false;
        base.Created();
        RegistButtonSound("FuncBtn1", "Close");
        RegistButtonAction("Panel/FuncRoot/FuncBtn1", OnClickFuncBtn1);
        RegistButtonAction("Panel/FuncRoot/Leave", OnClickOutRoom);
        foreach (var button in (string[])["FuncBtn2", "FuncBtn2_Gray"])
            RegistButtonAction($"Panel/FuncRoot/{button}", OnClickFuncBtn2);
        RegistButtonAction("Panel/FuncRoot/FuncBtn4", () => Helper._ScreenData.ScreenShot(-1, ScreenShot.ShotType.Null, null));
        RegistButtonAction("Panel/SkillDetail", () =>
            AssetManage.Instance.LoadSceneObject("UIResultSkillDetail")?.GetComponent<ViewResultSkillDetail>()?.ShowPanel(shownResult));
        roleContainerId = RoleModelManager.NewContainer(isNeedCamera: true);
        modelContainer = RoleModelManager.Get(roleContainerId)!;
    }

    protected override void Destroyed()
    {
        RoleModelManager.DelContainer(roleContainerId);
        if (FightUIControler.Instance.IsAlive())
            ScreenManager.Instance.SetLayout(FightUIControler.Instance.SceneObject, true);
    }

    // ---- What there is to see

    /// <summary>
    /// At the table in space one still sees the guests, glad or sorry, but nothing that is written there. They sit in deep
    /// shade: one of them is right behind the player's figure.
    /// </summary>
    void LookAtTable()
    {
        const float Darkness = .92f;
        if (stored == null)
            SetImage(SceneObject, "View", HostFurniture.FlatTable);
        if (stored != null || !ViewCamera.mCamera.IsAlive() || Table.IsSimpleMode)
            return;
        SetActive(SceneObject, "View", false);
        var shade = SceneObject.Find<Image>("Shade")!;
        shade.Color = shade.Color.WithAlpha(Darkness);
        ScreenManager.Instance.SetLayout(FightUIControler.Instance.SceneObject, false);
    }

    void ShowTitle()
    {
        SetActive(SceneObject, "Panel/Halo", outcome.IsWinner);
        SetActive(SceneObject, "Panel/Won", outcome.IsWinner);
        SetActive(SceneObject, "Panel/Lost", !outcome.IsWinner);
    }

    void ShowGame(long baseScore)
    {
        var own = outcome.Own;
        var isBoss = outcome.PlayType == PlayType.BossFight;
        var hasPoints = outcome.PlayType is PlayType.Cup or PlayType.Card;
        var begin = FightKit.GetEndPoint(outcome.PlayType);

        SetText("Panel/Number/Caption",
            isBoss ? "本次傷害" : hasPoints ? "積分" : outcome.PlayType == PlayType.UnionWar ? "金幣（與搭檔平分）" : "金幣");
        SetImage(SceneObject, "Panel/Coin", hasPoints ? "Fight_JiFen" : "Fight_Money");
        SetText("Panel/Number/CardCount", Cards(own.Score));
        SetTextColor(SceneObject, "Panel/Number/CardCount", own.FinalLoseWin > 0 ? winColor : loseColor);

        // Wins among friends are not booked.
        SetActive(SceneObject, "Panel/LianSheng", outcome.IsWinner && own.ConWinCount > 1 && outcome.PlayType != PlayType.Card);
        SetText("Panel/LianSheng/Row/Text", $"{own.ConWinCount}");

        SetText("Panel/Facts/BaseScore/Text", $"{begin}");
        SetText("Panel/Facts/BeiShu/Text",
            $"{GameOutcome.SkillFactor(own.OldLoseWin, own.LoseWin, raised: (decimal)baseScore / begin):0.##}");
        SetActive(SceneObject, "Panel/Facts/RoomTip", outcome.IsWinner && !isBoss && outcome.Commission > 0);
        SetText("Panel/Facts/RoomTip/Text", $"-{outcome.Commission / 100}%");
        SetActive(SceneObject, "Panel/Facts/Tax", outcome.IsWinner && !isBoss && own.TaxRate > 0);
        SetText("Panel/Facts/Tax/Text", $"-{own.TaxRate / 100m:0.0}%");

        SetActive(SceneObject, "Panel/SkillDetail", shownResult.XiaoJieSuanPlayerInfo.Any(line =>
            line.SkillId.Count + line.ItemId.Count > 0 || line.MJ.Count == 0 && line.PetAdd != 0));
        foreach (var part in (string[])["LifeTree", "Facts/LifeTree"])
            SetActive(SceneObject, $"Panel/{part}", own.LifeTreeMoney > 0);
        SetText("Panel/Facts/LifeTree/Text", $"+{Tool.NumberToUint(own.LifeTreeMoney)}");
        ShowTimes(SceneObject, "Panel/Number/Times/Tag", own.Mul);
    }

    /// <summary>Against the old master neither gold nor trophies are at stake.</summary>
    void ShowChallenged()
    {
        foreach (var part in (string[])["Coin", "Growth", "Other"])
            SetActive(SceneObject, $"Panel/{part}", false);
        // The number begins where the coin would be, right below its words.
        var caption = SceneObject.Find<RectTransform>("Panel/Number/Caption")!;
        SceneObject.Find<RectTransform>("Panel/Number")!.AnchoredPosition += new Vector2(caption.AnchoredPosition.X, 0);
        caption.AnchoredPosition = caption.AnchoredPosition with { X = 0 };
        // Only whoever wins hurts him.
        foreach (var part in (string[])["Caption", "Text"])
            SetActive(SceneObject, $"Panel/Number/{part}", outcome.IsWinner);
        new ChallengedRow(SceneObject.Find("Panel/Challenged")!).Show(outcome);
    }

    void ShowOthers()
    {
        var cards = SceneObject.Find("Panel/Other")!.Transform.Children.ToArray();
        foreach (var (place, card) in cards.Index())
        {
            card.SceneObject.IsActive = place < outcome.Others.Count;
            if (place < outcome.Others.Count)
                ShowOther(card.SceneObject, outcome.Others[place]);
        }
    }

    void ShowOther(SceneObject card, MsgDataMessage.MsgJieSuanPlayerInfo line)
    {
        var (player, amount) = (line.MsgPlayerInfo, outcome.NetOf(line));
        PlayerKit.SetSeatHead(card.Find("Head")!, player.Ioc, (player.MsgRoleInfo ?? line.MsgRoleInfo)?.Id ?? 0, player.UseHeadBoxId);
        card.SetButtonAction("Head", () => PlayerKit.ShowPersionMessage(player.PlayerId));
        SetPlainText(card, "Name", player.PlayerName);
        SetText(card, "Number", amount > 0 ? $"+{Tool.NumberToUint(amount)}" : Tool.NumberToUint(amount));
        SetTextColor(card, "Number", amount > 0 ? winColor : loseColor);
        SetText(card, "CardCount", Cards(line.Score));
        ShowTimes(card, "Tag", line.Mul);
        ShowAdd(card.Find<Button>("Add")!, player.PlayerId);
        SetActive(card, "PoChan", outcome.CanRuin && line.LoseWin < 0 && player.Money <= DataManager.Instance.PlayerCommonData.brokeMoney);
    }

    /// <summary>Whoever the player doesn't know yet can become a friend. The button goes at the press; a refusal brings it back.</summary>
    void ShowAdd(Button add, string playerId)
    {
        LookAgain();
        FriendManager.Listen(this, (_, _) => LookAgain());
        add.SceneObject.SetButtonAction("", () =>
        {
            add.SceneObject.IsActive = false;
            FriendManager.Follow(playerId).Ended += end =>
            {
                if (add.IsAlive())
                    add.SceneObject.IsActive = end != PendingEnd.Answer;
            };
        });

        void LookAgain() => add.SceneObject.IsActive = FriendManager.GetFriendById(playerId) == null;
    }

    internal static string Cards(int score) => score switch
    {
        > 0 => TextLanguage.Choose($"赢 {score} 张", $"贏 {score} 張"),
        < 0 => TextLanguage.Choose($"输 {-score} 张", $"輸 {-score} 張"),
        _ => "",
    };

    /// <summary>Marks a loss that has counted several times.</summary>
    internal static void ShowTimes(SceneObject parent, string path, int times)
    {
        SetActive(parent, path, times > 0);
        SetText(parent, $"{path}/Text", $"×{times}");
    }

    void ShowButtons(bool canGoOn)
    {
        var hasNext = stored == null && outcome.PlayType is not (PlayType.BossFight or PlayType.UnionWar or PlayType.FriendFight);
        SetActive(SceneObject, "Panel/FuncRoot/FuncBtn2", hasNext && canGoOn || stored != null);
        SetActive(SceneObject, "Panel/FuncRoot/FuncBtn2_Gray", hasNext && !canGoOn);
        // Where no game follows, the way to the lobby is the main one.
        SetActive(SceneObject, "Panel/FuncRoot/FuncBtn1", hasNext || stored != null);
        SetActive(SceneObject, "Panel/FuncRoot/Leave", !hasNext && stored == null);
        var share = SceneObject.Find<RectTransform>("Panel/FuncRoot/FuncBtn4")!;
        var skills = SceneObject.Find<RectTransform>("Panel/SkillDetail")!;
        share.SceneObject.IsActive = outcome.IsWinner && Main.Host != null;
        if (!skills.SceneObject.IsActive)
            share.AnchoredPosition = skills.AnchoredPosition - new Vector2((skills.Size.X - share.Size.X) / 2, 0);
        SetText("Panel/FuncRoot/FuncBtn1/Text", stored != null ? "關閉" : "返回大廳");
        SetText("Panel/FuncRoot/FuncBtn2/Text", stored != null ? "牌譜" : "繼續匹配");
    }

    void ShowPet(long petId)
    {
        var pet = petId == 0 ? null : PetManager.GetPet(petId);
        var levels = pet == null ? null : DataManager.Instance.PetLevelTable.GetValueOrDefault(pet.Quality);
        var row = SceneObject.Find("Panel/Growth/PetInfo")!;
        row.IsActive = levels != null;
        if (levels != null)
            new PetRow(row, new(levels)).Show(pet!, outcome.Own.PetCoin);
    }

    /// <summary>The player's own figure is glad or sorry, and shows it now and then.</summary>
    void CreateRole()
    {
        const float BetweenGestures = 10, BelowHead = .007f;
        modelContainer.ChangeRole(LocalPlayerData.player!.CreateRoleId, sit: false);
        modelContainer.RefreshMyData(ModelContainer.FigureLayer);
        var camera = modelContainer.RoleUICamera!;
        // However tall the figure is, its face stays below the title.
        var head = modelContainer.Container!.Transform.ToLocal(modelContainer.Role!.Transform.FindDescendant("Bip001 Head")!.Position);
        camera.LocalPosition = new(0, head.Y - BelowHead, 3.78f);
        camera.GetComponent<Camera>()!.FieldOfView = 4.7f;
        if (SceneObject.Find<RawImage>("Panel/Role") is { } picture)
            (picture.Texture, picture.Color) = (modelContainer.CameraTexture, Color.White);
        ILInvokeRepeating(Act, 0, BetweenGestures);

        void Act() =>
            modelContainer.RoleAnim!.RandomPlay(outcome.IsWinner ? AnimType.Stand_Win : AnimType.Stand_Fail, isStayStandby: true).Begin();
    }

    /// <summary>Counts up from what the player had before. The new trophies stand in their record from now on.</summary>
    void StartCounting(PlayerMessage.MsgPlayer player)
    {
        var own = outcome.Own.MsgPlayerInfo;
        // The player's record may have more by now: gold for a new level, of which the lobby tells.
        var balance = outcome.BalanceOf(own.Money, own.CompetitionIntegral);
        var (level, trophies) = (Math.Max(1, player.TrophyLv), player.TotalTrophyNum);
        (player.TrophyLv, player.TotalTrophyNum) = (own.TrophyLv, own.TotalTrophyNum);
        var counters = new ResultCounters(this, outcome, balance);
        counters.Prepare(level, trophies);
        FrameSequence.Play(SceneObject, counters.Run(level, trophies));
    }

    // ---- Where to go

    void OnClickFuncBtn1()
    {
        if (stored != null)
            Close();
        else
            OnClickOutRoom();
    }

    void OnClickOutRoom()
    {
        FightManager.Leave();
        FastGame.isReMatch = false;
        ScreenManager.Instance.CloseAll();
        SceneManage.Instance.nextScene = SceneManage.Hall;
        Hall.ViewPlayerGuide.NoteWayOut();
    }

    void OnClickFuncBtn2()
    {
        if (stored != null)
        {
            ViewPaiJuDetail.Open(stored);
            return;
        }
        FightUIControler.Instance.isNext = true;
        if (isBroke)
            PWTool.ShowTips(Tool.GetFont("当前可用金币 少于最低入场限制{0}").Replace("{0}", Tool.NumberToUint(LeastGold)));
        else if (SceneObject.Find("Panel/FuncRoot/FuncBtn2")!.IsActive)
            GotoMatching();
    }

    /// <summary>
    /// Some modes go on in the same room. Who was put out of it, or plays another mode, has to find a new one; whoever has got
    /// a partner meanwhile does so with them, from the lobby.
    /// </summary>
    void GotoMatching()
    {
        FightNotify.isInGame = false;
        var isCupGame = outcome.PlayType is PlayType.Cup or PlayType.Card or PlayType.DiFen;
        if (!Table.exitState && (isCupGame || outcome.PlayType == PlayType.SuperP4JdFight))
        {
            FightUIControler.Instance.Ready();
            // Windows that were opened during the game would lie over the next one.
            ScreenManager.Instance.CloseAll();
            return;
        }
        if (PlayerManager.HasPartner || outcome.PlayType is PlayType.Card or PlayType.DiFen)
            OnClickOutRoom();
        else if (!isCupGame)
            MatchAgain();
        else if (ScreenManager.Instance.CreateMenu<ViewWorldGame>(UIPath.UI_CupGame) is { } cup)
            cup.isnext = true;
    }

    /// <summary>The result stays behind the search, and goes with the old table.</summary>
    void MatchAgain()
    {
        (FastGame.isReMatch, FightNotify.matchStatus) = (true, MatchStatus.None);
        if (!Table.exitState)
            FightManager.Leave();
        Pending.Watch<GameEngineMessage.WaitingMatchNotifyResp_100007>(SceneObject.Find<Button>("Panel/FuncRoot/FuncBtn2"));
        FastGame.Begin(outcome.PlayType);
    }
}
