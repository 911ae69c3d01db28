namespace Game.Data;

/// <summary>Whom an offer can bring.</summary>
public sealed class EmployeeRecruitDropPoolsData
{
    public int employeeRecruitId;
    public int quality;
    public int racialType;
    public string dropPools = "";
}
