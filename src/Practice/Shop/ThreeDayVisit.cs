namespace Practice.Shop;

/// <summary>The midnight of the day on which a player has bought the pack of the three days, and what they have taken.</summary>
public sealed class ThreeDayVisit
{
    public DateTimeOffset? Begin { get; set; }
    public SortedSet<int> Taken { get; set; } = [];
}
