using Practice.Clocks;

namespace Practice.Welfare;

/// <summary>What a player has taken of the house's welfare.</summary>
public sealed class DishesTaken
{
    /// <summary>For the time in the house, today.</summary>
    public TakenSince Online { get; set; } = new();

    /// <summary>At the hours of the house, today.</summary>
    public TakenSince Hours { get; set; } = new();

    /// <summary>For days with a visit, this week.</summary>
    public TakenSince Days { get; set; } = new();

    /// <summary>For jewels bought, this month; empty again after the last step.</summary>
    public TakenSince TopUps { get; set; } = new();

    /// <summary>How often all those steps have been taken this month.</summary>
    public TakenSince Rounds { get; set; } = new();
}
