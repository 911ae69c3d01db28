namespace Game.Data;

/// <summary>A level of the life tree, which drops gold by itself.</summary>
public sealed class LifeTreeData
{
    [Key] public int level;
    /// <summary>Gold that can lie below the tree.</summary>
    public long moneyIncome;
    /// <summary>Gold a minute.</summary>
    public long recoverMoneyIncome;
    /// <summary>Seconds until the client asks again.</summary>
    public int recoverTime;
    /// <summary>Gold for this level.</summary>
    public long money;
    /// <summary>What this level takes besides.</summary>
    [Rewards(Gives = false)] public string items = "";
    public string lvEff = "";
}
