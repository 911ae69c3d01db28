using Practice.Accounts;
using Practice.Clocks;

namespace Practice.Welfare;

/// <summary>What a player has signed and taken in a month.</summary>
public sealed class MonthCard : NowAndBefore<MonthCard>
{
    public int Year { get; set; }
    public int Month { get; set; }
    public SortedSet<int> Days { get; set; } = [];

    /// <summary>Chests that have been opened, by the days that they ask for.</summary>
    public SortedSet<int> Chests { get; set; } = [];

    /// <summary>Whether the prize for a month without a gap is taken.</summary>
    public bool HasPrize { get; set; }

    /// <summary>The card of the month in which a day lies.</summary>
    public static MonthCard Of(Player player, DateTimeOffset day)
    {
        var card = player.State<MonthCard>(card => card.Year == 0 || (card.Year, card.Month) == (day.Year, day.Month));
        (card.Year, card.Month) = (day.Year, day.Month);
        return card;
    }
}
