namespace Game.Data;

/// <summary>Whom the headhunter can bring.</summary>
public sealed class EmployeeHeadhunterData
{
    public int quality;
    public int racialType;
    public string dropPools = "";
}
