using Game.Data;

namespace Game.Hall;

/// <summary>Lists the companions of a player, each with its stars and the cards for functions that it carries.</summary>
public static class CompanionPage
{
    public static void Show(SceneObject page, IReadOnlyList<PlayerMessage.MsgOtherRole> roles, bool isInit) =>
        page.Find<UIScrollControl>("Scroll View")!.Open(roles.Count, (index, cell) => Fill(cell, roles[index]), isInit);

    /// <summary>The player's own companions, trials included, as others would see them.</summary>
    public static IReadOnlyList<PlayerMessage.MsgOtherRole> OwnRoles =>
    [
        .. RoleManager.SortRole().Where(role => RoleManager.IsRoleValid(role.id))
            .Select(role => OwnRole(role.id)!)
            .Select(role => new PlayerMessage.MsgOtherRole
            {
                Id = role.Id,
                Star = role.Star,
                MsgSkillCardGrooves = { role.MsgSkillCardGrooves },
            }),
    ];

    /// <summary>One of the player's companions. The server tells the player only the numbers of the cards that it carries.</summary>
    public static PlayerMessage.MsgRole? OwnRole(int id)
    {
        var role = RoleManager.GetRole(id)?.Clone();
        foreach (var groove in role?.MsgSkillCardGrooves ?? [])
            groove.Skill = SkillCardManager.GetSkilCard(groove.SkillCardId);
        return role;
    }

    /// <summary>The best ones first; who isn't in the table has left the house.</summary>
    public static IReadOnlyList<PlayerMessage.MsgOtherRole> SortByQuality(IEnumerable<PlayerMessage.MsgOtherRole> roles) =>
        [.. roles
            .Where(role => DataManager.Instance.RoleTable.ContainsKey(role.Id))
            .OrderByDescending(role => DataManager.Instance.RoleTable[role.Id].quality)];

    static void Fill(SceneObject cell, PlayerMessage.MsgOtherRole role)
    {
        var row = DataManager.Instance.RoleTable[role.Id];
        var cards = role.MsgSkillCardGrooves.Where(groove => groove is { Type: SkillCardType.Function, Skill: not null })
            .Take(row.SlotsOf(role.Star, SkillCardType.Function)).Select(groove => (groove.Skill.TemplateId, groove.Skill.Lv));
        PersonCell.Show(cell, row.name, $"lobby_{role.Id}", row.quality, role.Star.ToString(), cards);
    }
}
