using Game.Fight;

namespace Game.Hall;

/// <summary>
/// Shows a newcomer round: lets them choose a first game, and afterwards leads from one window to the next. A bun speaks, a
/// hand points. Each step that is over is noted, so that the tour goes on there the next time; it can be left at any moment.
/// </summary>
public sealed class ViewPlayerGuide : IL_UIBase
{
    const string Stage = "教学阶段", State = "玩家状态", Found = "牌局", Left = "Out";
    const int Over = 7, Yes = 1, No = 2;
    const float TimeOfLetter = .1f, Patience = 20;
    const string Choice = "1_1_SingleMatch_Classical", QuickChoice = "4_1_1v1";

    static readonly Dictionary<int, string> guideContent = new()
    {
        [1] = "歡迎來到《銀杏牌局》，這裡有最解悶的撲克、最刺激的牌局以及最強大的同伴。",
        [3] = "叮~你有一封未讀來信，似乎......內含驚喜小禮物！快去看看是誰送來的問候吧！",
        [4] = "你的英靈-{0}正在召喚你，你已為他積累充足的角色碎片。快去合成碎片，升級更強大的同伴吧~！",
        [5] = "一台神奇扭蛋機，據說可從中扭出各種技能卡，每日擁有一次免費.....",
        [6] = "咦？恭喜你通過技能扭蛋機扭出一張特別的技能卡，快去為你的同伴佩戴技能，從而獲得牌局技能加持吧！",
        [8] = "注意~寵物系統已解鎖，每日都有一次免費召喚寵物的機會，還可消耗鑽石換取更多召喚寵物次數，萌寵當道，快去召喚屬於你的專屬愛寵，帶它一同出戰吧！",
        [10] = "高手過招，速戰速決！感受針尖對麥芒的極致抗衡！",
        [11] = "經典模式，危機四伏，盡享橫掃四方的快意牌局！",
        [12] = "現在請您選擇最感興趣的遊戲模式，開啟首次挑戰吧！",
        [13] = "想在牌局中贏得更暢快嗎~？快去召喚英靈猛將助你一臂之力吧！",
    };

    readonly Queue<Action> beats = new();
    string words = "";
    float letters, waited;
    string? aim;
    Button? aimed;

    /// <summary>What the pointer shows.</summary>
    public SceneObject? Target => aimed.IsAlive() ? aimed.SceneObject : null;

    static Preferences Kept => Preferences.Player;

    /// <summary>Begins or goes on, if the player is new and hasn't seen everything.</summary>
    public static void Offer()
    {
        if (Kept.GetText(State) == "新号" && Kept.GetInt(Stage) < Over)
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
        RegistButtonAction("Skip", SkipPlayGuide);
        RegistButtonAction("Continue", GuideContinue);
        foreach (var mode in (string[])[QuickChoice, Choice])
            RegistButtonAction($"Hint/{mode}", () => GameMatch(mode));
        Hide("Talk", "Mask", "Continue", "Hint", "Pointer");
    }

    protected override void Started()
    {
        // The first game has been played and left, be it with the whole program: on with the house.
        if (Kept.GetInt(Stage) == 0 && Kept.GetInt(Found, No) == Yes && (Kept.GetInt(Left, No) == Yes || LocalPlayerData.player?.SumJuNum > 0))
            Kept.Set(Stage, 1);
        Kept.Set(Left, No);
        Automatic();
    }

    protected override void Destroyed() => LetGo();

    protected override void EachFrame()
    {
        if (letters < words.Length)
        {
            letters += Scene.Current.Time.Delta / TimeOfLetter;
            SetPlainText("Talk/guideText", words[..Math.Min(words.Length, (int)letters)]);
        }
        if (aim != null)
            Aim(aim);
    }

    /// <summary>A press on the words completes them; the next one goes on.</summary>
    void GuideContinue()
    {
        if (letters < words.Length)
            letters = words.Length - 1e-3f;
        else
            Next();
    }

    void Next()
    {
        LetGo();
        if (beats.TryDequeue(out var beat))
            beat();
        else
            FinishStep();
    }

    /// <summary>Enters the step that is due. One whose window is still to come is left out.</summary>
    void Automatic()
    {
        var stage = Kept.GetInt(Stage);
        if (stage == 0)
        {
            BeginChoice();
            return;
        }
        while (stage < Over && !IsPossible(GuideStep.All[stage - 1]))
            stage++;
        Kept.Set(Stage, stage);
        if (stage >= Over)
        {
            End();
            return;
        }
        var step = GuideStep.All[stage - 1];
        foreach (var control in step.Controls)
            beats.Enqueue(() => PointAt(control));
        Say(step.Text);
    }

