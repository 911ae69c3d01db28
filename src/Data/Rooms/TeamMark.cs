namespace Game.Data;

/// <summary>What two who play together, or might, tell each other with a number.</summary>
public static class TeamMark
{
    /// <summary>The answer to an invitation.</summary>
    public const int Yes = 1, No = 0;

    /// <summary>The state of a team that hasn't parted.</summary>
    public const int Exists = 1;

    public const int Ready = 0, NotReady = 1;

    /// <summary>Whether the partner's line is up.</summary>
    public const int There = 1, Away = 0;
}
