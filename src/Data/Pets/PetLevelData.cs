namespace Game.Data;

/// <summary>A level of the pets of one quality.</summary>
public sealed class PetLevelData
{
    public int id;
    [Key] public int level;
    [Key] public int quality;
    /// <summary>Percent that its gifts have gained since it was born.</summary>
    public int attributeAddition;
    /// <summary>Gold for the next level.</summary>
    public long money;
    /// <summary>Jade beads for the next level.</summary>
    public long petCoin;
    public long exp;
    public string items = "";
    /// <summary>What it leaves behind when it is let go.</summary>
    [Rewards] public string dismissItems = "";
}
