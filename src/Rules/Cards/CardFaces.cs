namespace Game.Fight;

/// <summary>Names the pictures of cards: wild ones have faces of their own in the hand, and show on the table what they count as.</summary>
public static class CardFaces
{
    /// <summary>What <see cref="RankOf"/> gives for a two.</summary>
    public const int Two = 1;

    const int FirstWildInHand = 53;
    const int FirstWildRank = 105;

    public static bool IsWild(int card, int wildCard) => RankOf(card) == RankOf(wildCard);

    public static string InHand(int card, int wildCard) => Name(IsWild(card, wildCard) ? FirstWildInHand - 1 + card : card);

    /// <summary>A wild card that is played alone is what it is.</summary>
    /// <param name="asCard">What it counts as in its group.</param>
    public static string OnTable(int card, int asCard, bool isAlone, int wildCard) => Name(NumberOnTable(card, asCard, isAlone, wildCard));

    /// <summary>By this number the picture is called, and the material of a card in space.</summary>
    public static int NumberOnTable(int card, int asCard, bool isAlone, int wildCard) =>
        IsWild(card, wildCard) && !isAlone ? FirstWildRank + RankOf(asCard) : card;

    /// <summary>A card that a face on the table counts as; of a wild one only the rank is known.</summary>
    public static int CardOf(int numberOnTable) => numberOnTable < FirstWildRank ? numberOnTable : numberOnTable - FirstWildRank + 1;

    public static string OfWildRank(int card) => Name(FirstWildRank + RankOf(card));

    /// <summary>The kind of group that lies there. A wild face goes with any suit.</summary>
    /// <param name="faces">By their numbers on the table, or as the cards that they count as.</param>
    public static CardCategory KindOf(IReadOnlyCollection<int> faces)
    {
        var ranks = faces.GroupBy(face => RankOf(CardOf(face)), (rank, equal) => (Rank: rank, Count: equal.Count()))
            .OrderBy(rank => rank.Rank).ToArray();
        var isOfOneSuit = faces.Where(face => face < FirstWildRank).Select(SuitOf).Distinct().Count() == 1;
        return (faces.Count, ranks.Length) switch
        {
            (0, _) => CardCategory.Pass,
            (1, _) => CardCategory.Solo,
            (2, 1) => CardCategory.Pair,
            (3, 1) => CardCategory.ThreeOfAKind,
            (4, 1) => CardCategory.FourOfAKind,
            (5, 2) => ranks.Any(rank => rank.Count == 4) ? CardCategory.FourOfAKind : CardCategory.FullHouse,
            (5, 5) when ranks[4].Rank - ranks[0].Rank == 4 || ranks is [(0, _), (9, _), ..] =>
                isOfOneSuit ? CardCategory.StraightFlush : CardCategory.Straight,
            (5, _) when isOfOneSuit => CardCategory.Flush,
            _ => CardCategory.None,
        };
    }

    /// <summary>0 for an ace up to 12 for a king.</summary>
    public static int RankOf(int card) => (card - 1) % Card.Ranks;

    /// <summary>0 for diamonds up to 3 for spades.</summary>
    public static int SuitOf(int card) => (card - 1) / Card.Ranks;

    static string Name(int face) => $"poker_{face}";
}
