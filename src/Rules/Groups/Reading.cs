namespace Game.Fight;

/// <summary>
/// What each of up to five cards counts as, packed into one number: a hand with wild cards has thousands of readings,
/// and only the few that are kept become objects.
/// </summary>
readonly record struct Reading(ulong Uses, CardSet Cards)
{
    const int CardBits = 6;
    const int UseBits = 2 * CardBits;
    const int CardMask = (1 << CardBits) - 1;

    public static Reading Of(IEnumerable<UsedCard> usedCards) => usedCards.Aggregate(default(Reading),
        (reading, used) => reading.With(used.Card.GetPosition(), used.AsCard.GetPosition()));

    /// <summary>Adds a card; both are told by their position in the order of all cards.</summary>
    public Reading With(int card, int asCard) =>
        new(Uses << UseBits | (uint)(card << CardBits | asCard), Cards.With(card));

    public Reading With(Reading others) =>
        new(Uses << UseBits * others.Cards.Count | others.Uses, Cards.With(others.Cards));

    /// <summary>Adds cards, lowest first, each as itself or all as one other card.</summary>
    public Reading WithEach(CardSet cards, int? asCard = null)
    {
        var reading = this;
        foreach (var card in cards)
            reading = reading.With(card, asCard ?? card);
        return reading;
    }

    /// <summary>The playing value of the last card, which is that of all in groups of one rank.</summary>
    public int Value => ValueOf(AsCard(Uses));

    public UsedCard[] ToUsedCards()
    {
        var usedCards = new UsedCard[Cards.Count];
        var uses = Uses;
        for (var index = usedCards.Length - 1; index >= 0; index--, uses >>= UseBits)
            usedCards[index] = UsedCard.Of(AsCard(uses >> CardBits), AsCard(uses));
        return usedCards;
    }

    /// <summary>
    /// A number that is greater for the stronger group. Within a category the ranks decide, from the highest card down,
    /// and then the suit of the highest card. In a full house and a four of a kind the longer run of equal ranks comes
    /// first, and every card's suit counts.
    /// </summary>
    public long GetStrength(CardCategory category)
    {
        var byRuns = category is CardCategory.FullHouse or CardCategory.FourOfAKind;
        Span<int> cards = stackalloc int[CardGroup.MostCards];
        var count = 0;
        for (var uses = Uses; uses != 0 && count < CardGroup.MostCards; uses >>= UseBits)
            cards[count++] = byRuns ? RunLength(AsCard(uses)) << CardBits | AsCard(uses) : AsCard(uses);
        cards = cards[..count];
        cards.Sort();

        var details = 0L;
        for (var index = count - 1; index >= 0; index--)
            details = details << CardBits | (uint)(byRuns ? cards[index] & CardMask : ValueOf(cards[index]));
        var highestCard = count > 0 ? cards[^1] & CardMask : 0;
        return (long)category << (CardGroup.MostCards + 1) * CardBits | details << CardBits | (uint)highestCard;
    }

    int RunLength(int card)
    {
        var length = 0;
        for (var uses = Uses; uses != 0; uses >>= UseBits)
            length += ValueOf(AsCard(uses)) == ValueOf(card) ? 1 : 0;
        return length;
    }

    static int AsCard(ulong use) => (int)use & CardMask;

    static int ValueOf(int card) => (card + 3) / 4;
}
