namespace Game.Data;

/// <summary>A level of the drink shop, which earns gold by itself.</summary>
public sealed class GoldShopData
{
    [Key] public int level;
    /// <summary>Gold for the next level.</summary>
    public long money;
    /// <summary>What the next level takes besides.</summary>
    [Rewards(Gives = false)] public string items = "";
    /// <summary>Honour that the next level asks for.</summary>
    public int honor;
    /// <summary>Gold a minute.</summary>
    public int income;
    /// <summary>Gold that the till can hold.</summary>
    public int shopGoldMax;
}
