namespace Game.Data;

/// <summary>The terms of the headhunter.</summary>
public sealed class EmployeeHeadhunterSettingData
{
    public int id;
    public long jewel;
    public int employeeNum;
    public int refreshTime;
    public long refreshJewel;
    public int probability;
    public string qualityDropPools = "";
    public string racialTypeDropPools = "";
}
