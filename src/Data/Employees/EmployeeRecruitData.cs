namespace Game.Data;

/// <summary>An offer to hire employees.</summary>
public sealed class EmployeeRecruitData
{
    public int id;
    public string descJ = "";
    public string descF = "";
    public string qualityDropPools = "";
    public string racialTypeDropPools = "";
    public int racialType;
    public int refreshType;
    public int refreshTimeInterval;
    public long payJewel;
    public long tenPayJewel;
    public int payItemId;
    public long payItemNum;
    public long tenPayItemNum;

    public string desc => TextLanguage.Choose(descJ, descF);
}
