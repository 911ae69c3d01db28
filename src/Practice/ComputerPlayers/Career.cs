namespace Practice.ComputerPlayers;

/// <summary>What all evenings together have made of a regular.</summary>
public readonly record struct Career(int Games, int Wins)
{
    /// <summary>The games won since the first of the month, and in the month before.</summary>
    public int WinsOfMonth { get; init; }
    public int WinsOfLastMonth { get; init; }

    public int Level { get; init; }
    public long Trophies { get; init; }
    public int TrophyLevel { get; init; }
    public long Gold { get; init; }

    /// <summary>What players have given them, and thrown at them.</summary>
    public long Charm { get; init; }
}
