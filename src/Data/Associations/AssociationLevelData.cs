namespace Game.Data;

/// <summary>A level of an association.</summary>
public sealed class AssociationLevelData
{
    [Key] public int level;
    public int memberLimit;
    /// <summary>Hundredths of a percent.</summary>
    public int minTaxRate;
    public int maxTaxRate;
    /// <summary>Experience for the next level.</summary>
    public long exp;
    /// <summary>Funds for the next level.</summary>
    public long funds;
}
