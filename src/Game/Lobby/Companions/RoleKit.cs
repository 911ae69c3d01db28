using Game.Data;
using static System.TimeSpan;

namespace Game.Hall;

/// <summary>What the screens of the companions ask and write alike: stars, fragments, trials, skills.</summary>
public static class RoleKit
{
    /// <summary>Who can sit with the player, usable ones first: the companions, and of the figures that players make the own one.</summary>
    public static IEnumerable<RoleData> Everybody =>
        RoleManager.SortRole().Where(role => !role.create || role.id == LocalPlayerData.player?.CreateRoleId);

    static DataManager Tables => DataManager.Instance;

    /// <summary>The star of a role; 1 for one whom the player has never had.</summary>
    public static int StarOf(int roleId) => RoleManager.GetRole(roleId)?.Star ?? 1;

    public static int TopStar(int quality) => Tables.RoleStarTable.Key2Last(quality)?.lv ?? 1;

    public static int HonourOf(int roleId, int star)
    {
        if (Reached(Tables.RoleStarHonorTable, roleId, star) is { } row)
            return row.roleHonor;
        Log.Error($"RoleStarHonorTable RoleId:{roleId} 缺失");
        return 0;
    }

    public static RoleStarSkillData? SkillsOf(int roleId, int star) => Reached(Tables.RoleStarSkillTable, roleId, star);

    /// <summary>A role's row for a star; for one that the table doesn't know, the last before it.</summary>
    static T? Reached<T>(Table<Table<T>> roles, int roleId, int star) =>
        roles.TryGetValue(roleId, out var stars) ? stars.LastOrDefault(row => row.Key <= star).Value : default;

    /// <summary>What the next step takes: the next star, or the first for whoever doesn't live here for good. None at the top.</summary>
    public static RoleStarData? NextStep(RoleData role) =>
        Tables.RoleStarTable[RoleManager.IsHasRoleLongTime(role.id) ? StarOf(role.id) + 1 : 1, role.quality];

    /// <summary>The fragments that count for the next step. Those that stand in for any role don't bring somebody new.</summary>
    public static int FragmentsFor(RoleData role) =>
        ItemManager.GetItemNumber(role.suiPianItemId)
        + (RoleManager.IsHasRoleLongTime(role.id) ? ItemManager.GetItemNumber(GeneralFragment(role.quality)) : 0);

    /// <summary>
    /// What has to stand in for missing fragments of their own at the next step of somebody who is here, if only on trial:
    /// nothing if there are enough, or if those of any role are too few as well.
    /// </summary>
    public static Reward? StandInFor(RoleData role)
    {
        var missing = NextStep(role)!.upStarNum - ItemManager.GetItemNumber(role.suiPianItemId);
        var item = GeneralFragment(role.quality);
        return RoleManager.IsRoleValid(role.id) && missing > 0 && missing <= ItemManager.GetItemNumber(item)
            ? Reward.Item(item, missing)
            : null;
    }

    static int GeneralFragment(int quality) => NumberList.Read(Tables.PlayerCommonData.wanNengSuiPian)
        .LastOrDefault(item => Tables.ItemTable.GetValueOrDefault(item)?.quality == quality);

    /// <summary>Shows how far the fragments go.</summary>
    /// <param name="panel">Holds "ChipValue/Slider" with "Value" in it.</param>
    public static void ShowFragments(SceneObject panel, RoleData role)
    {
        var next = NextStep(role);
        var held = FragmentsFor(role);
        var needed = (next ?? Tables.RoleStarTable.Key2Last(role.quality))?.upStarNum ?? 0;
        panel.SetText("ChipValue/Value", held >= needed ? $"<color=green>{held}</color> / {needed}" : $"{held} / {needed}");
        panel.SetActive("ChipValue/Slider/Fill Area", held > 0 || next == null);
        panel.Find<Slider>("ChipValue/Slider")?.Value = next == null ? 1 : Math.Min(1, (float)held / needed);
    }

    /// <summary>Shows the stars, and the tier that the first of them has reached.</summary>
    public static void ShowStars(SceneObject panel, RoleData role, int star)
    {
        var (row, value) = (panel.Find("StarRoot")!, Tool.GetRoleStar(star, role.quality));
        StarRow.Show(row, value);
        panel.SetText("Power/Value", $"{value / row.Transform.ChildCount + 1}{TextLanguage.Choose("阶", "階")}");
    }

    /// <summary>What is left of a trial, down to the minute; on the last day to the second.</summary>
    public static string TrialText(long seconds)
    {
        var days = seconds / SecondsPerDay;
        var hours = seconds % SecondsPerDay / SecondsPerHour;
        var minutes = seconds % SecondsPerHour / SecondsPerMinute;
        var rest = seconds % SecondsPerMinute;
        return days > 0 ? string.Format(Tool.GetFont("试用：{0}天{1}时{2}分"), days, hours, minutes)
            : hours > 0 ? string.Format(Tool.GetFont("试用：{0}时{1}分{2}秒"), hours, minutes, rest)
            : string.Format(Tool.GetFont("试用：{0}分{1}秒"), minutes, rest);
    }

    /// <summary>Shows the kind of a skill card or of its slot.</summary>
    public static void ShowKind(SceneObject panel, string path, int type) =>
        panel.SetImage(path, WordPicture(type == SkillCardType.Tool ? "工具" : "功能"));

    /// <summary>The name of a picture of words in the player's script.</summary>
    public static string WordPicture(string words) => $"Font_{TextLanguage.Choose("J", "F")}_{words}";

    /// <summary>Shows a rank in words on its own picture.</summary>
    public static void ShowQuality(SceneObject panel, string path, int quality)
    {
        panel.SetImage(path, $"quality_{Tool.Quality2String(quality)}");
        panel.SetText($"{path}/Text", Tool.Quality2String(quality));
    }

    /// <summary>Shows a skill: its picture, name and effect, in the frame of a rank.</summary>
    /// <param name="panel">Holds "Frame/Mask/Icon", "Frame/OutFrame", "Name" and "Intro".</param>
    public static void ShowSkill(SceneObject panel, SkillData skill, int quality)
    {
        panel.SetImage("Frame/Mask/Icon", skill.nameJ);
        panel.SetImage("Frame/OutFrame", $"q_normal_{quality}");
        panel.SetText("Name", skill.name);
        panel.SetPlainText("Intro", skill.explain);
    }
}
