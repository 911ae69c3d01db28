using System.Numerics;

namespace Game.Fight;

/// <summary>A set of real cards: one bit a card, the lowest card in the lowest bit.</summary>
public readonly record struct CardSet(ulong Bits)
{
    public static CardSet Empty => default;

    public static CardSet All => new((1UL << Card.Count) - 1);

    public static CardSet Of(IEnumerable<Card> cards)
    {
        var set = Empty;
        foreach (var card in cards)
            set = set.With(card.GetPosition());
        return set;
    }

    public int Count => BitOperations.PopCount(Bits);

    public bool IsEmpty => Bits == 0;

    public CardSet Lowest => new(Bits & (~Bits + 1));

    public CardSet Highest => IsEmpty ? this : new(1UL << BitOperations.Log2(Bits));

    public List<Card> ToList()
    {
        var cards = new List<Card>(Count);
        foreach (var position in this)
            cards.Add(CardController.Instance.GetAt(position));
        return cards;
    }

    /// <summary>The cards' positions in the order of all cards, lowest first.</summary>
    public Enumerator GetEnumerator() => new(Bits);

    public bool Contains(CardSet others) => (others.Bits & ~Bits) == 0;

    public bool Overlaps(CardSet others) => (others.Bits & Bits) != 0;

    public CardSet With(CardSet others) => new(Bits | others.Bits);

    public CardSet And(CardSet others) => new(Bits & others.Bits);

    public CardSet Without(CardSet others) => new(Bits & ~others.Bits);

    public CardSet With(int position) => new(Bits | 1UL << position - 1);

    public CardSet Above(int position) => new(Bits & ulong.MaxValue << position);

    public CardSet Below(int position) => new(Bits & ~(ulong.MaxValue << position - 1));

    /// <summary>Keeps the cards of one playing value, from 1 for the threes to 13 for the twos.</summary>
    public CardSet OfValue(int value) => new(Bits & 0xfUL << 4 * (value - 1));

    public CardSet OfSuit(Suit suit) => new(Bits & 0x1_1111_1111_1111UL << (int)suit - 1);

    /// <summary>
    /// Names the cards. What a record says by itself would name its <see cref="Lowest"/>,
    /// which is one, too, and so on without end.
    /// </summary>
    public override string ToString() => string.Join(' ', ToList());

    /// <summary>Every choice of some of the cards, in which the higher cards change last.</summary>
    public IEnumerable<CardSet> Choose(int count)
    {
        if (count > Count)
            yield break;
        var chosen = 0UL;
        do
        {
            if (BitOperations.PopCount(chosen) == count)
                yield return new(chosen);
            chosen = chosen - Bits & Bits;
        }
        while (chosen != 0);
    }

    public struct Enumerator(ulong rest)
    {
        public int Current { get; private set; }

        public bool MoveNext()
        {
            if (rest == 0)
                return false;
            Current = BitOperations.TrailingZeroCount(rest) + 1;
            rest &= rest - 1;
            return true;
        }
    }
}
