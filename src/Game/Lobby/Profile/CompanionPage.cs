using Game.Data;
using Newtonsoft.Json.Linq;

namespace Game.Hall;

/// <summary>Lists the companions of a player, each with its stars and the cards for functions that it carries.</summary>
public static class CompanionPage
{
    const int Functions = 2;

    public static void Show(SceneObject page, IReadOnlyList<PlayerMessage.MsgOtherRole> roles, bool isInit) =>
        page.Find<UIScrollControl>("Scroll View")!.Open(roles.Count, (index, cell) => Fill(cell, roles[index]), isInit);

    /// <summary>The player's own companions, trials included, as others would see them.</summary>
    public static IReadOnlyList<PlayerMessage.MsgOtherRole> OwnRoles =>
    [
        .. RoleManager.SortRole().Where(role => RoleManager.IsRoleValid(role.id)).Select(role => OwnRole(role.id)!)
            .Select(role => new PlayerMessage.MsgOtherRole { Id = role.Id, Star = role.Star, MsgSkillCardGrooves = { role.MsgSkillCardGrooves } }),
    ];

    /// <summary>One of them. The server tells the player only the numbers of the cards that it carries.</summary>
    public static PlayerMessage.MsgRole? OwnRole(int id)
    {
        var role = RoleManager.GetRole(id)?.Clone();
        foreach (var groove in role?.MsgSkillCardGrooves ?? [])
            groove.Skill = SkillCardManager.GetSkilCard(groove.SkillCardId);
        return role;
    }

    /// <summary>The best ones first; who isn't in the table has left the house.</summary>
    public static IReadOnlyList<PlayerMessage.MsgOtherRole> SortByQuality(IEnumerable<PlayerMessage.MsgOtherRole> roles) =>
        [.. roles.Where(role => DataManager.Instance.RoleTable.ContainsKey(role.Id)).OrderByDescending(role => DataManager.Instance.RoleTable[role.Id].quality)];

    /// <summary>How many cards for functions a companion can carry with so many stars.</summary>
    public static int PlacesOf(RoleData role, int star)
    {
        var plan = star > 9 ? role.skillCardGrooves10 : star > 4 ? role.skillCardGrooves5 : role.skillCardGrooves;
        return plan == "" ? 0 : JArray.Parse(plan).FirstOrDefault(part => (int?)part["skillCardType"] == Functions)?["skillCardNum"]?.Value<int>() ?? 0;
    }

    static void Fill(SceneObject cell, PlayerMessage.MsgOtherRole role)
    {
        var row = DataManager.Instance.RoleTable[role.Id];
        var cards = role.MsgSkillCardGrooves.Where(groove => groove is { Type: Functions, Skill: not null })
            .Take(PlacesOf(row, role.Star)).Select(groove => (groove.Skill.TemplateId, groove.Skill.Lv));
        PersonCell.Show(cell, row.name, $"lobby_{role.Id}", row.quality, role.Star.ToString(), cards);
    }
}
