namespace Game.Data;

/// <summary>A skill at one level; roles, pets, cards, clothes and buildings carry it.</summary>
public sealed class SkillData
{
    [Key] public int id;
    public int type;
    /// <summary>Also the name of its picture.</summary>
    [Sprite] public string nameJ = "";
    public string nameF = "";
    public string explainJ = "";
    public string explainF = "";
    /// <summary>Its strength in hundredths of a percent.</summary>
    public int vul;
    public int triggerType;
    public string trigger = "";
    public int triggerPro;
    public int funType;
    /// <summary>Its strength between one character on each side, "[500]", where a building carries it.</summary>
    public string funScript = "";
    public int triggerRange;
    /// <summary>A role carries one card of a group.</summary>
    public int groupType;
    /// <summary>Where the settlement lists it, 1 to 8.</summary>
    public int ResultType;
    public int target;

    public string name => TextLanguage.Choose(nameJ, nameF);
    public string explain => TextLanguage.Choose(explainJ, explainF);
}
