using Practice.Hall;

namespace Practice.Companions;

/// <summary>What a player has drawn since a midnight.</summary>
public sealed class DrawsOfDay
{
    public DateTimeOffset Day { get; set; }

    /// <summary>Free draws, by machine.</summary>
    public Dictionary<int, int> Free { get; set; } = [];

    /// <summary>Machines from which ten at once have been drawn.</summary>
    public List<int> Tens { get; set; } = [];

    /// <summary>Begins anew on another day.</summary>
    public DrawsOfDay On(DateTimeOffset day)
    {
        if (!Day.StandsFor(day))
            (Day, Free, Tens) = (day, [], []);
        return this;
    }
}
