using System.Collections;

namespace Game.Hall;

/// <summary>
/// Shows a newcomer round: lets them choose a first game, and afterwards leads from one window to the next. A bun speaks, a
/// hand points. Each step that is over is noted, so that the tour goes on there the next time; it can be left at any moment.
/// </summary>
public sealed class ViewPlayerGuide : IL_UIBase
{
    const int Over = 7, Yes = 1, No = 2;
    const float TimeOfLetter = .1f, Patience = 3;

    /// <summary>For so many seconds a step waits for what the bun speaks of: not every server answers in turn.</summary>
    const float Moment = 1;

    const string StartGame = $"{GuideStep.Lobby}/PlayRightSide/SelectPlay/StartGame";
    const string Choice = "1_1_SingleMatch_Classical", QuickChoice = "4_1_1v1";

    static readonly Dictionary<int, string> guideContent = new()
    {
        [1] = "歡迎來到《銀杏牌局》，這裏有最解悶的撲克、最刺激的牌局以及最強大的同伴。",
        [2] = "新朋友可享7日狂歡嘉年華！快領取新人專屬福利吧~",
        [3] = "叮~你有一封未讀來信，似乎......內含驚喜小禮物！快去看看是誰送來的問候吧！",
        [4] = "你的同伴{0}正在召喚你，你已積累充足的角色碎片。快去合成碎片，升級更強大的同伴吧~！",
        [5] = "一台神奇扭蛋機，據說可從中扭出各種技能卡，每日擁有一次免費.....",
        [6] = "咦？恭喜你通過技能扭蛋機扭出一張特別的技能卡，快去為你的同伴佩戴技能，從而獲得牌局技能加持吧！",
        [8] = "注意~寵物系統已解鎖，每日都有一次免費召喚寵物的機會，還可消耗鑽石換取更多召喚寵物次數，萌寵當道，快去召喚屬於你的專屬愛寵，帶牠一同出戰吧！",
        [10] = "高手過招，速戰速決！感受針尖對麥芒的極致抗衡！",
        [11] = "經典模式，危機四伏，盡享橫掃四方的快意牌局！",
        [12] = "現在請您選擇最感興趣的遊戲模式，開啟首次挑戰吧！",
        [13] = "想在牌局中贏得更暢快嗎~？快去召喚同伴助你一臂之力吧！",
        [14] = "吱呀~召喚門已開，你每日有一次免費召喚同伴的機會，所召喚的同伴碎片數並不相同。",
        [15] = "恭喜你，第一張名帖打開了！每天來看看，同伴會陸續入座，與你征戰牌局！",
    };

    Action? afterwards;
    string words = "";
    float letters, waited;
    int stage;
    bool isReady, hasFirstGame, isOnPage, isAstray;
    GuideWay? way;

    public static bool IsOpen { get; private set; }

    /// <summary>Nothing else may speak to the player at the same time.</summary>
    static bool IsQuiet => !FightNotify.isInGame && !ViewLvUpgrade.IsDue && ScreenManager.Instance.FindMenu<ViewLvUpgrade>() == null;

    static bool HasPlayed => LocalPlayerData.player?.SumJuNum > 0;

    static Preferences Kept => Preferences.Player;
    static string Stage => $"教学阶段_{LocalPlayerData.id}";
    static string State => $"玩家状态_{LocalPlayerData.id}";
    static string Found => $"牌局_{LocalPlayerData.id}";
    static string Left => $"Out_{LocalPlayerData.id}";

    /// <summary>Whether the player is new and hasn't seen everything.</summary>
    public static bool IsDue => Kept.GetText(State) == "新号" && Kept.GetInt(Stage) < Over;

    /// <summary>Keeps the tour for a player who has just made a figure.</summary>
    public static void Expect()
    {
        Kept.Set(Stage, 0);
        Kept.Set(State, "新号");
    }

    /// <summary>A table is found.</summary>
    public static void NoteGame() => Kept.Set(Found, Yes);

    /// <summary>The player has left the table after a game.</summary>
    public static void NoteWayOut() => Kept.Set(Left, Yes);

    /// <summary>Begins or goes on where the player has left off.</summary>
    public static void Offer()
    {
        if (IsDue)
            ScreenManager.Instance.CreateMenu(UIPath.UI_PlayerGuide);
    }

