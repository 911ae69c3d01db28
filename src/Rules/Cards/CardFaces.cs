namespace Game.Fight;

/// <summary>Names the pictures of cards: wild ones have faces of their own in the hand, and show on the table what they count as.</summary>
public static class CardFaces
{
    const int RanksInSuit = 13;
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

    /// <summary>0 for an ace up to 12 for a king.</summary>
    public static int RankOf(int card) => (card - 1) % RanksInSuit;

    /// <summary>0 for diamonds up to 3 for spades.</summary>
    public static int SuitOf(int card) => (card - 1) / RanksInSuit;

    static string Name(int face) => $"poker_{face}";
}
