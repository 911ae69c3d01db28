namespace Game.Data;

/// <summary>What a summons can bring.</summary>
public sealed class PetRecruitData
{
    public int id;
    public string dropPools = "";
}
