namespace Game.Data;

/// <summary>A skill that the stars of a group unlock.</summary>
public sealed class RoleGroupSkillData
{
    [Key] public int id;
    /// <summary>The group's number, not its row.</summary>
    public int groupId;
    public int groupStar;
    [Row(typeof(SkillData))] public int skill;
}
