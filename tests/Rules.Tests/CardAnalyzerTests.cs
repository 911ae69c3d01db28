using CsCheck;
using Game.Fight;

namespace Rules.Tests;

public class CardAnalyzerTests
{
    [Fact]
    public void Finds_the_strongest_reading_of_every_playable_set_of_cards() =>
        Gen.Select(Gen.Shuffle(Enumerable.Range(1, 52).ToArray(), 13), Gen.Int[1, 13], Gen.Int[0, 4]).Sample((deal, wildRank, held) =>
        {
            // Plain deals rarely hold more than two wild cards, so some are put in.
            var wildCards = Cards.OfRank(wildRank);
            var hand = wildCards.Take(held).Union(deal.Select(id => new Card(id))).Take(13).ToList();

            var found = new CardAnalyzer().Analyze(hand, wildCards);

            var expected = PlainAnalysis.Analyze(hand, wildCards).ToDictionary(group => group.Cards);
            var groups = found.Values.SelectMany(list => list).ToList();
            Assert.Equal(expected.Keys.ToHashSet(), groups.Select(group => group.Cards).ToHashSet());
            Assert.Equal(expected.Count, groups.Count);
            Assert.All(groups, group =>
            {
                var plain = expected[group.Cards];
                Assert.True(PlainAnalysis.Compare(plain, group) == 0 && plain.UseWildCardCount == group.UseWildCardCount,
                    $"{group} instead of {plain}");
            });
            // What lies on the table tells its kind by itself, even if only the rank of a stand-in is seen.
            Assert.All(groups, group =>
            {
                var isAlone = group.UsedCards.Count == 1;
                Assert.Equal(group.CardCategory, CardFaces.KindOf([.. group.UsedCards.Select(used => used.AsCard.ID)]));
                var faces = group.UsedCards.Select(used => CardFaces.NumberOnTable(used.Card.ID, used.AsCard.ID, isAlone, wildRank));
                Assert.Equal(group.CardCategory, CardFaces.KindOf([.. faces]));
            });
            Assert.Equal(found.Keys.Order(), found.Keys);
            Assert.All(found.Values, list =>
                Assert.All(list.Zip(list.Skip(1)), pair => Assert.True(PlainAnalysis.Compare(pair.First, pair.Second) <= 0)));
        }, iter: 60);

    [Theory]
    [InlineData("", 0, "")]
    [InlineData("5d 5s", 0, "Solo 5d, Solo 5s, Pair 5d 5s")]
    // Wild cards pair up as the diamond, and never stand alone for another card.
    [InlineData("5s 2h", 2, "Solo 5s, Solo 2h, Pair 5s 2h=5d")]
    [InlineData("2h 2s", 2, "Solo 2h, Solo 2s, Pair 2s 2h=2d")]
    public void Lists_all_groups(string hand, int wildRank, string groups) =>
        Assert.Equal(groups, string.Join(", ", Analyze(hand, wildRank)));

    [Theory]
    // A four of a kind needs a fifth card, and that is always itself.
    [InlineData("7d 7c 7h 7s", 0, null)]
    [InlineData("7d 7c 7h 7s 9c", 0, "FourOfAKind 7d 7c 7h 7s 9c")]
    [InlineData("5s 5h 5d 2h 9c", 2, "FourOfAKind 5d 5h 5s 2h=5d 9c")]
    // Five cards count as the best that they can be.
    [InlineData("3s 4s 5s 6s 7s", 0, "StraightFlush 3s 4s 5s 6s 7s")]
    [InlineData("3s 4s 5s 6s 8s", 0, "Flush 3s 4s 5s 6s 8s")]
    [InlineData("5c 2d 2c 2h 2s", 2, "StraightFlush 2d=Ac 2c 2h=3c 2s=4c 5c")]
    [InlineData("Ks As 4d 4c 4h", 4, "StraightFlush 4d=10s 4c=Js 4h=Qs Ks As")]
    // Straights run up to the ace and not around it.
    [InlineData("10s Js Qs Ks As", 0, "StraightFlush 10s Js Qs Ks As")]
    [InlineData("Js Qs Ks As 2s", 0, "Flush Js Qs Ks As 2s")]
    [InlineData("Jd Qc Kh As 2d", 0, null)]
    [InlineData("Ad 2c 3h 4s 5d", 0, "Straight Ad 2c 3h 4s 5d")]
    // A wild card stands in even where it could be itself.
    [InlineData("5c 6d 7h 8s 9d", 7, "Straight 5c 6d 7h=7s 8s 9d")]
    // In a flush all stand-ins count as the two.
    [InlineData("3s 6s 9s 4h 4c", 4, "Flush 3s 6s 9s 4c=2s 4h=2s")]
    public void Reads_five_cards(string hand, int wildRank, string? reading) =>
        Assert.Equal(reading, Analyze(hand, wildRank).SingleOrDefault(group => group.Count(letter => letter == ' ') == 5));

    static IEnumerable<string> Analyze(string hand, int wildRank) =>
        from entry in new CardAnalyzer().Analyze(Cards.Parse(hand), wildRank == 0 ? [] : Cards.OfRank(wildRank))
        from @group in entry.Value
        select $"{entry.Key} {Cards.Format(@group)}";
}
