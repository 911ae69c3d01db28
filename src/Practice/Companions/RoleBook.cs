using Game.Data;
using Practice.CardTable;
using Practice.Files;

namespace Practice.Companions;

/// <summary>What the tables say of companions: their stars, slots for cards, honour, stories and skills.</summary>
public sealed class RoleBook(GameTables tables)
{
    readonly Lazy<Dictionary<(int Star, int Quality), RoleStarData>> stars =
        new(() => tables.Read<RoleStarData>().ToDictionary(row => (row.lv, row.quality)));
    readonly Lazy<Dictionary<(int Role, int Star), RoleStarSkillData>> skills =
        new(() => tables.Read<RoleStarSkillData>().ToDictionary(row => (row.roleId, row.starLv)));
    readonly Lazy<Dictionary<(int Role, int Star), int>> honour =
        new(() => tables.Read<RoleStarHonorData>().ToDictionary(row => (row.roleId, row.roleStar), row => row.roleHonor));
    readonly Lazy<int[]> fragments = new(() => NumberList.Read(tables.Read<PlayerCommongData>().Last().wanNengSuiPian));
    readonly Lazy<Dictionary<(int Card, int Level), SkillCardData>> cards =
        new(() => tables.Read<SkillCardData>().ToDictionary(row => (row.id, row.lv)));
    readonly Lazy<ILookup<int, RoleHonorData>> roads =
        new(() => tables.Read<RoleHonorData>().OrderBy(row => row.level).ToLookup(row => row.honor));
    readonly Lazy<List<Story>> stories =
        new(() => [.. tables.Read<RoleGroupData>().Select(row => new Story(row, NumberList.Read(row.groupRole)))]);
    readonly Lazy<ILookup<int, RoleGroupSkillData>> storySkills =
        new(() => tables.Read<RoleGroupSkillData>().OrderBy(row => row.groupStar).ToLookup(row => row.groupId));

    public RoleData Role(int id) => tables.Row<RoleData>(id);

    public bool IsRole(int id) => tables.Rows<RoleData>().ContainsKey(id);

    /// <summary>What a star costs; none beyond the last one.</summary>
    public RoleStarData? Star(int star, int quality) => stars.Value.GetValueOrDefault((star, quality));

    /// <summary>The fragments that stand in for those of any role of a quality.</summary>
    public int GeneralFragment(int quality) => fragments.Value.Last(item => tables.Row<ItemData>(item).quality == quality);

    public int HonourOf(int role, int star) => honour.Value.GetValueOrDefault((role, star));

    /// <summary>The roads of honour, each with its levels from the first.</summary>
    public ILookup<int, RoleHonorData> Roads => roads.Value;

    public IReadOnlyList<Story> Stories => stories.Value;

    public SkillCardData? Card(int template, int level) => cards.Value.GetValueOrDefault((template, level));

    /// <summary>What a role does while it sits with the player.</summary>
    public TableSkill? SkillOf(int role, int star) => Skill(skills.Value.GetValueOrDefault((role, star))?.skillId);

    /// <summary>What a role does for the player whoever sits there.</summary>
    public TableSkill? HaloOf(int role, int star) => Skill(skills.Value.GetValueOrDefault((role, star))?.skillId2);

    public TableSkill? SkillOfCard(int template, int level) =>
        Skill(Card(template, level)?.skillId) is { } skill ? skill with { IsCard = true } : null;

    /// <param name="star">The lowest among the roles of the story.</param>
    public TableSkill? SkillOfStory(Story story, int star) =>
        Skill(storySkills.Value[story.Row.groupId].LastOrDefault(step => step.groupStar <= star)?.skill);

    public TableSkill? SkillOfGarment(int id) => tables.Rows<RoleClothingData>().TryGetValue(id, out var row) ? Skill(row.skillId) : null;

    public TableSkill? Skill(int? id)
    {
        if (id is not { } key || !tables.Rows<SkillData>().TryGetValue(key, out var row))
            return null;
        var trigger = (SkillTrigger)row.triggerType;
        return new(row.id, (SkillEffect)row.funType, row.vul, trigger,
            trigger == SkillTrigger.Chance ? row.triggerPro : Number(row.trigger));
    }

    static int Number(string text) => int.TryParse(text, out var number) ? number : 0;

    /// <summary>Roles who have something in common.</summary>
    public sealed record Story(RoleGroupData Row, IReadOnlyList<int> Roles);
}