    /// <summary>Ends the tour for good.</summary>
    public void SkipPlayGuide()
    {
        if (FightNotify.matchStatus == MatchStatus.Matching)
            ScreenManager.Instance.FindMenu<ViewGameMatch>()?.OnClickQuitRoom();
        End();
    }

    protected override void Created()
    {
        base.Created();
        IsOpen = true;
        RegistButtonAction("Skip", SkipPlayGuide);
        RegistButtonAction("SkipOnPage", SkipPlayGuide);
        RegistButtonAction("Continue", GuideContinue);
        foreach (var mode in (string[])[QuickChoice, Choice])
        {
            SetText($"Hint/{mode}/Stake", GameModel.Parse(mode).Stake);
            RegistButtonAction($"Hint/{mode}", () => GameMatch(mode));
        }
        Hide("Talk", "Mask", "Continue", "Hint", "Pointer", "SkipOnPage");
        Button.Pressed += OnPressed;
        AtEnd(() => Button.Pressed -= OnPressed);
        AwaitAnswer();
    }

    protected override void Started()
    {
        stage = Kept.GetInt(Stage);
        // The first game has been played and left, be it with the whole program: on with the house.
        if (stage == 0 && (HasPlayed || Kept.GetInt(Found, No) == Yes && Kept.GetInt(Left, No) == Yes))
            hasFirstGame = true;
        Kept.Set(Left, No);
        if (stage == 0 && !hasFirstGame)
            BeginChoice();
    }

    protected override void Destroyed() => IsOpen = false;

    protected override void EachFrame()
    {
        ScreenManager.Instance.SetLayout(SceneObject, IsQuiet);
        if (!IsQuiet)
            return;

        // The first game has ended without the player, who stayed here.
        if (stage == 0 && !hasFirstGame && isReady && HasPlayed)
        {
            Hide("Hint");
            hasFirstGame = true;
            Automatic();
        }

        if (letters < words.Length)
        {
            letters += Scene.Current.Time.Delta / TimeOfLetter;
            SetPlainText("Talk/guideText", words[..Math.Min(words.Length, (int)letters)]);
        }

        if (SceneObject.Find("Talk")!.IsActive)
            return;
        if (way != null)
            Lead(way);
        else if (stage == 0 && !hasFirstGame)
            OfferAgain();
    }

    void OnPressed(Button button) => way?.Note(button);

    void OnEverythingKnown()
    {
        if ((stage > 0 || hasFirstGame) && !isReady)
            Automatic();
        isReady = true;
    }

    /// <summary>
    /// The lobby asks for this after all that a player has: then it is known what the bun can speak of. A server that doesn't
    /// answer has told by the end of the wait what it will tell; after a lost line the lobby asks for everything anew.
    /// </summary>
    void AwaitAnswer() => Pending.Watch<PlayerMessage.GetLimitGameResp_1514>().EvenIfLate().Ended += end =>
    {
        if (IsDestroyed)
            return;
        if (end is PendingEnd.Answer or PendingEnd.Timeout)
            OnEverythingKnown();
        else
            AwaitAnswer();
    };

    GuideStep Step => stage == 0 ? GuideStep.FirstGift : GuideStep.All[stage - 1];

    void Keep(int next) => Kept.Set(Stage, stage = next);

    /// <summary>A press on the words completes them; the next one goes on.</summary>
    void GuideContinue()
    {
        if (letters < words.Length)
            letters = words.Length - 1e-3f;
        else
            afterwards?.Invoke();
    }

    /// <summary>
    /// Enters the step that is due.
    /// One that has nothing to show is left out, after a moment: not every server answers in turn.
    /// </summary>
    void Automatic()
    {
        if (stage >= Over)
            End();
        else if (Step.IsPossible)
            Enter(Step);
        else
            StartILRoutine(AwaitStep());
    }

    IEnumerator AwaitStep()
    {
        Listen();
        var end = Scene.Current.Time.Now + Moment;
        yield return Wait.Until(() => Step.IsPossible || Scene.Current.Time.Now > end);
        while (stage < Over && !Step.IsPossible)
            Keep(stage + 1);
        Automatic();
    }

    void Enter(GuideStep step)
    {
        // Whoever leaves the game on the way back needn't go there again.
        way = new(step, onDeed: () => Kept.Set(Stage, stage + 1), onArrival: () => Say(step.Arrival, Listen));
        Say(step.Text, Listen);
    }

