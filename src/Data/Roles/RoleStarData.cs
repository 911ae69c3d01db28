namespace Game.Data;

/// <summary>What a star costs for the roles of one quality.</summary>
public sealed class RoleStarData
{
    public int id;
    [Key] public int lv;
    [Key] public int quality;
    /// <summary>Fragments for this star.</summary>
    public int upStarNum;
    public long upMoney;
}
