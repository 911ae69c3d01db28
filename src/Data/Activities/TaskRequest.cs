namespace Game.Data;

/// <summary>What a request about the tasks of an activity wants.</summary>
public static class TaskRequest
{
    /// <summary>Only asks how they stand, as any other number does.</summary>
    public const int Look = 1;

    /// <summary>The reward of one task.</summary>
    public const int TakeTask = 2;

    /// <summary>What several of them bring together.</summary>
    public const int TakeGift = 3;
}