    /// <summary>The words are over, the pointer goes on.</summary>
    void Listen() => Hide("Talk", "Mask", "Continue");

    void Lead(GuideWay way)
    {
        if (way.IsOver)
        {
            FinishStep();
            return;
        }

        way.Follow();
        SetActive(SceneObject, "Pointer", way.Target != null);
        if (way.Target is { RectTransform: var place })
            SceneObject.Find("Pointer")!.Transform.Position = place.ToWorld(new(place.Rect.Center, 0));

        // Menus and small windows leave in view what was there, and the button where it was.
        // Of all pages only the search for a partner and the dressing room cover nothing.
        var window = HitSceenEffect.FindWindow();
        if (window is IL_UIBase { NeedEffectBG: true } and not IL_UIWindow or ViewInvitePlayer or ViewFabriMenu)
        {
            isOnPage = window is not ViewMainInterface;
            isAstray = !way.LeadsThrough((Component)window);
        }

        SetActive(SceneObject, "Skip", !isOnPage);
        // Other pages have a longer title there, or controls of their own.
        // One press leads from them to the lobby. Over a case that opens a press belongs to the case.
        SetActive(SceneObject, "SkipOnPage",
            isOnPage && !isAstray && ScreenManager.Instance.FindMenu<ViewSummon>() is not { IsAside: true });
    }

    /// <summary>Each step begins in the lobby, whichever way the player has gone.</summary>
    void FinishStep()
    {
        way = null;
        ScreenManager.Instance.CloseAbove(ScreenManager.Instance.FindMenu<ViewMainInterface>());
        // Where the deed still waits there is nothing to praise.
        var praise = Step.IsPossible ? 0 : Step.Praise;
        Keep(stage + 1);
        if (praise == 0)
            AwaitEverything();
        else
            Say(praise, Automatic);
    }

    /// <summary>
    /// What the step has brought may still be under way, and the next one need it.
    /// The server answers in turn: this comes after all.
    /// </summary>
    void AwaitEverything()
    {
        Hide("Pointer", "SkipOnPage");
        SetActive(SceneObject, "Skip", true);
        isReady = false;
        AwaitAnswer();
        PlayerManager.GetGameLimitState();
    }

    // ---- The first game

    void BeginChoice()
    {
        SetActive(SceneObject, "Hint", true);
        Hide($"Hint/{QuickChoice}", $"Hint/{Choice}", "Hint/HintHand");
        Say(1, () => Offer(10, QuickChoice, () => Offer(11, Choice, AskForChoice)));

        void Offer(int text, string mode, Action next)
        {
            SetActive(SceneObject, $"Hint/{mode}", true);
            Say(text, next);
        }
    }

    void AskForChoice()
    {
        Say(12, null);
        Hide("Continue");
        foreach (var part in (string[])["Hint", $"Hint/{QuickChoice}", $"Hint/{Choice}", "Hint/HintHand"])
            SetActive(SceneObject, part, true);
    }

    void GameMatch(string mode)
    {
        Kept.Set(Found, No);
        Hide("Talk", "Mask", "Continue", "Hint");
        Scene.Current.Find(GuideStep.Lobby)?.GetComponent<ViewMainInterface>()?.GuideGameMatch(mode);
    }

    /// <summary>The search has led to no game: the player has given it up, or the line was cut.</summary>
    void OfferAgain()
    {
        waited = FightNotify.matchStatus == MatchStatus.None && GuideWay.FindButton(StartGame) != null
            ? waited + Scene.Current.Time.Delta
            : 0;
        if (waited > Patience)
            AskForChoice();
    }

    // ---- Words

    /// <param name="next">What a press on the complete words does.</param>
    void Say(int text, Action? next)
    {
        afterwards = next;
        words = Tool.GetFont(guideContent[text]).Replace("{0}", GuideStep.FindCompanion()?.name);
        letters = 0;
        foreach (var part in (string[])["Talk", "Mask", "Continue", "Skip"])
            SetActive(SceneObject, part, true);
        Hide("Pointer", "SkipOnPage");
    }

    void Hide(params ReadOnlySpan<string> parts)
    {
        foreach (var part in parts)
            SetActive(SceneObject, part, false);
    }

    void End()
    {
        Kept.Set(Stage, Over);
        Kept.Set(State, "老号");
        Kept.Save();
        Close();
    }
}
