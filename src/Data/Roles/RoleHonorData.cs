namespace Game.Data;

/// <summary>A level on one of the roads of honour, with its skill.</summary>
public sealed class RoleHonorData
{
    public int id;
    /// <summary>The road.</summary>
    [Key] public int honor;
    [Key] public int level;
    [Row(typeof(SkillData))] public int skillId;
    public long money;
    [Row(typeof(ItemData))] public int itemId;
    public long itemNum;
    /// <summary>Honour of all roles together.</summary>
    public int honorCondition;
}
