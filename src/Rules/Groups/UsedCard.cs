namespace Game.Fight;

/// <summary>A card in a group, and the card that it counts as there; the two differ when a wild card stands in for another.</summary>
public sealed class UsedCard(Card card, Card asCard)
{
    static readonly UsedCard?[] known = new UsedCard?[(Card.Count + 1) * (Card.Count + 1)];

    public Card Card { get; } = card;

    public Card AsCard { get; } = asCard;

    public bool IsAsWildcard => !Card.Equals(AsCard);

    /// <summary>The same object for the same cards, told by their positions: a hand with wild cards has thousands of them.</summary>
    internal static UsedCard Of(int card, int asCard) =>
        known[card * (Card.Count + 1) + asCard] ??= new(CardController.Instance.GetAt(card), CardController.Instance.GetAt(asCard));

    public override string ToString() => IsAsWildcard ? $"{Card}.{AsCard}" : $"{Card}";
}
