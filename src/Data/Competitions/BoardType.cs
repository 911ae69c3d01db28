namespace Game.Data;

/// <summary>The boards by the numbers that clients ask with.</summary>
public enum BoardType
{
    Gold = 1,
    Trophies = 4,
    WinsOfMonth = 7,

    /// <summary>The share of games that somebody has won. This house hangs no such board.</summary>
    Ratio = 8,

    /// <summary>Games and wins of a week where skills decide.</summary>
    FastGames = 10,

    /// <summary>Associations at war, and their players.</summary>
    War = 12,
    Warriors = 13,

    /// <summary>Who hurts the old master most on an evening.</summary>
    Boss = 14,

    Honour = 17,
    Associations = 19,

    /// <summary>Names no prizes for its first ten places. This house hangs no such board.</summary>
    FromEleventh = 20,
}
