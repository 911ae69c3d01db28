namespace Game.Fight;

/// <summary>The orders in which cards are read.</summary>
public static class CardOrder
{
    /// <summary>Cards in the hand: from three to king, then aces, twos, and last the wild ones. Equal ranks stay as dealt.</summary>
    public static List<int> InHand(IEnumerable<int> cards, int wildCard) =>
        [.. cards.OrderBy(card => CardFaces.IsWild(card, wildCard)).ThenBy(ValueOf)];

    /// <summary>The card that the first play of a game must hold, whether it is wild or not.</summary>
    public static int LowestOf(IEnumerable<int> cards) => cards.MinBy(ValueOf);

    /// <summary>A played group as it is read: straights rise to their end, the rank with the most cards comes first.</summary>
    public static List<MsgDataMessage.UseCardData> OnTable(IEnumerable<MsgDataMessage.UseCardData> cards, CardCategory category)
    {
        var sorted = cards.OrderBy(used => CardFaces.RankOf(used.AsCard)).ToList();
        return category switch
        {
            CardCategory.Straight or CardCategory.StraightFlush when StartsWithAce() =>
                EndsWithTwo() ? [.. sorted[2..], .. sorted[..2]] : [.. sorted[1..], sorted[0]],
            CardCategory.FullHouse or CardCategory.FourOfAKind =>
                [.. sorted.GroupBy(used => CardFaces.RankOf(used.AsCard)).OrderByDescending(rank => rank.Count()).SelectMany(rank => rank)],
            _ => sorted,
        };

        bool StartsWithAce() => CardFaces.RankOf(sorted[0].AsCard) == 0;
        bool EndsWithTwo() => CardFaces.RankOf(sorted[1].AsCard) == CardFaces.Two;
    }

    /// <summary>What a played group is, where nobody has said it.</summary>
    public static CardCategory KindOf(IEnumerable<MsgDataMessage.UseCardData> cards) =>
        CardFaces.KindOf([.. cards.Select(used => used.AsCard)]);

    /// <summary>0 for a three up to 12 for a two.</summary>
    static int ValueOf(int card) => (CardFaces.RankOf(card) + Card.Ranks - 2) % Card.Ranks;
}
