namespace Game.Fight;

/// <summary>The order of groups by strength, of which there are two forms.</summary>
/// <param name="isWildcardLast">Within a category, groups that spare wild cards come first, however strong they are.</param>
public sealed class CardGroupGeneralComparer(bool isWildcardLast) : IComparer<CardGroup>
{
    static readonly CategoryComparer categories = new();

    public bool IsWildcardLast { get; set; } = isWildcardLast;

    public int Compare(CardGroup? x, CardGroup? y)
    {
        if (x is null || y is null)
            return (x is null ? 0 : 1) - (y is null ? 0 : 1);
        if (categories.Compare(x.CardCategory, y.CardCategory) is var category and not 0)
            return category;
        if (IsWildcardLast && x.UseWildCardCount != y.UseWildCardCount)
            return x.UseWildCardCount - y.UseWildCardCount;
        return x.Strength.CompareTo(y.Strength);
    }
}
