/*
 * Shows the honour of the companions as a bar with a node for each road. Refresh takes Sum, sizes
 * the bar by Steps and lets Show set up every node, which NodeOf finds or clones from the pattern.
 * LevelOf and HasThingsFor decide what a node displays and whether it can be raised; a click on an
 * open one leads to the upgrade window. The bar and the nodes share the unit Step, so a skill sits
 * exactly where its stretch of the bar ends.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>The bar above the collection: the honour of all companions together, and the skills to which it leads.</summary>
public sealed class HonourRoads
{
    /// <summary>
    /// Step is the width between two nodes; Page is the share of the scroll range that an arrow
    /// moves.
    /// </summary>
    const float Step = 187, Page = .15f;

    /// <summary>Beyond the last skill, a step of the bar stands for so much honour.</summary>
    const int HonourOfFreeStep = 1000;

    readonly SceneObject panel, pattern;
    readonly ScrollRect view;

    public HonourRoads(SceneObject panel)
    {
        this.panel = panel;
        pattern = panel.Find("HonorValue/Viewport/Content/Slider/LineValue/Item")!;
        // The pattern stays hidden and is just cloned, so NodeOf has to switch each copy on.
        pattern.IsActive = false;
        view = panel.Find<ScrollRect>("HonorValue")!;
        panel.SetButtonAction("HonorValue/Dir/Right", () => Move(Page));
        panel.SetButtonAction("HonorValue/Dir/Left", () => Move(-Page));
    }

    /// <summary>
    /// The outer key is the honour at which a road opens, the inner one the level. Steps needs the
    /// outer keys in rising order.
    /// </summary>
    static Table<Table<RoleHonorData>> Roads => DataManager.Instance.RoleHonorTable;

    /// <summary>The honour of everybody who is here for good. The server may count more than these tables know.</summary>
    public static int Sum => Math.Max(LocalPlayerData.player?.HonorSum ?? 0,
        RoleManager.myRoleList.Values
            .Where(role => RoleManager.IsHasRoleLongTime(role.Id))
            .Sum(role => RoleKit.HonourOf(role.Id, role.Star)));

    /// <summary>The level of an open road; members begin higher.</summary>
    public static int LevelOf(int road)
    {
        // Honor and Level belong together by position. A road found here takes its level from the
        // list and no bonus; if Level is too short, the default 0 is clamped to 1. The road must
        // be a key of Roads.
        var raised = RoleManager.unlockRoleHonorData;
        if (raised?.Honor.IndexOf(road) is { } place and >= 0)
            return Math.Clamp(raised.Level.ElementAtOrDefault(place), 1, Roads[road].Count);
        // The bonuses of both memberships add up: 2 and 1 make a road begin at level 4, unless it
        // has fewer levels.
        var bonus = BonusIn(PlayerManager.VipInfoRest is { IsVip: 1 } vip ? vip.ConfigVipTqDatas : [])
            + BonusIn(PlayerManager.SpVipInfoResp is { IsVip: 1 } special ? special.ConfigVipTqDatas : []);
        return Math.Min(1 + bonus, Roads[road].Count);
    }

    public void Refresh()
    {
        var sum = Sum;
        panel.SetPlainText("HonorCount/Num", $"{sum}");
        // Sum takes the greater of this value and the count of companions, so writing it back can
        // raise it but not lower it.
        LocalPlayerData.player?.HonorSum = sum;
        var track = panel.Find<RectTransform>("HonorValue/Viewport/Content/Slider")!;
        ((RectTransform)track.Parent!).ResizeWidth((Roads.Count + 1) * Step);
        // The track is one step longer than there are roads, which leaves room for the honour
        // beyond the last skill.
        track.SceneObject.Find<RectTransform>("Value")!.ResizeWidth(Steps(sum) * Step);
        foreach (var (index, (road, levels)) in Roads.Index())
            Show(NodeOf(road, index), road, levels, sum);
    }

    /// <summary>How far the bar is filled, in its own steps: each ends at a skill.</summary>
    public static float Steps(int sum)
    {
        // With roads at 100 and 300, a sum of 200 passes the first and is halfway to the second: 1
        // + 100 / 200 = 1.5. A sum that equals a road fills its step completely.
        var (steps, before) = (0, 0);
        foreach (var road in Roads.Keys)
        {
            if (sum <= road)
                return steps + (float)(sum - before) / (road - before);
            (steps, before) = (steps + 1, road);
        }
        // In the same example, 800 gives 2 + 500 / 1000 = 2.5. From 1300 on it stays at 3, the end
        // of the track.
        return Math.Min(steps + (float)(sum - before) / HonourOfFreeStep, steps + 1);
    }

    static int BonusIn(IEnumerable<PlayerMessage.ConfigVipTqData> privileges) =>
        privileges.FirstOrDefault(privilege => privilege.Type == Privilege.HigherHonours)?.Num ?? 0;

    SceneObject NodeOf(int road, int index)
    {
        // Nodes are named after their road, so another Refresh reuses them instead of adding
        // copies.
        if (pattern.Transform.Parent!.FindChild($"{road}") is { } found)
            return found.SceneObject;
        var node = pattern.Clone(pattern.Transform.Parent!);
        (node.Name, node.IsActive) = ($"{road}", true);
        var place = (RectTransform)node.Transform;
        // The first node stands at 187 and not at 0, since Steps reaches 1 when its road is
        // fulfilled.
        place.AnchoredPosition = place.AnchoredPosition with { X = (index + 1) * Step };
        return node;
    }

    static void Show(SceneObject node, int road, Table<RoleHonorData> levels, int sum)
    {
        var skill = DataManager.Instance.SkillTable.GetValueOrDefault(levels.Values.First().skillId);
        // A road whose skill is missing from the table counts as closed, whatever the sum; it
        // shows level 1 and ignores clicks.
        var isOpen = sum >= road && skill != null;
        var level = isOpen ? LevelOf(road) : 1;
        node.SetPlainText("Lv", $"LV{level}");
        node.SetPlainText("Value", $"{road}");
        node.SetImage("Icon", skill?.nameJ ?? "");
        node.GetComponent<CanvasGroup>()?.Alpha = isOpen ? 1 : .55f;
        // At the highest level there is no next entry, so the effect stays off. Otherwise money,
        // things and honour must all suffice.
        node.SetActive("UpgradeEffect",
            isOpen && levels.TryGetValue(level + 1, out var next) && CanPay(next) && sum >= next.honorCondition);
        // The click uses isOpen and level as they were at this Refresh, so a changed level reaches
        // the upgrade window after the next one.
        node.SetButtonAction("", () =>
        {
            if (!isOpen)
                return;
            Globle.AudioManager.PlaySound("Menu");
            ScreenManager.Instance.CreateMenu<ViewRoleHonorUpgrade>(UIPath.UI_RoleHonorUpGrade)?.SetData(road, level);
        });
    }

    static bool CanPay(RoleHonorData next) =>
        LocalPlayerData.money >= next.money && HasThingsFor(next);

    /// <summary>Whether the player has enough of the thing that a level takes. One that nobody knows costs nothing.</summary>
    public static bool HasThingsFor(RoleHonorData level) =>
        !DataManager.Instance.ItemTable.ContainsKey(level.itemId) || ItemManager.GetItemNumber(level.itemId) >= level.itemNum;

    void Move(float way)
    {
        Globle.AudioManager.PlaySound("Menu");
        // Clamped to the ends: from the far left, six clicks reach .9 and the seventh stops at 1.
        view.NormalizedPosition = view.NormalizedPosition with { X = Math.Clamp(view.NormalizedPosition.X + way, 0, 1) };
    }
}
