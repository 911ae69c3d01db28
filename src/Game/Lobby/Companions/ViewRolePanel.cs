/*
 * Shows one companion from a list and lets the player use them, put them together or raise their
 * stars. The redraws nest: ShowRole swaps the figure and its links and calls RefreshData, which
 * sets the use button and the skills and calls RefreshRoleInfo for name, stars, fragments, next
 * step and trial clock. The buttons that spend or switch only send requests; the page follows when
 * the managers' events come in and redraw it. Nearly all of it reads Role, so m_CurSelectIndex
 * must point into the list first: SetRoleData may choose it, and Started mends a missing choice.
 */
using Game.Data;
using Newtonsoft.Json.Linq;

namespace Game.Hall;

/// <summary>A companion by themselves: who they are, what they can do, and what the next star takes. Arrows lead to the others.</summary>
public sealed class ViewRolePanel : PopWindowBase
{
    const string Info = "Panel/Left/RoleInfoPanel", Figure = "Panel/RolePanel", Apply = $"{Info}/Apply";
    const float TimeToPraise = .5f, ClockTime = .5f;

    /// <summary>How a companion is met: in the guest books, or at events only.</summary>
    const int BySummon = 2, ByEvent = 3;

    /// <summary>
    /// Copied once per window, so an index keeps meaning the same companion while the arrows walk
    /// the list.
    /// </summary>
    readonly List<RoleData> m_RoleData = [.. RoleKit.Everybody];

    /// <summary>The stars as this window has last shown them; a higher one is praised.</summary>
    readonly Dictionary<int, int> m_RoleStarLv = [];

    RoleSkills skills = null!;
    /// <summary>
    /// Below zero means that nobody is chosen. FindIndex gives the same -1 for an id that isn't in
    /// the list, so Started treats both cases alike.
    /// </summary>
    int m_CurSelectIndex = -1;

    /// <summary>A new star is still to be praised. A press before that isn't meant for the next one, which costs more.</summary>
    bool isPraiseDue;

    RoleData Role => m_RoleData[m_CurSelectIndex];

    /// <summary>Here for good; on trial, somebody is usable but doesn't belong to the player.</summary>
    bool IsOwned => RoleManager.IsHasRoleLongTime(Role.id);

    /// <summary>
    /// Decides between 使用 and 獲取 on the figure's button. Stars depend on IsOwned instead, so a
    /// companion on trial can be used but not raised.
    /// </summary>
    bool IsUsable => RoleManager.IsRoleValid(Role.id);

    /// <summary>Chooses whom the window shows, before it starts.</summary>
    public void SetRoleData(int roleId, string roleName) => m_CurSelectIndex = m_RoleData.FindIndex(role => role.id == roleId);

    protected override void Created()
    {
        base.Created();
        skills = new(SceneObject.Find("Panel/Right/RoleSkillPanel")!, RegistButtonAction);
        RoleManager.Listen(this, OnRoleEvent);
        // The event is static and would hold on to this window, so the handler is paired with its
        // removal in AtEnd.
        RoleTrials.OnRolePast += OnRolePast;
        AtEnd(() => RoleTrials.OnRolePast -= OnRolePast);
        SkillCardManager.Listen(this, OnSkillCardEvent);
        ItemManager.Listen(this, OnItemEvent);
        // Any change to the player redraws the next step alone, not the whole page; the kind of
        // event isn't looked at.
        PlayerManager.Listen(this, (_, _) => ShowNextStep(RoleKit.StarOf(Role.id)));

        RegistButtonAction("TopRight/Email", () => ScreenManager.Instance.CreateMenu(UIPath.UI_EmailSystem));
        RegistButtonAction("TopRight/Setting", () => ScreenManager.Instance.CreateMenu(UIPath.UI_Setting));
        RegistButtonAction($"{Figure}/FuncBtn", OnClickFuncBtn);
        RegistButtonAction($"{Figure}/Arrows_Left", () => OnClickArrowBtn(-1));
        RegistButtonAction($"{Figure}/Arrows_Right", () => OnClickArrowBtn(1));
        // The static id is set before the menu is created, so the new window finds it in place.
        // The emoji button below does the same.
        RegistButtonAction($"{Figure}/FastSay", () =>
        {
            ViewFastSayUnlock.roleId = Role.id;
            ScreenManager.Instance.CreateMenu(UIPath.UI_FastSayUnlock);
        });
        RegistButtonAction($"{Figure}/Emoji", () =>
        {
            ViewEmojiUnlock.roleId = Role.id;
            ScreenManager.Instance.CreateMenu(UIPath.UI_EmojiUnlock);
        });
        RegistButtonAction("WebPageBtn", () => UrlKit.OpenUrl(Role.webpage));
        // RefreshRoleInfo draws the clock at the start, so the first repeat can wait a full
        // ClockTime.
        ILInvokeRepeating(ShowTrial, ClockTime, ClockTime);
    }

