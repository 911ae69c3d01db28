namespace Game.Data;

/// <summary>A level of the employees.</summary>
public sealed class EmployeeLevelData
{
    public int level;
    public int attributeAddition;
    public long money;
    public string items = "";
}
