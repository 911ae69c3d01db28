namespace Game.Fight;

/// <summary>The order of categories: one that may be played on another is greater.</summary>
public sealed class CategoryComparer : IComparer<CardCategory>
{
    public int Compare(CardCategory x, CardCategory y) => x - y;
}
