/*
 * Follows a boss evening from three sources: the hours (TakeHours), his life and the player's
 * tries (asked for by Tick once a second, taken in by OnBossData), and the damage board
 * (AskForBoard, ShowBoard). The handlers store what came, and Refresh derives the panels, words
 * and buttons from those fields, so a changed field needs a Refresh to be seen. _limitGameData,
 * _curBlood and _isOverTime together decide the state. Times are Unix milliseconds on the server's
 * clock. The ways out are buying a try and Fight, which both rely on the same checks of that
 * state.
 */
using Game.Data;
using Game.Fight;

namespace Game.Hall;

/// <summary>
/// The old master takes on the whole street: what is left of his life, who has hurt him, what a game brings, and the way to
/// his table. On other days one finds his stage.
/// </summary>
public sealed class ViewBossFight : PopWindowBase
{
    const BoardType Board = BoardType.Boss;
    /// <summary>
    /// 30,000 milliseconds, the same unit as Now, since the two are added and compared in Tick.
    /// </summary>
    const long BetweenBoards = 30 * TimeSpan.MillisecondsPerSecond;
    const float BoardClosed = 235, BoardOpen = 520, RowMargin = 24, SlideTime = .2f;

    /// <summary>What it takes to do so much damage: cards that he still holds. Other boxes speak for themselves.</summary>
    static readonly Dictionary<(long From, long To), string> boxHints = new()
    {
        [(1, 1999)] = "輸了也有一罐", [(2000, 4999)] = "他剩四至七張", [(5000, 9999)] = "他剩八、九張", [(10_000, 99_999)] = "他剩十張以上",
    };

    /// <summary>The hours of this evening; none on other days.</summary>
    PlayerMessage.MsgLimitGameData? _limitGameData;

    /// <summary>What is left of his life; below zero until the server has told.</summary>
    long _curBlood = -1;

    /// <summary>When he sits there again, in Unix milliseconds; 0 if nobody has told.</summary>
    long _nextEvening;

    /// <summary>
    /// Why the table is closed, in the server's hours; empty if they were verified or no answer has
    /// come yet. OnClickChallenge shows it.
    /// </summary>
    string _message = "";
    /// <summary>
    /// The tries left, and how many were bought; the second is also the position of the next price
    /// in PriceOfTry.
    /// </summary>
    int _leftTimes, _hasBuyTime;
    bool _isShowRank, _isTweening, _isOverTime;

    /// <summary>Whether he has been hurt since the board was asked for, and when that was.</summary>
    (bool IsOld, long Time) _board;

    static RoomRuleData Rules => DataManager.Instance.MatchingRoomTable[RoomRuleData.Played];

    static long Now => ServerTimeManager.GetServerUnixTime();

    static int Tickets => ItemManager.GetItemNumber(Rules.bossChallengeItem);

    /// <summary>Whether the server has told how he is, and how often the player may try.</summary>
    bool IsKnown => _curBlood >= 0;

    /// <summary>
    /// Unknown life is -1 and so doesn't count as defeat; code that needs an answer first asks
    /// IsKnown.
    /// </summary>
    bool IsDefeated => _curBlood == 0;

    /// <summary>Whether he has given up this evening; on other days one may still hear of his last one.</summary>
    bool IsBeaten => IsDefeated && _limitGameData != null;

    /// <summary>
    /// True from the moment the evening is known, even before the game begins; Refresh tells the
    /// two apart with hasBegun.
    /// </summary>
    bool IsHere => _limitGameData != null && !_isOverTime;

    LifeBar Blood => SceneObject.Find<LifeBar>("Panel/Slider/Progress")!;