    /// <summary>The page stands at once; it doesn't swing up like a small window.</summary>
    protected override void Started()
    {
        // Without a valid choice the window falls back to the companion in use, and if that one
        // isn't in the list either, to the first entry.
        if (m_CurSelectIndex < 0)
            SetRoleData(LocalPlayerData.player?.MsgRole?.Id ?? 0, "");
        m_CurSelectIndex = Math.Max(0, m_CurSelectIndex);
        ShowRole();
    }

    void OnItemEvent(DataEvent change, object? data)
    {
        if (change == DataEvent.OnUpdateItem)
            RefreshRoleInfo();
    }

    void OnSkillCardEvent(DataEvent change, object? data) => skills.Show(Role);

    /// <summary>
    /// A trial that ends for somebody else needs no redraw: ShowRole reads everything anew when the
    /// arrows bring them up.
    /// </summary>
    void OnRolePast(int roleId)
    {
        if (roleId == Role.id)
            RefreshData();
    }

    void OnRoleEvent(DataEvent change, object? data)
    {
        if (change == DataEvent.OnRoleComposition)
            RoleGroupManager.OnRoleCollGiftShowReq();
        // A star-up passes through both halves: the redraw, which leads to PraiseStar, and then
        // the rating question and the report below. The other events stop at the return.
        if (change is DataEvent.OnGetRolelist or DataEvent.OnRoleBuy or DataEvent.OnRoleUse
            or DataEvent.OnRoleComposition or DataEvent.OnAddRole or DataEvent.OnRoleStarUp)
        {
            RefreshData();
        }
        if (change != DataEvent.OnRoleStarUp)
            return;
        RatingSystem.Instance.CheckQuestionRating(QuestionRatingTriggerType.CK_ROLE_STAR, Role.id);
        SDKMessager.GameEvent(SDKEventType.HERO_STAR_UP, new JObject
        {
            ["HERO_STAR_UP_HERO_ID"] = Role.id,
            ["HERO_STAR_UP_HERO_NAME"] = Role.name,
            ["HERO_STAR_UP_LEVEL"] = RoleKit.StarOf(Role.id),
            ["HERO_STAR_UP_HERO_POINT"] = "",
        });
    }

    void OnClickArrowBtn(int way)
    {
        // Adding Count keeps the remainder from going negative. With five companions, left from 0
        // gives (0 - 1 + 5) % 5 = 4, and right from 4 gives (4 + 1 + 5) % 5 = 0.
        m_CurSelectIndex = (m_CurSelectIndex + way + m_RoleData.Count) % m_RoleData.Count;
        ShowRole();
    }

    // ---- What the page shows

    /// <summary>Brings another companion onto the stage.</summary>
    void ShowRole()
    {
        // The figure that the player created has its own node; for that companion the ordinary
        // Content stays hidden.
        var isOwnFigure = Role.id == LocalPlayerData.player?.CreateRoleId;
        SetActive(SceneObject, $"{Figure}/Role/Own", isOwnFigure);
        SetActive(SceneObject, $"{Figure}/Role/Content", !isOwnFigure);
        // SetFigure also reports whether it worked, and the text stands in when it returns false.
        SetActive(SceneObject, $"{Figure}/Role/Text", !SceneObject.SetFigure($"{Figure}/Role/Content", Role.id));
        SetActive(SceneObject, $"{Figure}/FastSay",
            DataManager.Instance.RoleHotLanguageTable.Values.Any(phrase => phrase.roleId == Role.id));
        SetActive(SceneObject, $"{Figure}/Emoji", DataManager.Instance.RoleEmojiTable.Values.Any(emoji => emoji.roleId == Role.id));
        SetActive(SceneObject, "WebPageBtn", Browser.IsWebPage(Role.webpage));
        RefreshData();
    }

