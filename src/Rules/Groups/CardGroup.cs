namespace Game.Fight;

/// <summary>Cards that are played together, or a pass.</summary>
public sealed class CardGroup
{
    public const int MostCards = 5;

    public CardGroup(CardCategory cardCategory, IReadOnlyList<UsedCard> usedCards)
        : this(cardCategory, usedCards, Reading.Of(usedCards))
    {
    }

    internal CardGroup(CardCategory cardCategory, Reading reading, long strength)
        : this(cardCategory, reading.ToUsedCards(), reading.Cards, strength)
    {
    }

    CardGroup(CardCategory cardCategory, IReadOnlyList<UsedCard> usedCards, Reading reading)
        : this(cardCategory, usedCards, reading.Cards, reading.GetStrength(cardCategory))
    {
    }

    CardGroup(CardCategory cardCategory, IReadOnlyList<UsedCard> usedCards, CardSet cards, long strength)
    {
        CardCategory = cardCategory;
        UsedCards = usedCards;
        Cards = cards;
        foreach (var used in usedCards)
            UseWildCardCount += used.IsAsWildcard ? 1 : 0;
        Strength = strength;
    }

    /// <summary>What lies on the table when a player leads.</summary>
    public static CardGroup None { get; } = new(CardCategory.None, []);

    public static CardGroup Pass { get; } = new(CardCategory.Pass, []);

    public CardCategory CardCategory { get; }

    public IReadOnlyList<UsedCard> UsedCards { get; }

    /// <summary>The real cards, whatever they count as.</summary>
    public CardSet Cards { get; }

    /// <summary>How many of the cards stand in for another.</summary>
    public int UseWildCardCount { get; }

    public bool HasUseWildcard => UseWildCardCount > 0;

    public bool HasUseAllWildcard => UseWildCardCount == UsedCards.Count;

    /// <summary>The greater, the stronger; the category counts first.</summary>
    internal long Strength { get; }

    public override string ToString() => $"{CardCategory}({string.Join(",", UsedCards)})";
}