    protected override void Created()
    {
        base.Created();
        Receive<PlayerMessage.GetBossGameDataResp_1515>(OnBossData);
        // This answer brings only the tries left, so the purchase is counted here. Adding 1 fits
        // because OnBuyTimeClick asks for one try at a time; the next boss data overwrites both
        // numbers.
        Receive<PlayerMessage.BossGameBuyTimesResp_1516>(answer =>
        {
            (_leftTimes, _hasBuyTime) = (answer.LeftTimes, _hasBuyTime + 1);
            Refresh();
        });
        Receive<PlayerMessage.GetLimitGameResp_1514>(OnHours);
        Receive<PlayerMessage.VerifyGameLimitResp_1513>(answer =>
            _message = answer.TimeVerified ? "" : OpeningHours.ClosedUntil(answer.StartTime, answer.EndTime));
        Receive<PlayerMessage.CheckIntoGameResp_1016>(answer =>
        {
            if (answer.Result == 1)
                FightNotify.GoOn(answer);
        });
        ItemManager.Listen(this, (_, _) => ShowTickets());
    }

    protected override void Started()
    {
        base.Started();
        Blood.Hit += Shake;
        RegistButtonAction("Panel/Info", () => ViewLobbyGameMode.ShowRules(PlayType.BossFight));
        RegistButtonAction("Panel/Add", OnBuyTimeClick);
        RegistButtonAction("Panel/Challenge", OnClickChallenge);
        RegistButtonAction("Panel/Box", OpenBoxPanel);
        foreach (var way in (string[])["Beside", "CloseBox"])
        {
            RegistButtonSound(way, "Close");
            RegistButtonAction($"Panel/BoxPanel/{way}", () => SetActive(SceneObject, "Panel/BoxPanel", false));
        }
        RegistButtonAction("Panel/Rank/RankBtn", OnRankingBtnClick);
        SetText("Panel/Slider/Name", Rules.bossName);
        SetText("Panel/Defeat/Sign/Text", $"{Rules.bossName}{Tool.GetFont("認輸了")}");
        foreach (var figure in (string[])["Panel/Figure", "Panel/Defeat/Figure"])
            SceneObject.SetFigure(figure, Rules.bossRole);
        ShowTickets();
        // Hours that are already known fill the page before the first Refresh, without waiting for
        // an answer.
        if (PlayerManager.GameHours is { } known)
            TakeHours(known);
        Refresh();
        PlayerManager.GetGameLimitState();
        // Starts without delay, so his life is asked for at once and then every second.
        ILInvokeRepeating(Tick, 0, 1);
    }

    // ---- How he is

    void OnHours(PlayerMessage.GetLimitGameResp_1514 answer)
    {
        // The hours go in first, because the Refresh at the end builds on them.
        TakeHours(answer);
        NetControl.Request(new PlayerMessage.VerifyGameLimitReq_1513 { PlayType = (int)PlayType.BossFight });
        AskForBoard();
        Refresh();
    }

    /// <summary>On a new evening he is well again.</summary>
    void TakeHours(PlayerMessage.GetLimitGameResp_1514 answer)
    {
        var evening = answer.GameData.FirstOrDefault(mode => (PlayType)mode.PlayType == PlayType.BossFight && mode.StartTime <= Now);
        // GameStar marks the evening. The same one told again keeps his life and the closing
        // state; a new one sets life back to unknown and clears _isOverTime, without which Tick
        // would stay silent. If none is found, the last evening stays.
        if (evening != null && evening.GameStar != _limitGameData?.GameStar)
        {
            _limitGameData = evening;
            _curBlood = -1;
            _isOverTime = false;
        }
        _nextEvening = answer.NextData.FirstOrDefault(mode => (PlayType)mode.PlayType == PlayType.BossFight)?.StartTime ?? 0;
    }

    void AskForBoard()
    {
        // The time is that of the question, not of the answer, so a slow answer doesn't stretch
        // the wait.
        _board = (IsOld: false, Now);
        RankingManager.Ask(Board, ShowBoard);
    }

    void Tick()
    {
        // This stands before the return below, so the last hits still reach the board after his
        // defeat. A hit 5 seconds after the last question waits until 30 have passed; without a
        // hit nothing is asked.
        if (_board.IsOld && Now >= _board.Time + BetweenBoards)
            AskForBoard();
        // Once he is defeated or the evening is over, the polling rests until TakeHours finds a
        // new evening.
        if (IsDefeated || _isOverTime)
            return;
        NetControl.Request(new PlayerMessage.GetBossGameDataReq_1515());
        // GameEnd itself already counts as over, while EndTime is still allowed. The Refresh below
        // then shows the closing once before the ticks fall silent.
        if (_limitGameData is { } hours && (Now >= hours.GameEnd || Now > hours.EndTime))
            _isOverTime = true;
        Refresh();
    }

