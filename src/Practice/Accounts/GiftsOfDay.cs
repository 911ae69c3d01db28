using Practice.Clocks;

namespace Practice.Accounts;

/// <summary>What the house gives once a day, as far as a player has taken it on a day.</summary>
public sealed class GiftsOfDay : TodayAndBefore<GiftsOfDay>
{
    /// <summary>When the gifts of day cards were taken, by the card's kind.</summary>
    public Dictionary<int, DateTimeOffset> Cards { get; set; } = [];

    /// <summary>The memberships whose gift was taken, by the goods that they stand for.</summary>
    public HashSet<int> Memberships { get; set; } = [];

    /// <summary>Whether the gift for newcomers was taken.</summary>
    public bool HasWelcome { get; set; }
}