    /// <summary>Each step begins in the lobby, also after one whose way back was never taken.</summary>
    void FinishStep()
    {
        ScreenManager.Instance.CloseAbove(ScreenManager.Instance.FindMenu<ViewMainInterface>());
        Hide("Talk", "Mask", "Continue", "Pointer");
        Kept.Set(Stage, Kept.GetInt(Stage) + 1);
        Automatic();
    }

    static bool IsPossible(GuideStep step) =>
        ArchiveTable.Find<Template>(step.Window) != null && (!guideContent[step.Text].Contains("{0}") || FindCompanion() != null);

    /// <summary>A companion whom the player can put together from the fragments in the bag.</summary>
    static Data.RoleData? FindCompanion() => DataManager.Instance.RoleTable.Values.FirstOrDefault(role => RoleManager.GetRole(role.id) == null
        && DataManager.Instance.RoleStarTable[1, role.quality] is { } star && ItemManager.GetItemNumber(role.suiPianItemId) >= star.upStarNum);

    // ---- The first game

    void BeginChoice()
    {
        SetActive(SceneObject, "Hint", true);
        Hide($"Hint/{QuickChoice}", $"Hint/{Choice}", "Hint/HintHand");
        beats.Enqueue(() => Offer(10, QuickChoice));
        beats.Enqueue(() => Offer(11, Choice));
        beats.Enqueue(() =>
        {
            Say(12);
            Hide("Continue");
            SetActive(SceneObject, "Hint/HintHand", true);
        });
        Say(1);

        void Offer(int text, string mode)
        {
            SetActive(SceneObject, $"Hint/{mode}", true);
            Say(text);
        }
    }

    /// <summary>The choice is kept for later: the first game is the one that explains itself.</summary>
    void GameMatch(string mode)
    {
        Kept.Set(Found, No);
        Hide("Talk", "Mask", "Continue", "Hint");
        Scene.Current.Find("UIMainInterface(Clone)")?.GetComponent<ViewMainInterface>()?.GuideGameMatch(mode);
    }

    // ---- Words and pointer

    void Say(int text)
    {
        (words, letters) = (Tool.GetFont(guideContent[text]).Replace("{0}", FindCompanion()?.name), 0);
        foreach (var part in (string[])["Talk", "Mask", "Continue"])
            SetActive(SceneObject, part, true);
        Hide("Pointer");
    }

    void PointAt(string control)
    {
        Hide("Talk", "Mask", "Continue");
        if (control.StartsWith(GuideStep.Terrace, StringComparison.Ordinal))
        {
            ScreenManager.Instance.CreateMenu<ViewSummon>(UIPath.UI_Summon)?.LableClick(Enum.Parse<ViewSummon.SummonType>(control[GuideStep.Terrace.Length..]));
            Next();
            return;
        }
        (aim, waited) = (control, 0);
    }

    /// <summary>Follows the control wherever it is, and goes on when the player has pressed it. What never comes ends the step.</summary>
    void Aim(string path)
    {
        var button = FindButton(path);
        SetActive(SceneObject, "Pointer", button != null);
        waited = button == null ? waited + Scene.Current.Time.Delta : 0;
        if (waited > Patience)
        {
            beats.Clear();
            Next();
            return;
        }
        if (button == null)
            return;
        SceneObject.Find("Pointer")!.Transform.Position = button.RectTransform.ToWorld(new(button.RectTransform.Rect.Center, 0));
        if (button == aimed)
            return;
        aimed?.OnClick.Remove(Next);
        aimed = button;
        button.OnClick.Add(Next);
    }

    static Button? FindButton(string path)
    {
        var isFirstBelow = path.EndsWith("/*", StringComparison.Ordinal);
        var found = Scene.Current.Find(isFirstBelow ? path[..^2] : path);
        var button = isFirstBelow ? found?.GetComponentsBelow<Button>().Find(button => button.IsUsable) : found?.GetComponent<Button>();
        return button is { IsUsable: true, SceneObject.IsShown: true } && IsFree(button) ? button : null;
    }

    /// <summary>Nothing may lie on a control that the pointer shows.</summary>
    static bool IsFree(Button button)
    {
        var middle = Scene.Current.Screen.FromWorld(button.RectTransform.ToWorld(new(button.RectTransform.Rect.Center, 0)));
        return Scene.Current.Input.HitTest(middle)?.Transform.IsBelow(button.Transform) == true;
    }

    void LetGo()
    {
        if (aimed.IsAlive())
            aimed.OnClick.Remove(Next);
        (aim, aimed) = (null, null);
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
        Close();
    }
}
