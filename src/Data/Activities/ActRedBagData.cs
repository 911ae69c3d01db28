namespace Game.Data;

/// <summary>What a rain of red packets brings.</summary>
public sealed class ActRedBagData
{
    [Key] public int id;
    public int actTypeId;
    /// <summary>From how many points on.</summary>
    public string condition = "";
    [Rewards] public string items = "";
}
