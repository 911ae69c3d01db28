namespace Game.Data;

/// <summary>Effects of a base score; no screen reads it.</summary>
public sealed class BaseScore
{
    [Key] public int id;
    public string SpecialEffects = "";
    public string GearPosition = "";
}