    public void RefreshData()
    {
        var isInUse = LocalPlayerData.player?.MsgRole?.Id == Role.id;
        SetActive(SceneObject, $"{Figure}/RoleStatus", isInUse);
        // A usable companion hides the button only while in use. An unusable one shows it only for
        // the two ways of meeting that ShowWayToGet explains; with getWay 1, for example, there is
        // no button.
        SetActive(SceneObject, $"{Figure}/FuncBtn", IsUsable ? !isInUse : Role.getWay is BySummon or ByEvent);
        SetText($"{Figure}/FuncBtn/Text", IsUsable ? "使用" : "獲取");
        RefreshRoleInfo();
        skills.Show(Role);
    }

    void RefreshRoleInfo()
    {
        // The star is read once and handed on, so the row, the honour, the halo and the praise
        // agree within one redraw.
        var (panel, star) = (SceneObject.Find(Info)!, RoleKit.StarOf(Role.id));
        SetText(panel, "RoleInfo/Name", Role.name);
        RoleKit.ShowQuality(panel, "RoleInfo/Quality", Role.quality);
        RoleKit.ShowStars(panel, Role, star);
        SetPlainText(panel, "Honor/Value", Tool.GetFont("荣誉:") + RoleKit.HonourOf(Role.id, star).ToString());
        SetPlainText(panel, "RoleIntro/Viewport/Intro", Role.introduce);
        RoleKit.ShowFragments(panel, Role);
        ShowNextStep(star);
        ShowTrial();
        var haloPanel = SceneObject.Find("Panel/Left/RoleHaloPanel")!;
        // Without skills for this star the lookup uses id 0, and the halo panel is hidden when the
        // table has no such skill.
        var halo = DataManager.Instance.SkillTable.GetValueOrDefault(RoleKit.SkillsOf(Role.id, star)?.skillId2 ?? 0);
        haloPanel.IsActive = halo != null;
        if (halo != null)
        {
            RoleKit.ShowSkill(haloPanel, halo, Role.quality);
            SetPlainText(haloPanel, "Frame/Lv", $"Lv{star}");
        }
        PraiseStar(star);
    }

    /// <summary>The button puts a companion together, or raises the next star. It says what is missing when it is pressed.</summary>
    void ShowNextStep(int star)
    {
        // No next step means that the last star is reached: the button gives way to MaxLvValue,
        // and the rest, which needs the step's numbers, is skipped.
        var next = RoleKit.NextStep(Role);
        SetActive(SceneObject, $"{Info}/MaxLvValue", next == null);
        SetActive(SceneObject, Apply, next != null);
        if (next == null)
            return;
        // An owned companion with 2 stars reads 升级到3星. For one that isn't owned the price below is
        // hidden, as putting together is paid in fragments.
        SetText($"{Apply}/Tips", IsOwned ? string.Format(Tool.GetFont("升级到{0}星"), star + 1) : "合成");
        SetActive(SceneObject, $"{Apply}/Content", IsOwned);
        var standIn = RoleKit.StandInFor(Role);
        DrawButtons.ShowParts(SceneObject.Find($"{Apply}/Content")!,
            standIn is { } fragments ? [.. Purse.InGold(next.upMoney), fragments] : Purse.InGold(next.upMoney));
        // Only fragments, or something that stands in for them, open the button. Gold isn't looked
        // at here; OnClickStarUpBtn checks it on the press.
        SceneObject.SetOpen(Apply, RoleKit.FragmentsFor(Role) >= next.upStarNum || standIn != null);
        // A second press that is still meant for 合成 doesn't buy the first star.
        SceneObject.Find<Button>(Apply)!.Spends = IsOwned;
        // Chosen anew with each redraw, because the same button turns from putting together to
        // raising stars once the companion is owned.
        RegistButtonAction(SceneObject, Apply, IsOwned ? OnClickStarUpBtn : OnClickCompoundBtn);
    }

    void ShowTrial()
    {
        // A negative time means no trial, so the clock is hidden; zero is still shown.
        var left = RoleTrials.GetTime(Role.id);
        SetActive(SceneObject, $"{Info}/ValidTimeBG", left >= 0);
        if (left >= 0)
            SetPlainText($"{Info}/ValidTimeBG/Value", RoleKit.TrialText(left));
    }