    void OnBossData(PlayerMessage.GetBossGameDataResp_1515 answer)
    {
        (_leftTimes, _hasBuyTime) = (answer.LeftTimes, answer.BuyTimes);
        // Must run before _curBlood is overwritten. IsKnown keeps the first answer from passing
        // for a hit, and |= keeps an earlier mark until the board is asked for again.
        _board.IsOld |= IsKnown && _curBlood != answer.CurMoney;
        // Only a fall from a known, positive life counts. Opening the page after his defeat goes
        // from -1 to 0 and plays no fanfare.
        var isEnd = _curBlood > 0 && answer.CurMoney <= 0;
        // Never stored below zero, since that would read as unknown again.
        _curBlood = Math.Max(0, answer.CurMoney);
        // Switched on while the bar is drawn; the Refresh below hides it again if he isn't here or
        // has no life left.
        SetActive(SceneObject, "Panel/Slider", true);
        Blood.Show(_curBlood, Rules.bossInitMoney);
        SetText("Panel/Slider/Percent", LifeBar.PercentOf(_curBlood, Rules.bossInitMoney));
        Refresh();
        if (isEnd)
            Globle.AudioManager.PlaySound("MusicEx_Win");
    }

    void Refresh()
    {
        // IsHere comes first and proves that the hours exist, which the access after it needs.
        var hasBegun = IsHere && Now >= _limitGameData!.GameStar;
        SetActive(SceneObject, "Panel/Defeat", IsBeaten);
        SetActive(SceneObject, "Panel/OverTime", _isOverTime && !IsBeaten);
        SetActive(SceneObject, "Panel/Mask", !IsBeaten);
        SetActive(SceneObject, "Panel/Slider", IsHere && _curBlood > 0);
        SetActive(SceneObject, "Panel/Limit", IsHere && !IsBeaten);
        if (IsHere && !IsBeaten)
        {
            // Counts down to GameEnd once the game has begun, before that to GameStar. The floor
            // of 0 covers the moment between the end and the next tick.
            SetText("Panel/Limit/Value", TimeInWords(TimeSpan.FromMilliseconds(
                Math.Max(0, (hasBegun ? _limitGameData!.GameEnd : _limitGameData!.GameStar) - Now))));
        }

        SetActive(SceneObject, "Panel/Say", PlayerManager.GameHours != null);
        // The first match wins, and defeat stands first because an evening can be both won and
        // over.
        SetText("Panel/Say/Text", IsBeaten ? "那餅老茶，開了罷。"
            : _isOverTime ? "今晚的茶，喝到這裏。"
            : _limitGameData == null ? NextEveningInWords
            : hasBegun ? "茶未涼，坐。"
            : "水還沒滾，等一等。");

        var isOver = IsBeaten || _isOverTime;
        // When the evening is over he speaks below the sign that hangs there.
        SceneObject.Find<RectTransform>("Panel/Say")!.AnchoredPosition = isOver ? new(173, 70) : new(136, 136);

        var sellsTries = IsKnown && hasBegun && !IsBeaten;
        SceneObject.Find<Text>("Panel/CountDes")!.Alignment = sellsTries ? Alignment.MiddleLeft : Alignment.MiddleCenter;
        SetText("Panel/CountDes", isOver ? "活動結束" : IsKnown ? $"{Tool.GetFont("挑戰次數：")}{_leftTimes}" : "");
        var price = PriceOfTry;
        SetActive(SceneObject, "Panel/Price", sellsTries && price != null);
        SetText("Panel/Price/Value", $"{price}");
        SetActive(SceneObject, "Panel/Add", sellsTries);

        // A ticket replaces a missing try. This only sets the look of the button; OnClickChallenge
        // checks again and names the reason.
        var canChallenge = hasBegun && !isOver && _curBlood > 0 && (_leftTimes > 0 || Tickets > 0);
        SceneObject.SetOpen("Panel/Challenge", canChallenge);
    }

