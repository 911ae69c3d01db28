namespace Game.Data;

/// <summary>What members of the house enjoy, as their tables number it. What only has to be told to them has no name here.</summary>
public static class Privilege
{
    /// <summary>The roads of honour begin at a higher level.</summary>
    public const int HigherHonours = 1;

    public const int TableSkills = 9;

    /// <summary>Of each machine, of the guest books, and of the flute that calls pets.</summary>
    public const int FreeDraws = 10;
}
