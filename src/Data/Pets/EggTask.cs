namespace Game.Data;

/// <summary>What is done with eggs and nests, as requests number it.</summary>
public enum EggTask
{
    Look = 0,

    /// <summary>Grown pets become an egg of the next quality.</summary>
    Compose = 1,
    Break = 2,
    Hurry = 3,
    Lay = 4,
}
