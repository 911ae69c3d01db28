using Practice.Clocks;

namespace Practice.Activities;

/// <summary>What a player has done on the road of one festival.</summary>
public sealed class Lanterns : NowAndBefore<Lanterns>
{
    /// <summary>When the festival has begun; null before the first look at its road.</summary>
    public DateTimeOffset? Begin { get; set; }
    public int Instance { get; set; }
    public int Level { get; set; } = 1;

    /// <summary>Lanterns on the way to the next level.</summary>
    public int Hung { get; set; }

    /// <summary>The rows that have been paid.</summary>
    public List<int> Rows { get; set; } = [];
    public List<int> Taken { get; set; } = [];

    public bool IsOf(Run run) => Instance == run.Instance && run.Begin is { } begin && Begin?.StandsFor(begin) == true;
}
