using Practice.Clocks;

namespace Practice.Accounts;

/// <summary>What the house gives once a day, as far as a player has taken it on a day.</summary>
public sealed class GiftsOfDay : TodayAndBefore<GiftsOfDay>
{
    /// <summary>When those of cards were taken, by kind.</summary>
    public Dictionary<int, DateTimeOffset> Cards { get; set; } = [];

    /// <summary>Those of memberships, by the goods that they stand for.</summary>
    public HashSet<int> Memberships { get; set; } = [];

    /// <summary>That for newcomers.</summary>
    public bool HasWelcome { get; set; }
}
