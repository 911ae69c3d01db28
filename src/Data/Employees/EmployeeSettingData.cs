/*
 * Keeps the employee settings as a row of plain numbers, with the values written into Load itself.
 */
namespace Game.Data;

/// <summary>The settings of the employees.</summary>
public sealed class EmployeeSettingData
{
    public int almightyRacialType;
    public int teamEmployeeMaxNum;
    public long employeeResetJewel;
    public int employeeDismissSubsidy;
    public int upStageNoumenonExpProportion;
    public int upStageCognateExpProportion;
    public int upStageOtherExpProportion;
    public int employyMaxForEx;
    public int maxPower;

    /// <summary>
    /// Builds a new list with one new row on each call, so a change to a returned row doesn't reach
    /// later callers.
    /// </summary>
    public static List<EmployeeSettingData> Load() =>
    [
        new()
        {
            almightyRacialType = 5,
            teamEmployeeMaxNum = 3,
            employeeResetJewel = 1000,
            employeeDismissSubsidy = 1,
            upStageNoumenonExpProportion = 10000,
            upStageCognateExpProportion = 2000,
            upStageOtherExpProportion = 1000,
            employyMaxForEx = 1000,
            maxPower = 8000,
        },
    ];
}
