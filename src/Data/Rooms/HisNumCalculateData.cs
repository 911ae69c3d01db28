namespace Game.Data;

/// <summary>What a number of points pays.</summary>
public sealed class HisNumCalculateData
{
    public int hisNum;
    public long money;
    public long spMoney;
}
