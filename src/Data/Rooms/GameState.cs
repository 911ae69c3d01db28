namespace Game.Data;

/// <summary>How far the game at a table is.</summary>
public static class GameState
{
    /// <summary>Nobody has cards yet.</summary>
    public const int Waiting = 1;

    public const int Settled = 2, Playing = 3;
}
