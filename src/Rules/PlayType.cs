namespace Game.Fight;

/// <summary>The mode in which a table plays.</summary>
public enum PlayType
{
    /// <summary>The classic match for gold.</summary>
    Gold = 1,
    Cup = 2,
    /// <summary>A private room, opened with a room card.</summary>
    Card = 3,
    TwoPlayer = 4,
    /// <summary>Four players, with a base score that changes during the game.</summary>
    DiFen = 5,
    SuperFight = 6,
    /// <summary>Two members of one association against two of another.</summary>
    UnionWar = 7,
    SuperP4Fight = 8,
    BossFight = 9,
    SuperP4JdFight = 10,
    FriendFight = 20,
}
