using Practice.Accounts;

namespace Practice.CardTable;

/// <summary>The values by which a table plays.</summary>
public sealed record TableSettings
{
    public int Seats { get; init; } = 4;

    /// <summary>The gold that a single lost card costs.</summary>
    public long BaseScore { get; init; } = 100;

    public long BaseScoreForTwo { get; init; } = 100;

    /// <summary>What somebody must own to sit down.</summary>
    public long LeastGold { get; init; }

    /// <summary>The house's share of a win, in ten-thousandths.</summary>
    public int Commission { get; init; } = 500;

    /// <summary>The association's share of a win, in ten-thousandths.</summary>
    public int TaxRate { get; init; }

    /// <summary>Whether the losers pay what the winner's skills add, and not the house.</summary>
    public bool LosersPaySkills { get; init; }

    public int ExperienceOfWinner { get; init; } = 60;
    public int ExperienceOfLoser { get; init; } = 20;
    public int TrophiesOfWinner { get; init; } = 10;
    public int TrophiesOfLoser { get; init; } = -1;

    public PlayerLevels Levels { get; init; } = new(new PlayerLevels.Level(long.MaxValue, 0));

    /// <summary>How many trophies lie between each cup level and the next.</summary>
    public IReadOnlyList<int> TrophySteps { get; init; } = [int.MaxValue];

    /// <summary>The furniture of the house, each kind for itself; a table has one piece of each.</summary>
    public IReadOnlyList<int[]> Furniture { get; init; } = [];

    public TablePace Pace { get; init; } = new();

    /// <summary>The same house at a table for two, where every second game is won and so brings less.</summary>
    public TableSettings ForTwo => this with
    {
        Seats = 2,
        BaseScore = BaseScoreForTwo,
        ExperienceOfWinner = 30,
        ExperienceOfLoser = 15,
        TrophiesOfWinner = 4,
        TrophiesOfLoser = -2,
    };
}
