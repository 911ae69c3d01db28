using Game.Fight;

namespace Game;

/// <summary>Leads from the choice of a mode to a seat at a table.</summary>
public static class FastGame
{
    public static PlayType playType { get; set; }

    /// <summary>Set while the player leaves a table only to be matched anew.</summary>
    public static bool isReMatch { get; set; }
}
