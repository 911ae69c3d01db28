/*
 * Checks the order in which cards are shown and the pictures they get, in the hand and on the
 * table. Thirteen numbers make a suit, so 44 - 39 = 5 is a five. The hand is ordered with the wild
 * card in mind, a played group by its category.
 */
using Game.Fight;

namespace Battle.Tests;

public class CardOrderTests
{
    /// <summary>44 is the five of spades, 3 the three of diamonds, 15 the two of clubs, 27 the ace of hearts.</summary>
    [Theory]
    [InlineData(new[] { 44, 3, 15, 27 }, 5, new[] { 3, 27, 15, 44 }, "poker_3 poker_27 poker_15 poker_96", 3)]
    [InlineData(new[] { 16, 3, 4 }, 9, new[] { 16, 3, 4 }, "poker_16 poker_3 poker_4", 16)]
    [InlineData(new[] { 13, 3, 1 }, 42, new[] { 13, 1, 3 }, "poker_13 poker_1 poker_55", 3)]
    public void A_hand_rises_to_the_wild_cards(int[] dealt, int wildCard, int[] shown, string faces, int lowest)
    {
        // Threes are lowest and twos highest, clubs come before diamonds (16 before 3), and cards
        // of the wild card's rank go last whatever their own rank.
        Assert.Equal(shown, CardOrder.InHand(dealt, wildCard));
        // A wild card in the hand has a picture 52 higher: 44 + 52 = 96.
        Assert.Equal(faces, string.Join(' ', shown.Select(card => CardFaces.InHand(card, wildCard))));
        // The lowest card is found without regard to wild cards: when 42 makes threes wild, 3 lies
        // last but is still the lowest.
        Assert.Equal(lowest, CardOrder.LowestOf(dealt));
    }

    /// <summary>Ranks as they are counted, all in diamonds; 1 is the ace.</summary>
    [Theory]
    [InlineData(CardCategory.Straight, new[] { 1, 2, 3, 4, 5 }, new[] { 3, 4, 5, 1, 2 })]
    [InlineData(CardCategory.StraightFlush, new[] { 6, 5, 4, 3, 2 }, new[] { 2, 3, 4, 5, 6 })]
    [InlineData(CardCategory.Straight, new[] { 1, 10, 11, 12, 13 }, new[] { 10, 11, 12, 13, 1 })]
    [InlineData(CardCategory.Flush, new[] { 1, 2, 8, 4, 5 }, new[] { 1, 2, 4, 5, 8 })]
    [InlineData(CardCategory.FullHouse, new[] { 3, 3, 13, 13, 13 }, new[] { 13, 13, 13, 3, 3 })]
    [InlineData(CardCategory.FullHouse, new[] { 13, 3, 3, 3, 13 }, new[] { 3, 3, 3, 13, 13 })]
    [InlineData(CardCategory.FourOfAKind, new[] { 3, 9, 9, 9, 9 }, new[] { 9, 9, 9, 9, 3 })]
    [InlineData(CardCategory.FourOfAKind, new[] { 9, 9, 9, 9, 13 }, new[] { 9, 9, 9, 9, 13 })]
    public void A_played_group_reads_well(CardCategory category, int[] played, int[] read)
    {
        var cards = played.Select(rank => new MsgDataMessage.UseCardData { Card = rank, AsCard = rank });
        // Ace to five reads from the three, two to six from the two; the larger set of equal ranks
        // goes first.
        Assert.Equal(read, CardOrder.OnTable(cards, category).Select(used => used.AsCard));
    }

    /// <summary>Kings are wild.</summary>
    [Theory]
    [InlineData(13, 12, false, "poker_116")]
    [InlineData(13, 13, true, "poker_13")]
    [InlineData(12, 12, false, "poker_12")]
    public void A_wild_card_shows_what_it_counts_as_unless_it_is_alone(int card, int countsAs, bool isAlone, string face) =>
        Assert.Equal(face, CardFaces.OnTable(card, countsAs, isAlone, wildCard: 26));
}
