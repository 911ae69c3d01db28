namespace Game.Data;

/// <summary>How pets are called, as requests number it.</summary>
public enum PetCall
{
    One = 0,
    Ten = 1,

    /// <summary>Only asks how many free calls are used.</summary>
    Look = 2,

    /// <summary>Free as long as the day has free calls.</summary>
    OneForGold = 3,
    TenForGold = 4,
}
