namespace Game.Data;

/// <summary>What a request about the road of a festival wants.</summary>
public static class LanternRequest
{
    /// <summary>Only asks how far the player is, as any other number does.</summary>
    public const int Look = 1;

    /// <summary>Rewards that have been reached.</summary>
    public const int Take = 2;

    /// <summary>Another row of rewards, for jewels.</summary>
    public const int OpenRow = 3;

    public const int HangUp = 4;
}