    /// <summary>
    /// DayOfWeek counts from Sunday as 0, which is why the characters start with 日; a Friday is 5
    /// and gives 星期五.
    /// </summary>
    string NextEveningInWords =>
        _nextEvening == 0 ? "改天再來喝茶。" : $"星期{"日一二三四五六"[(int)Tool.GetDate(_nextEvening).DayOfWeek]}晚上，我在。";

    /// <summary>
    /// Shows the two largest units and drops the rest: 26 hours read 1天2小時, 90 seconds 1分鐘30秒.
    /// </summary>
    static string TimeInWords(TimeSpan time) =>
        time.TotalDays >= 1 ? TextLanguage.Choose($"{time.Days}天{time.Hours}小时", $"{time.Days}天{time.Hours}小時")
        : time.TotalHours >= 1 ? TextLanguage.Choose($"{time.Hours}小时{time.Minutes}分钟", $"{time.Hours}小時{time.Minutes}分鐘")
        : TextLanguage.Choose($"{time.Minutes}分钟{time.Seconds}秒", $"{time.Minutes}分鐘{time.Seconds}秒");

    void ShowTickets() => SetText("Panel/Item/Value", $"{Tool.GetFont("挑戰券：")}{Tickets}");

    /// <summary>A hit shakes the mask, once.</summary>
    void Shake()
    {
        const float Step = .05f, Way = 6;
        var mask = SceneObject.Find<RectTransform>("Panel/Mask/Picture")!;
        // Three moves in a row: 6 to the right, across to 6 on the left, and home to zero, .15
        // seconds together.
        mask.AnchoredMoveTo(new(Way, 0), Step).Then(mask.AnchoredMoveTo(new(-Way, 0), Step)).Then(mask.AnchoredMoveTo(default, Step));
    }

    // ---- Tries

    /// <summary>Jewels for another try; none when all are sold for this evening.</summary>
    int? PriceOfTry => NumberList.Read(Rules.bossBuyTimesItem).Skip(_hasBuyTime).Select(price => (int?)price).FirstOrDefault();

    void OnBuyTimeClick()
    {
        if (_isOverTime || IsDefeated)
            return;
        // No price is left when as many tries were bought as the list has entries. The nullable
        // cast there makes the end of the list null instead of a price of 0.
        if (PriceOfTry is not { } price)
        {
            PWTool.ShowMinTips("今晚不能再買挑戰次數了。", canRepeat: true);
        }
        else if (Purse.Owned(ItemType.DATA_JSON_TYPE_JEWEL) < price)
        {
            PWTool.ShowMinTips("鑽石不足", canRepeat: true);
        }
        else
        {
            var request = new PlayerMessage.BossGameBuyTimesReq_1516 { Times = 1 };
            Pending.Send<PlayerMessage.BossGameBuyTimesResp_1516>(request, SceneObject.Find<Button>("Panel/Add"));
        }
    }

    void OnClickChallenge()
    {
        if (!IsKnown)
            return;
        // && binds before ||, so missing hours count as over only if there is no message. Past
        // this check an empty _message proves that _limitGameData is set, which the GameStar
        // comparison below relies on.
        var isOver = _isOverTime || _limitGameData == null && _message == "";
        var reason = IsBeaten ? "Boss已被擊敗"
            : isOver ? "活動結束"
            : _message != "" ? _message
            : _limitGameData!.GameStar > Now ? "活動暫未開始"
            : _leftTimes < 1 && Tickets < 1 ? "剩餘挑戰次數與挑戰券不足"
            : "";
        if (reason == "")
            Fight();
        else
            PWTool.ShowTips(reason);
    }

