namespace Game.Data;

/// <summary>The skills of an employee within a range of levels.</summary>
public sealed class EmployeeSkillData
{
    public int employeeId;
    public int minLevel;
    public int maxLevel;
    public string skillIds = "";
}
