/*
 * Builds one scrolling list from two sources when the window starts: the player's roles whose
 * skillId2 leads to a skill, and the skills that special membership grants. The row's index
 * decides which source fills it. Order is settled at the start, while ShowRole asks for validity
 * again whenever it draws a row.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>What the companions do for the player whoever sits at the table: those who are here first, then those who have left.</summary>
public sealed class ViewRoleHalo : PopWindowBase
{
    public override bool NeedEffectBG => false;

    protected override void Started()
    {
        base.Started();
        // ShowRole relies on both tests: it indexes RoleTable and takes HaloOf as not null. True
        // sorts above false, so usable roles lead.
        var roles = RoleManager.myRoleList.Values.Where(role => DataManager.Instance.RoleTable.ContainsKey(role.Id) && HaloOf(role) != null)
            .OrderByDescending(role => RoleManager.IsRoleValid(role.Id)).ToList();
        // Empty without an active membership or the TableSkills privilege. Skills that SkillTable
        // lacks are dropped, because ShowMember indexes it.
        var members = PlayerManager.SpVipInfoResp is { IsVip: 1 } special
            ? special.ConfigVipTqDatas.FirstOrDefault(privilege => privilege.Type == Privilege.TableSkills)?.Ext1
                .Where(DataManager.Instance.SkillTable.ContainsKey).ToList() ?? []
            : [];
        SceneObject.Find<UIScrollControl>("Panel/Scroll View")?.Open(roles.Count + members.Count, (index, row) =>
        {
            // With 3 roles and 2 skills, row 3 shows the first skill.
            if (index < roles.Count)
                ShowRole(row, roles[index]);
            else
                ShowMember(row, members[index - roles.Count]);
        });
    }

    static SkillData? HaloOf(PlayerMessage.MsgRole role) =>
        DataManager.Instance.SkillTable.GetValueOrDefault(RoleKit.SkillsOf(role.Id, role.Star)?.skillId2 ?? 0);

    static void ShowRole(SceneObject row, PlayerMessage.MsgRole role)
    {
        var data = DataManager.Instance.RoleTable[role.Id];
        var isValid = RoleManager.IsRoleValid(role.Id);
        SetImage(row, "Content/Head", $"HeadIMG_{role.Id}");
        RoleKit.ShowSkill(row.Find("Content/Skill")!, HaloOf(role)!, data.quality);
        SetActive(row, "Content/Skill/StarRoot", true);
        StarRow.Show(row.Find("Content/Skill/StarRoot")!, Tool.GetRoleStar(role.Star, data.quality));
        row.Find<CanvasGroup>("Content")!.Alpha = isValid ? 1 : .5f;
        SetActive(row, "Lost", !isValid);
    }

    /// <summary>Special members have skills of their own.</summary>
    static void ShowMember(SceneObject row, int skill)
    {
        // Sets the same parts as ShowRole, so a row that showed a lapsed role before doesn't stay
        // faded or marked as lost.
        SetImage(row, "Content/Head", "vip");
        RoleKit.ShowSkill(row.Find("Content/Skill")!, DataManager.Instance.SkillTable[skill], quality: 1);
        SetActive(row, "Content/Skill/StarRoot", false);
        row.Find<CanvasGroup>("Content")!.Alpha = 1;
        SetActive(row, "Lost", false);
    }
}
