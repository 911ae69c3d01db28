namespace Game.Data;

/// <summary>A building of the associations at one level.</summary>
public sealed class AssociationBuildingData
{
    [Key] public int id;
    public string nameJ = "";
    [Text] public string nameF = "";
    public int quality;
    [Key] public int level;
    /// <summary>The next level's skill has the next id.</summary>
    [Row(typeof(SkillData))] public int skillId;
    public int associationLevelLimit;
    public long upgradeNeedFunds;
}
