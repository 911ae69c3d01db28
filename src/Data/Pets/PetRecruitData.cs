namespace Game.Data;

/// <summary>What a summons can bring.</summary>
public sealed class PetRecruitData
{
    [Key] public int id;
    /// <summary>The pets with their chances, out of 10,000.</summary>
    [Rewards] public string dropPools = "";
}
