namespace Game.Data;

/// <summary>A skill card at one level.</summary>
public sealed class SkillCardData
{
    [Key] public int id;
    public int quality;
    /// <summary>A <see cref="SkillCardType"/>: the slots that take it.</summary>
    public int type;
    [Key] public int lv;
    /// <summary>Belongs to this level alone.</summary>
    [Row(typeof(SkillData))] public int skillId;
}
