namespace Game.Data;

/// <summary>A lucky pack; no screen reads it.</summary>
public sealed class YylbData
{
    [Key] public int id;
    public int actTypeId;
    public int conType;
    public int conValue;
    public int trigger;
    [Rewards] public string items = "";
}
