namespace Game.Data;

/// <summary>The skills of a pet at one level.</summary>
public sealed class PetSkillData
{
    public int id;
    [Row(typeof(PetData)), Key] public int petId;
    [Key] public int level;
    /// <summary>Skill cards with their levels: "[[301,1]]".</summary>
    [Row(typeof(SkillCardData))] public string skillIds = "";
}
