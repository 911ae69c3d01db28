namespace Game.Data;

/// <summary>What goes for all pets of one quality.</summary>
public sealed class PetQualityData
{
    [Key] public int quality;
    public int maxLv;
    /// <summary>Pets that are composed to one of the next quality.</summary>
    public int num;
    /// <summary>What composing brings besides the egg.</summary>
    [Rewards] public string items = "";
    /// <summary>Minutes that its egg takes.</summary>
    public int time;
    public string rebornRate = "";
    /// <summary>The egg that composing brings.</summary>
    [Rewards] public string eggItem = "";
    /// <summary>Its egg.</summary>
    [Rewards] public string item = "";
    [Rewards(Gives = false)] public string releaseCost = "";
    /// <summary>The picture of its egg.</summary>
    [Sprite] public string mat = "";
}
