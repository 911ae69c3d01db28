/*
 * Lists the role stories by page and shows one of them in a window with its text and gift. A tab
 * calls OpenPage, which rebuilds the list, and ShowList draws each row through ShowStory. A tap on
 * a row sets opened and fills the window. Claiming goes through RoleGroupManager, whose event
 * redraws the rows and, if a story is open, its gift buttons.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>
/// The library: stories of companions who belong together.
/// Whoever has them all reads the end and gets a gift, and a skill that grows with them.
/// </summary>
public sealed class ViewRoleGroup : PopWindowBase
{
    const int TopTier = 20, TierStep = 5;

    /// <summary>
    /// The stories of the current page, which rows reach by index. Only OpenPage changes it, so an
    /// event redraws the same stories in the same order.
    /// </summary>
    readonly List<RoleGroupData> roleGroupData = [];
    /// <summary>
    /// The story in the open window, null while it is closed. ShowGift and the claim button rely on
    /// it being set.
    /// </summary>
    RoleGroupData? opened;

    /// <summary>
    /// The names must match those of the tabs, because Started parses a tab's name into this type
    /// and an unknown name throws.
    /// </summary>
    enum PageType
    {
        ALL,
        HAS,
        NOTHAS,
    }

    protected override void Created()
    {
        base.Created();
        RoleGroupManager.Listen(this, OnGroupEvent);
        RegistButtonSound("StoryMask", "Close");
        RegistButtonAction("StoryPanel/Close", CloseStory);
        RegistButtonAction("StoryPanel/StoryMask", CloseStory);
        RegistButtonAction("StoryPanel/Window/RecBtn", () =>
            RoleGroupManager.OnGetRoleGroupGiftReq(opened!, SceneObject.Find<Button>("StoryPanel/Window/RecBtn")));
    }

    protected override void Started()
    {
        base.Started();
        SceneObject.Find<Tabs>("Panel/Buttons")!.Open(page => OpenPage(Enum.Parse<PageType>(page)));
    }

    /// <summary>Shows everybody in a story whom this client knows.</summary>
    static void ShowRoles(SceneObject row, RoleGroupData story, Action<int, SceneObject> fill) =>
        Rows.Fill(row, RoleGroupManager.RolesOf(story).Where(DataManager.Instance.RoleTable.ContainsKey), fill);

    /// <summary>
    /// Counts all roles of the story, also those that ShowRoles leaves out because the client has
    /// no row for them. A story without roles is complete.
    /// </summary>
    static bool IsComplete(RoleGroupData story) => RoleGroupManager.RolesOf(story).All(RoleManager.IsRoleValid);

    /// <summary>
    /// Until the server's first answer has come, no story counts as taken.
    /// </summary>
    static bool IsTaken(RoleGroupData story) => RoleGroupManager.recGiftResp1561?.GotSigns.Contains(story.id) ?? false;

    void OpenPage(PageType type)
    {
        roleGroupData.Clear();
        // HAS keeps the complete stories and NOTHAS the others. Complete ones come first, and
        // within each half the table's order stays, as the sort is stable.
        roleGroupData.AddRange(DataManager.Instance.RoleGroupTable.Values
            .Where(story => type == PageType.ALL || IsComplete(story) == (type == PageType.HAS)).OrderByDescending(IsComplete));
        SetActive(SceneObject, "Panel/Hint", roleGroupData.Count == 0);
        SetText("Panel/Hint", type == PageType.HAS ? "當前未擁有任意組合" : "全部組合已擁有");
        ShowList(isInit: true);
    }

    void ShowList(bool isInit) =>
        SceneObject.Find<UIScrollControl>("Panel/Scroll View")
            ?.Open(roleGroupData.Count, (index, row) => ShowStory(row, roleGroupData[index]), isInit);

    void ShowStory(SceneObject row, RoleGroupData story)
    {
        var (roles, isComplete) = (RoleGroupManager.RolesOf(story), IsComplete(story));
        SetText(row, "name", story.name);
        SetActive(row, "storyBtn/Mark", isComplete && !IsTaken(story));
        RegistButtonAction(row, "storyBtn", () => OnClickStory(story));
        ShowRoles(row.Find("roles")!, story, ShowRole);
        // The weakest role decides: stars 12, 7 and 23 give 7 and so tier 5. An incomplete story
        // shows tier 1, the skill it would begin with.
        var tier = isComplete ? TierOf(roles.Select(RoleKit.StarOf).DefaultIfEmpty(1).Min()) : 1;
        // From tier 1 the next is 1 + 5 - 1 = 5, from 5 it is 10. From 20 it would be 25, which is
        // cut to 21 and so counts as none; an incomplete story has 0, also none.
        var next = isComplete ? Math.Min(tier + TierStep - tier % TierStep, TopTier + 1) : 0;
        ShowSkill(row, "up", SkillOf(story, tier), tier, isComplete ? "現在" : "人齊後");
        ShowSkill(row, "down", next is > 0 and <= TopTier ? SkillOf(story, next) : null, next, "下一階");
        SetActive(row, "up/StarRoot", isComplete);
    }

    /// <summary>The steps at which a story's skill grows: the first star, and then every fifth.</summary>
    static int TierOf(int star) => star < TierStep ? 1 : Math.Min(star / TierStep * TierStep, TopTier);

    /// <summary>
    /// The tier must stand in the table exactly as 1, 5, 10, 15 or 20. If either table lacks the
    /// row the result is null, and ShowSkill hides that part.
    /// </summary>
    static SkillData? SkillOf(RoleGroupData story, int tier)
    {
        var row = DataManager.Instance.RoleGroupSkillTable.Values
            .FirstOrDefault(row => row.groupId == story.groupId && row.groupStar == tier);
        return row != null ? DataManager.Instance.SkillTable.GetValueOrDefault(row.skill) : null;
    }

    static void ShowRole(int roleId, SceneObject cell)
    {
        // The direct lookup needs a known role, which the filter in ShowRoles ensures.
        var role = DataManager.Instance.RoleTable[roleId];
        var isHeld = RoleManager.IsRoleValid(roleId);
        SetImage(cell, "Content/ground", $"q_bg_{role.quality}");
        SetImage(cell, "Content/head/Icon", $"HeadIMG_{roleId}");
        SetImage(cell, "Content/frame", $"bframe_{Tool.RoleQuality2String(role.quality)}");
        SetText(cell, "Name", role.name);
        cell.Find<CanvasGroup>("Content")!.Alpha = isHeld ? 1 : .42f;
        SetActive(cell, "mask", !isHeld);
        SetActive(cell, "star", isHeld);
        SetPlainText(cell, "star", $"{RoleKit.StarOf(roleId)}星");
    }

    static void ShowSkill(SceneObject row, string part, SkillData? skill, int tier, string label)
    {
        SetActive(row, part, skill != null);
        // The row's one skill icon follows the current skill, so only "up" switches and fills it.
        if (part == "up")
            SetActive(row, "skill", skill != null);
        if (skill == null)
            return;
        SetText(row, $"{part}/Text", label);
        SetPlainText(row, $"{part}/content", skill.explain);
        StarRow.Show(row.Find($"{part}/StarRoot")!, tier);
        if (part == "up")
            SetImage(row, "skill/Icon", skill.nameJ);
    }

    void OnClickStory(RoleGroupData story)
    {
        // Set before ShowGift, which reads it. The panel is switched on last, when everything in
        // it is filled.
        opened = story;
        var window = SceneObject.Find("StoryPanel/Window")!;
        SetText(window, "Title/Text", story.name);
        window.Find<ScrollRect>("Scroll View")!.NormalizedPosition = System.Numerics.Vector2.UnitY;
        SetPlainText(window, "Scroll View/Viewport/Content/content", $"　　{Tool.GetFont(story.desc)}");
        ShowRoles(window.Find("Heads")!, story, (role, head) => SetImage(head, "", $"HeadIMG_{role}"));
        RewardRow.Show(window.Find("Rewards")!, ItemKit.TranslateItemsData(story.item));
        ShowGift();
        SetActive(SceneObject, "StoryPanel", true);
    }

    void ShowGift()
    {
        // Just one of the three shows: Taken once the gift is taken, otherwise the claim button
        // for a complete story and unReachBtn for an incomplete one.
        SetActive(SceneObject, "StoryPanel/Window/RecBtn", IsComplete(opened!) && !IsTaken(opened!));
        SetActive(SceneObject, "StoryPanel/Window/unReachBtn", !IsComplete(opened!) && !IsTaken(opened!));
        SetActive(SceneObject, "StoryPanel/Window/Taken", IsTaken(opened!));
    }

    void CloseStory()
    {
        opened = null;
        SetActive(SceneObject, "StoryPanel", false);
    }

    void OnGroupEvent(DataEvent change, object? data)
    {
        // Any event of the manager redraws, whatever its kind, so after a claim the row loses its
        // mark and the open window changes to Taken.
        ShowList(isInit: false);
        if (opened != null)
            ShowGift();
    }
}
