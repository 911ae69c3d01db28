namespace Game.Data;

/// <summary>What happens when a thing of the bag is used, as its row numbers it.</summary>
public static class ItemFunction
{
    /// <summary>Makes the player's games better for some days.</summary>
    public const int Effect = 1;

    public const int Experience = 2;

    /// <summary>A box: it gives one of its things by chance, or all of them, or the one that the player chooses.</summary>
    public const int Lucky = 6, Full = 7, Choice = 10;

    public const int OtherFigure = 8, Coupon = 11;

    /// <summary>A gift that can be had from a level on, or when it has lain in the bag for some days.</summary>
    public const int FromLevel = 12, FromDay = 13;
}
