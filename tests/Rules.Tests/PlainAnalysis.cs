using Game.Fight;

namespace Rules.Tests;

/// <summary>
/// The analysis as one would write it down: every reading of every choice of cards, ordered the long way, of which the
/// strongest is kept. Slow, and simple enough to trust.
/// </summary>
static class PlainAnalysis
{
    sealed record Group(CardCategory Category, UsedCard[] Cards);

    public static List<CardGroup> Analyze(IEnumerable<Card> cards, IEnumerable<Card> wildCards)
    {
        var hand = cards.Order(CardComparer.Instance).ToArray();
        var wild = hand.Intersect(wildCards).ToArray();
        var asThemselves = hand.Select(card => new UsedCard(card, card)).ToArray();
        var usesByRank = asThemselves
            .Concat(from card in wild
                    from other in CardController.Instance.GetAllAvailableCards()
                    where !other.Equals(card)
                    select new UsedCard(card, other))
            .ToLookup(use => use.AsCard.GetRank());
        IEnumerable<UsedCard> Partners(UsedCard[] group) => usesByRank[group[0].AsCard.GetRank()]
            .Order(UsedCardComparer.Instance)
            .Where(use => !group.Any(member => member.Card.Equals(use.Card)))
            .DistinctBy(use => use.Card);
        List<Group> Extend(CardCategory category, IEnumerable<Group> groups) =>
            [.. from @group in groups from partner in Partners(@group.Cards) select new Group(category, [.. @group.Cards, partner])];

        var solos = asThemselves.Select(use => new Group(CardCategory.Solo, [use])).ToList();
        var pairs = Extend(CardCategory.Pair, solos);
        var threes = Extend(CardCategory.ThreeOfAKind, pairs);
        var fullHouses =
            from three in threes
            from pair in pairs
            where RankOf(three) != RankOf(pair) && !Physical(three).Intersect(Physical(pair)).Any()
            select new Group(CardCategory.FullHouse, [.. three.Cards, .. pair.Cards]);
        var fours =
            from four in Extend(CardCategory.FourOfAKind, threes)
            from fifth in asThemselves
            where RankOf(four) != fifth.Card.GetRank() && !Physical(four).Contains(fifth.Card)
            select new Group(CardCategory.FourOfAKind, [.. four.Cards, fifth]);

        return [.. solos.Concat(pairs).Concat(threes).Concat(Straights(hand, wild)).Concat(Flushes(hand, wild))
            .Concat(fullHouses).Concat(fours)
            .GroupBy(group => CardSet.Of(Physical(group)))
            .Select(readings => readings.Aggregate((best, next) => Compare(next, best) > 0 ? next : best))
            .Select(best => new CardGroup(best.Category, best.Cards))];
    }

    /// <summary>The order of strength, position by position.</summary>
    public static int Compare(CardGroup x, CardGroup y) =>
        Compare(new Group(x.CardCategory, [.. x.UsedCards]), new Group(y.CardCategory, [.. y.UsedCards]));

    static int Compare(Group x, Group y)
    {
        if (x.Category != y.Category)
            return x.Category - y.Category;
        if (x.Category is CardCategory.FullHouse or CardCategory.FourOfAKind)
            return LongestRunFirst(x).Zip(LongestRunFirst(y), CardComparer.Instance.Compare).FirstOrDefault(step => step != 0);
        var (first, second) = (HighestFirst(x), HighestFirst(y));
        return first.Zip(second, (a, b) => a.GetValue() - b.GetValue())
            .Append(CardComparer.Instance.Compare(first[0], second[0]))
            .FirstOrDefault(step => step != 0);
    }

    static Card[] HighestFirst(Group group) =>
        [.. group.Cards.Select(use => use.AsCard).OrderDescending(CardComparer.Instance)];

    static IEnumerable<Card> LongestRunFirst(Group group) =>
        HighestFirst(group).GroupBy(card => card.GetRank()).OrderByDescending(run => run.Count()).SelectMany(run => run);

    static IEnumerable<Card> Physical(Group group) => group.Cards.Select(use => use.Card);

    static int RankOf(Group group) => group.Cards[0].AsCard.GetRank();

    static IEnumerable<Group> Flushes(Card[] hand, Card[] wild) =>
        from suit in hand.GroupBy(card => card.GetSuit())
        from count in Enumerable.Range(2, 4)
        from kept in Combinations([.. suit], count)
        from standIns in Combinations([.. wild.Except(suit)], 5 - count)
        let two = CardController.Instance.GetAllAvailableCards().Single(card => card.GetSuit() == suit.Key && card.GetRank() == 2)
        select new Group(CardCategory.Flush,
            [.. kept.Select(card => new UsedCard(card, card)), .. standIns.Select(card => new UsedCard(card, two))]);

    static IEnumerable<Group> Straights(Card[] hand, Card[] wild) =>
        from lowest in Enumerable.Range(1, 10)
        let run = Enumerable.Range(lowest, 5).Select(place => (place - 1) % 13 + 1).ToArray()
        from count in Enumerable.Range(1, 5)
        from kept in Combinations([.. hand.Where(card => run.Contains(card.GetRank()))], count)
        where kept.DistinctBy(card => card.GetRank()).Count() == count
        from standIns in Combinations([.. wild.Except(kept)], 5 - count)
        select Straight(run, kept, new Queue<Card>(standIns));

    static Group Straight(int[] run, Card[] kept, Queue<Card> standIns)
    {
        var isFlush = kept.DistinctBy(card => card.GetSuit()).Count() == 1;
        var suit = isFlush ? kept[0].GetSuit() : Suit.Spades;
        return new Group(isFlush ? CardCategory.StraightFlush : CardCategory.Straight, [.. run.Select(rank =>
            kept.SingleOrDefault(card => card.GetRank() == rank) is { } card
                ? new UsedCard(card, card)
                : new UsedCard(standIns.Dequeue(), new Card(((int)suit - 1) * 13 + rank)))]);
    }

    static IEnumerable<Card[]> Combinations(Card[] cards, int count) => count == 0
        ? [[]]
        : cards.SelectMany((card, index) => Combinations(cards[(index + 1)..], count - 1).Select(rest => (Card[])[card, .. rest]));
}
