namespace Game.Fight;

/// <summary>Knows, wherever the player is, whether a table is being sought or a game is running.</summary>
public static class FightNotify
{
    /// <summary>Steps of 0.2 s since the search began.</summary>
    public static int matchingTime { get; set; }

    public static bool isInGame { get; set; }

    public static MatchStatus matchStatus { get; set; }

    /// <summary>Players that the table takes.</summary>
    public static int MaxCount { get; set; }

    /// <summary>Players found so far.</summary>
    public static int PlayerCount { get; set; }

    public static IReadOnlyList<GameEngineMessage.MsgMatchPlayerInfo> _playerInfo { get; set; } = [];
}
