namespace Game.Data;

/// <summary>What the rebirth of a pet takes.</summary>
public sealed class PetRebornData
{
    [Key] public int quality;
    /// <summary>Potions that can be used at once.</summary>
    public int num;
    [Row(typeof(ItemData))] public int itemId;
    public int rebornQ;
    /// <summary>Gold for one brew.</summary>
    public int money;

    /// <summary>How likely so many potions succeed, in percent.</summary>
    public static int ChanceOf(int potions) => Math.Min(10 * potions, 100);
}