    void PraiseStar(int star)
    {
        if (!IsOwned)
            return;
        // The first sight of a companion is only noted, so opening the page praises nobody. With 2
        // noted, a redraw at 3 praises once; the next redraw at 3 finds 3 noted and stays quiet.
        if (m_RoleStarLv.TryGetValue(Role.id, out var before) && before < star)
        {
            // Kept for the delayed call, since the arrows may have moved Role to somebody else
            // within that half second.
            var roleId = Role.id;
            var isTop = star >= RoleKit.TopStar(Role.quality);
            isPraiseDue = true;
            After(TimeToPraise, () =>
            {
                isPraiseDue = false;
                // Both menus can be opened as ViewRoleUpLv, because ViewRoleTopLv derives from it.
                // The id is set only after CreateMenu returns, so that window mustn't read it in
                // Created.
                ScreenManager.Instance.CreateMenu<ViewRoleUpLv>(isTop ? UIPath.UI_RoleTopLv : UIPath.UI_RoleUpLv)?.roleId = roleId;
            });
        }
        m_RoleStarLv[Role.id] = star;
    }

    // ---- What the player does

    /// <summary>Raises the companion by a star. Jewels make up for missing gold.</summary>
    public void OnClickStarUpBtn()
    {
        if (isPraiseDue)
            return;
        // The order matters: the step must exist before its numbers can be read, and fragments
        // come before gold, so a player who lacks both is led to the fragments first.
        if (!IsOwned)
        {
            PWTool.ShowTips("你尚未擁有該角色");
        }
        else if (RoleKit.NextStep(Role) is not { } next)
        {
            PWTool.ShowTips("該角色已到最高星級");
        }
        else if (RoleKit.FragmentsFor(Role) < next.upStarNum)
        {
            OfferFragments();
        }
        else if (!Purse.CanPay(next.upMoney))
        {
            PWTool.ShowTips("金幣不足");
        }
        else
        {
            var request = new PlayerMessage.RoleUpStarReq_1102 { RoleId = Role.id, IsCostJewel = Purse.TakesJewelsFor(next.upMoney) };
            // No star is drawn here. The page changes when OnRoleStarUp arrives and RefreshData
            // reads the new star.
            Pending.Send<PlayerMessage.RoleUpStarResp_1102>(request, SceneObject.Find<Button>(Apply));
            SDKMessager.ResourcesChange(false, false, "秘書升星",
                [ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_MONEY, -1, next.upMoney, 0, 0)]);
        }
    }

    void OnClickCompoundBtn()
    {
        if (RoleKit.NextStep(Role) is { } next && RoleKit.FragmentsFor(Role) >= next.upStarNum)
        {
            PutTogether();
        }
        else if (RoleKit.StandInFor(Role) is { } fragments)
        {
            PWTool.ShowTips("提示",
                string.Format(Tool.GetFont("您這次操作將消耗：{0}。\n是否繼續？"),
                    $"{fragments.Num}{TextLanguage.Choose("个", "個")}{DataManager.Instance.ItemTable[fragments.Id].name}"),
                Alignment.MiddleCenter, PutTogether, null);
        }
        else
        {
            OfferFragments();
        }
    }

    void PutTogether() =>
        Pending.Send<PlayerMessage.CompositeRoleResp_1101>(
            new PlayerMessage.CompositeRoleReq_1101 { RoleId = Role.id }, SceneObject.Find<Button>(Apply));

    void OfferFragments() => PWTool.ShowTips("碎片不足", Alignment.MiddleCenter, canClickBack: true, hideClose: false,
        new BtnInfo { tagStr = "獲取碎片", func = ShowWayToGet });

    void ShowWayToGet()
    {
        if (Role.getWay == ByEvent)
            PWTool.ShowTips("這個是特別角色，由活動途徑取得。");
        else
            ScreenManager.Instance.CreateMenu(UIPath.UI_Summon);
    }

    void OnClickFuncBtn()
    {
        if (!IsUsable)
        {
            ShowWayToGet();
            return;
        }
        // A change of companion is refused both during a game and while a table is being searched
        // for.
        if (FightNotify.isInGame || FightNotify.matchStatus != MatchStatus.None)
        {
            PWTool.ShowMinTips("當前遊戲狀態(匹配或遊戲中)不允許更換角色.", canRepeat: true);
            return;
        }
        // The choice is noted locally before the request goes out; the in-use mark moves only with
        // a later redraw, such as the one on OnRoleUse.
        LocalPlayerData.Set(LocalPlayerData.ChosenRole, Role.id);
        Pending.Send<PlayerMessage.UseRoleResp_1005>(
            new PlayerMessage.UseRoleReq_1005 { RoleId = Role.id }, SceneObject.Find<Button>($"{Figure}/FuncBtn"));
    }
}
