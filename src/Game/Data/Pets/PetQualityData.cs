namespace Game.Data;

/// <summary>What goes for all pets of one quality.</summary>
public sealed class PetQualityData
{
    [Key] public int quality;
    public int maxLv;
    /// <summary>Pets that are composed to one of the next quality.</summary>
    public int num;
    [Rewards] public string items = "";
    public int time;
    public string rebornRate = "";
    [Rewards] public string eggItem = "";
    /// <summary>Its egg.</summary>
    [Rewards] public string item = "";
    [Rewards] public string releaseCost = "";
    public string mat = "";
}
