namespace Game.Data;

/// <summary>The skills of a role at a star.</summary>
public sealed class RoleStarSkillData
{
    [Row(typeof(RoleData)), Key] public int roleId;
    [Key] public int starLv;
    [Row(typeof(SkillData))] public int skillId;
    /// <summary>Works for the whole table.</summary>
    [Row(typeof(SkillData))] public int skillId2;
}
