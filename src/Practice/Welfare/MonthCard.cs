namespace Practice.Welfare;

/// <summary>What a player has signed and taken this month; in another one the card is new.</summary>
public sealed class MonthCard
{
    public int Year { get; set; }
    public int Month { get; set; }
    public SortedSet<int> Days { get; set; } = [];

    /// <summary>Chests that have been opened, by the days that they ask for.</summary>
    public SortedSet<int> Chests { get; set; } = [];

    /// <summary>Whether the prize for a month without a gap is taken.</summary>
    public bool HasPrize { get; set; }

    public MonthCard In(DateTimeOffset day)
    {
        if ((Year, Month) != (day.Year, day.Month))
            (Year, Month, Days, Chests, HasPrize) = (day.Year, day.Month, [], [], false);
        return this;
    }
}
