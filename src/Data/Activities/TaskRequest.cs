namespace Game.Data;

/// <summary>What a request about the tasks of an activity wants; any other asks how they stand.</summary>
public static class TaskRequest
{
    /// <summary>The reward of one task.</summary>
    public const int TakeTask = 2;

    /// <summary>What several of them bring together.</summary>
    public const int TakeGift = 3;
}
