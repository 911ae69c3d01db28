namespace Game.Fight;

/// <summary>A card in a group, and the card that it counts as there; the two differ when a wild card stands in for another.</summary>
public sealed class UsedCard(Card card, Card asCard)
{
    public Card Card { get; } = card;

    public Card AsCard { get; } = asCard;

    public bool IsAsWildcard => !Card.Equals(AsCard);

    public override string ToString() => IsAsWildcard ? $"{Card}.{AsCard}" : $"{Card}";
}
