using System.Runtime.InteropServices;

namespace Game.Fight;

/// <summary>Finds everything that a hand can play, and keeps the strongest reading of each set of cards.</summary>
sealed class HandReadings(CardSet hand, CardSet wildCards)
{
    readonly Dictionary<CardSet, (long Strength, CardCategory Category, Reading Reading)> best = new(wildCards.IsEmpty ? 0 : 512);
    readonly List<Reading> pairs = [];
    readonly List<Reading> threes = [];

    /// <summary>The readings, weakest first; among equals those with lower cards come first.</summary>
    public IReadOnlyList<(long Strength, CardCategory Category, Reading Reading)> InOrder()
    {
        (long Strength, CardCategory, Reading Reading)[] readings = [.. best.Values];
        Array.Sort(readings, static (one, other) =>
            one.Strength != other.Strength
                ? one.Strength.CompareTo(other.Strength)
                : one.Reading.Cards.Bits.CompareTo(other.Reading.Cards.Bits));
        return readings;
    }

    public void AddSolos()
    {
        foreach (var card in hand)
            Add(CardCategory.Solo, default(Reading).With(card, card));
    }

    public void AddPairs()
    {
        pairs.AddRange(OfOneRank(2));
        pairs.ForEach(pair => Add(CardCategory.Pair, pair));
    }

    public void AddThrees()
    {
        threes.AddRange(OfOneRank(3));
        threes.ForEach(three => Add(CardCategory.ThreeOfAKind, three));
    }

    public void AddFullHouses()
    {
        foreach (var three in threes)
            foreach (var pair in pairs)
                if (three.Value != pair.Value && !three.Cards.Overlaps(pair.Cards))
                    Add(CardCategory.FullHouse, three.With(pair));
    }

    /// <summary>A four of a kind takes along a fifth card, which is never a stand-in.</summary>
    public void AddFours()
    {
        foreach (var four in OfOneRank(4))
            foreach (var fifth in hand.Without(four.Cards).Without(hand.OfValue(four.Value)))
                Add(CardCategory.FourOfAKind, four.With(fifth, fifth));
    }

    /// <summary>Wild cards of other suits fill up a flush, each as the two of its suit.</summary>
    public void AddFlushes()
    {
        foreach (var suit in Enum.GetValues<Suit>())
        {
            var own = hand.OfSuit(suit);
            var others = wildCards.Without(own);
            for (var count = 2; count <= CardGroup.MostCards; count++)
                foreach (var kept in own.Choose(count))
                    foreach (var standIns in others.Choose(CardGroup.MostCards - count))
                        Add(CardCategory.Flush, default(Reading)
                            .WithEach(kept)
                            .WithEach(standIns, asCard: PositionOf(Card.Ranks, suit)));
        }
    }

    /// <summary>
    /// Ten runs, the lowest card from ace to ten. A wild card stands in even for a card of its own rank: as the spade in
    /// a straight, as the card in suit where all others share one.
    /// </summary>
    public void AddStraights()
    {
        var naturals = hand.Without(wildCards);
        for (var lowestRank = 1; lowestRank <= 10; lowestRank++)
        {
            FillStraight(new(CardCategory.Straight, lowestRank, naturals, Suit.Spades), 0, wildCards, default);
            foreach (var suit in Enum.GetValues<Suit>())
                FillStraight(new(CardCategory.StraightFlush, lowestRank, naturals.OfSuit(suit), suit), 0, wildCards, default);
        }
    }

    readonly record struct Run(CardCategory Category, int LowestRank, CardSet Naturals, Suit StandInSuit)
    {
        public int ValueAt(int place) => new Card((LowestRank + place - 1) % Card.Ranks + 1).GetValue();
    }

    void FillStraight(in Run run, int place, CardSet standIns, Reading reading)
    {
        if (place == CardGroup.MostCards)
        {
            Add(run.Category, reading);
            return;
        }
        var value = run.ValueAt(place);
        foreach (var card in run.Naturals.OfValue(value))
            FillStraight(run, place + 1, standIns, reading.With(card, card));
        foreach (var card in standIns)
            FillStraight(run, place + 1, standIns.Above(card), reading.With(card, PositionOf(value, run.StandInSuit)));
    }

    /// <summary>
    /// Equal cards of every rank that the hand holds. The highest counts as itself, and so do all that aren't wild;
    /// every other wild card counts as the diamond of the rank.
    /// </summary>
    IEnumerable<Reading> OfOneRank(int count)
    {
        for (var value = 1; value <= Card.Ranks; value++)
        {
            var own = hand.OfValue(value);
            foreach (var cards in own.With(wildCards).Choose(count))
                if (cards.Overlaps(own))
                    yield return AsOneRank(cards, value);
        }
    }

    Reading AsOneRank(CardSet cards, int value)
    {
        var asThemselves = cards.OfValue(value).Highest.With(cards.Without(wildCards));
        return default(Reading)
            .WithEach(asThemselves)
            .WithEach(cards.Without(asThemselves), asCard: PositionOf(value, Suit.Diamonds));
    }

    static int PositionOf(int value, Suit suit) => (value - 1) * Card.Suits + (int)suit;

    void Add(CardCategory category, Reading reading)
    {
        var strength = reading.GetStrength(category);
        ref var best = ref CollectionsMarshal.GetValueRefOrAddDefault(this.best, reading.Cards, out _);
        if (strength > best.Strength)
            best = (strength, category, reading);
    }
}
