namespace Game.Data;

/// <summary>How a mission stands for a player.</summary>
public static class MissionState
{
    public const int Unfinished = 1;

    /// <summary>Its reward waits.</summary>
    public const int Finished = 2;

    public const int Claimed = 3;
}
