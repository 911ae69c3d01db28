namespace Game.Data;

/// <summary>A rule of the settlement.</summary>
public sealed class SettleRuleData
{
    public int type;
    public string desc = "";
    public string num = "";
    public int multiple;
}
