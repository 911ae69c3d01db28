/*
 * Carries the values of one stage without logic; items starts as empty text, not null.
 */
namespace Game.Data;

/// <summary>A stage of the employees.</summary>
public sealed class EmployeeStageData
{
    public int stage;
    public int colorType;
    public int star;
    public int attributeAddition;
    public int exp;
    public int levelLimit;
    public string items = "";
    public long money;
    public long jewel;
}
