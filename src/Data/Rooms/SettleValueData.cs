namespace Game.Data;

/// <summary>Experience that a settlement brings.</summary>
public sealed class SettleValueData
{
    public int type;
    public string desc = "";
    public long exp;
}
