namespace Game.Data;

/// <summary>Where a player is, as the hall knows it.</summary>
public static class Whereabouts
{
    public const int Lobby = 0;

    /// <summary>A table is being sought for them.</summary>
    public const int Searching = 1;

    public const int Playing = 2;
}
