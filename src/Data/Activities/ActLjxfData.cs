namespace Game.Data;

/// <summary>A step of the page that counts payments.</summary>
public sealed class ActLjxfData
{
    [Key] public int id;
    public int actTypeId;
    public int sumCostType;
    /// <summary>Hundredths of a dollar.</summary>
    public int sumCostValue;
    [Rewards] public string items = "";
}
