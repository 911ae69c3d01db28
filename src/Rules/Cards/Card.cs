namespace Game.Fight;

/// <summary>One playing card, known by its id: 1 to 13 are the diamonds from ace to king, then clubs, hearts and spades.</summary>
public sealed class Card(int id) : IEquatable<Card>
{
    public const int Ranks = 13, Suits = 4, Count = Ranks * Suits;

    public int ID { get; } = id;

    public Suit GetSuit() => IsReal
        ? (Suit)((ID - 1) / Ranks + 1)
        : throw new ArgumentOutOfRangeException();

    /// <summary>1 for the ace up to 13 for the king, 0 for the back of a card.</summary>
    public int GetRank() => IsReal ? (ID - 1) % Ranks + 1 : 0;

    /// <summary>The strength of the rank: 1 for a three up to 11 for a king, 12 for an ace and 13 for a two.</summary>
    public int GetValue() => GetRank() switch
    {
        0 => 0,
        var rank and <= 2 => rank + 11,
        var rank => rank - 2,
    };

    /// <summary>The place among all cards: 1 for the three of diamonds up to 52 for the two of spades.</summary>
    public int GetPosition() => (GetValue() - 1) * Suits + (int)GetSuit();

    public CardEnum GetCardEnum() => (CardEnum)ID;

    public bool Equals(Card? other) => other is not null && other.ID == ID;

    public override bool Equals(object? obj) => Equals(obj as Card);

    public override int GetHashCode() => ID;

    public override string ToString() => $"{GetSuit()}-{GetRank()}";

    bool IsReal => ID is >= 1 and <= Count;
}
