namespace Game.Hall;

/// <summary>What is known of the player's games beside the table.</summary>
public static class PaiJuLogInforManager
{
    /// <summary>Whole seconds that the last search for players has taken.</summary>
    public static int matchTime { get; set; }

    /// <summary>The play type of the last game by its name.</summary>
    public static string gameType { get; set; } = "";
}