    /// <summary>His stage stays below the search, for whoever gives up or loses the line.</summary>
    void Fight()
    {
        // The watch is set before the search begins, so that its first notice finds the button
        // already waiting.
        Pending.Watch<GameEngineMessage.WaitingMatchNotifyResp_100007>(SceneObject.Find<Button>("Panel/Challenge"));
        FastGame.Begin(PlayType.BossFight);
    }

    // ---- Who has hurt him

    void ShowBoard(MainPage.RankingData? board)
    {
        // The answer may come after the window has closed. Without a board the rows stay as they
        // were.
        if (board == null || !this.IsAlive())
            return;
        SceneObject.Find<UIScrollControl>("Panel/Rank/List")!.Open(board.MsgRankingEntry.Count, (index, row) =>
        {
            var (entry, place) = (board.MsgRankingEntry[index], (RectTransform)row.Transform);
            // Rows follow the state of the board: 520 - 24 = 496 wide when drawn out, 235 - 24 =
            // 211 when pushed back. Prizes are filled in only when drawn out.
            place.SizeDelta = place.SizeDelta with { X = (_isShowRank ? BoardOpen : BoardClosed) - RowMargin };
            PlayerRow.ShowPlace(row, index + 1);
            row.SetPlainText("Name", entry.PlayerName);
            row.SetText("Value", Tool.NumberToUint(entry.Var));
            RewardRow.Show(row.Find("Award")!, _isShowRank ? BoardKit.PrizeOf(Board, index + 1) : []);
        }, isInit: false);
    }

    /// <summary>Draws the board out, so that one sees the prizes, or pushes it back.</summary>
    void OnRankingBtnClick()
    {
        // A press during the slide is dropped, so width and _isShowRank can't drift apart.
        if (_isTweening)
            return;
        (_isTweening, _isShowRank) = (true, !_isShowRank);
        SetActive(SceneObject, "Panel/Rank/RankBtn/Show", !_isShowRank);
        SetActive(SceneObject, "Panel/Rank/RankBtn/UnShow", _isShowRank);
        var rank = SceneObject.Find<RectTransform>("Panel/Rank")!;
        // When closing, the rows are narrowed and lose their prizes before the board shrinks over
        // them. When opening, they wait for the end of the slide, when there is room.
        if (!_isShowRank)
            Redraw();
        rank.SizeTo(rank.SizeDelta with { X = _isShowRank ? BoardOpen : BoardClosed }, SlideTime).Eased(Easing.InOutExpo).OnEnd(() =>
        {
            _isTweening = false;
            Redraw();
        });

        void Redraw()
        {
            // Draws from the board that is already stored and asks the server for nothing.
            if (RankingManager.m_RankingDataDic.TryGetValue(Board, out var board))
                ShowBoard(board);
        }
    }

    // ---- What a game brings

    void OpenBoxPanel()
    {
        SetActive(SceneObject, "Panel/BoxPanel", true);
        // Some tables write the numbers as texts.
        var boxes = System.Text.Json.JsonSerializer.Deserialize<long[][]>(
            Rules.bossChallengeAward, System.Text.Json.JsonSerializerOptions.Web)!;
        // A box is one array: from, to, then the ids of its items, which are shown with a count of
        // 1.
        Rows.Fill(SceneObject.Find("Panel/BoxPanel/Gifts")!, boxes.Index(), (box, cell) =>
        {
            // Places 0 to 4 give chests 1, 2, 3, 5 and 5: the fourth box skips a picture, and
            // Math.Min holds later ones at 5.
            cell.SetImage("Chest", $"chests/chest-{Math.Min(5, box.Index switch { 3 => 5, var place => place + 1 })}");
            cell.SetText("Desc", $"{box.Item[0]}-{box.Item[1]}");
            // The hint is found only if both ends of the range match a key exactly; otherwise the
            // line stays empty.
            cell.SetText("Hint", boxHints.GetValueOrDefault((box.Item[0], box.Item[1]), ""));
            RewardRow.Show(cell.Find("Award")!,
                box.Item.Skip(2).Select(item => ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_ITEM, (int)item, 1, 0, 0)));
        });
    }
}
