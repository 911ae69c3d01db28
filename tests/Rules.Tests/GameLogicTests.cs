using CsCheck;
using Game.Fight;

namespace Rules.Tests;

public class GameLogicTests
{
    static readonly GameLogic Logic = GameLogic.Instance;

    [Theory]
    [InlineData(CardCategory.None, "Solo Pair ThreeOfAKind Straight Flush FullHouse FourOfAKind StraightFlush")]
    [InlineData(CardCategory.Solo, "Solo Pass")]
    [InlineData(CardCategory.Pair, "Pair Pass")]
    [InlineData(CardCategory.ThreeOfAKind, "ThreeOfAKind Pass")]
    [InlineData(CardCategory.Straight, "Straight Flush FullHouse FourOfAKind StraightFlush Pass")]
    [InlineData(CardCategory.FullHouse, "FullHouse FourOfAKind StraightFlush Pass")]
    [InlineData(CardCategory.StraightFlush, "StraightFlush Pass")]
    [InlineData(CardCategory.Pass, "Pass")]
    [InlineData((CardCategory)12, "Pass")]
    public void Categories_follow_each_other(CardCategory table, string allowed) =>
        Assert.Equal(allowed, string.Join(' ', Logic.GetAllowedCategory(table)));

    [Theory]
    // The highest suit decides between equal ranks.
    [InlineData(CardCategory.Solo, "9h", "9s")]
    [InlineData(CardCategory.Pair, "9h 9c", "9s 9d")]
    // 3-7 is the lowest straight, and those with a two are the highest.
    [InlineData(CardCategory.Straight, "3d 4c 5c 6c 7s", "4d 5d 6d 7d 8c")]
    [InlineData(CardCategory.Straight, "10d Jd Qd Kd As", "2d 3c 4c 5c 6c")]
    [InlineData(CardCategory.Straight, "2s 3c 4c 5c 6c", "Ad 2d 3d 4d 5c")]
    // A flush goes by rank down to the last card before the suit counts.
    [InlineData(CardCategory.Flush, "Ks 10s 8s 6s 3s", "Kd 10d 8d 6d 4d")]
    [InlineData(CardCategory.Flush, "Kd 10d 8d 6d 4d", "Ks 10s 8s 6s 4s")]
    // The three and the four decide, whatever goes with them.
    [InlineData(CardCategory.FullHouse, "8d 8c 8h Ad As", "9d 9c 9h 3d 3c")]
    [InlineData(CardCategory.FourOfAKind, "4d 4c 4h 4s 2s", "5d 5c 5h 5s 3d")]
    public void Stronger_groups_beat_weaker_ones(CardCategory category, string table, string attempt)
    {
        var (current, attempted) = (Cards.Group(category, table), Cards.Group(category, attempt));

        Assert.True(Logic.CanCardGroupDiscarded(current, attempted));
        Assert.False(Logic.CanCardGroupDiscarded(attempted, current));
    }

    [Fact]
    public void An_equal_group_is_not_enough() => Assert.False(Logic.CanCardGroupDiscarded(
        Cards.Group(CardCategory.Pair, "8s 8h"), Cards.Group(CardCategory.Pair, "8s 2d=8h")));

    [Theory]
    // Leading: everything and no pass. Groups that spare wild cards come first, whatever their strength.
    [InlineData("3d 9c 9s 2h", "", CardCategory.None, "Solo: 3d, 9c, 9s, 2h; Pair: 9c 9s, 3d 2h=3d, 9c 2h=9d, 9s 2h=9d; ThreeOfAKind: 9c 9s 2h=9d")]
    [InlineData("3d 9c 9s 2h", "9h", CardCategory.Solo, "Pass: ; Solo: 9s, 2h")]
    [InlineData("3d 9c 9s 2h", "Kd Kc", CardCategory.Pair, "Pass: ; Pair: ")]
    [InlineData("3d 9c 9s 2h", "", CardCategory.Pass, "Pass: ")]
    // The straight that will do stands before the stronger four of a kind.
    [InlineData("4c 5d 6h 7s 8d 8c 8h 8s", "3d 4d 5c 6c 7c", CardCategory.Straight,
        "Pass: ; Straight: 4c 5d 6h 7s 8d, 4c 5d 6h 7s 8c, 4c 5d 6h 7s 8h, 4c 5d 6h 7s 8s; "
        + "FourOfAKind: 8d 8c 8h 8s 4c, 8d 8c 8h 8s 5d, 8d 8c 8h 8s 6h, 8d 8c 8h 8s 7s")]
    public void Suggests_what_can_be_played(string hand, string table, CardCategory category, string expected)
    {
        var cards = Cards.Parse(hand);

        var analysis = new CardAnalyzer().Analyze(cards, Cards.OfRank(2));
        var suggestions = Logic.GetSuggestedCardGroup(Cards.Group(category, table), cards, analysis);

        Assert.Equal(expected, string.Join("; ", suggestions.Select(entry =>
            $"{entry.Key}: {string.Join(", ", entry.Value.Select(Cards.Format))}")));
    }

    [Theory]
    [InlineData("9c 9s", "8d 8c", CardCategory.Pair, "9c 9s", "9c 9s")]
    [InlineData("3d 9c 9s", "8d 8c", CardCategory.Pair, null, "9c 9s")]
    [InlineData("3d 9c 9s", "", CardCategory.None, null, "9c 9s")]
    // A sweep over a full house takes it, not one of its pairs.
    [InlineData("6d 6c 6h 9c 9s", "", CardCategory.None, "6d 6c 6h 9c 9s", "6d 6c 6h 9c 9s")]
    [InlineData("3d", "9c", CardCategory.Solo, null, null)]
    public void Understands_a_selection(string selected, string table, CardCategory category, string? exact, string? swept)
    {
        var hand = Cards.Parse("3d 6d 6c 6h 9c 9s");
        var analysis = new CardAnalyzer().Analyze(hand, []);
        var (current, cards) = (Cards.Group(category, table), Cards.Parse(selected));

        Logic.TryGetBestCardGroup(current, cards, analysis, exactMatch: true, out var exactGroup);
        Logic.TryGetBestCardGroupByBoxSelect(current, cards, Logic.GetSuggestedCardGroup(current, hand, analysis), out var sweptGroup);

        Assert.Equal(exact, exactGroup is null ? null : Cards.Format(exactGroup));
        Assert.Equal(swept, sweptGroup is null ? null : Cards.Format(sweptGroup));
    }

    [Fact]
    public void Splits_a_hand_in_every_way()
    {
        var hand = Cards.Parse("3d 3c 4d");
        var groups = new CardAnalyzer().Analyze(hand, []).Values.SelectMany(list => list).ToList();

        Assert.Equal(["4d | 3c | 3d", "4d | 3d 3c"], Logic.GetCardListCombination(hand, groups)
            .Select(split => string.Join(" | ", split.Select(Cards.Format))));
    }

    /// <summary>Both orders follow category and then strength; the one in which groups are offered spares wild cards first.</summary>
    [Fact]
    public void Groups_have_two_orders() => Gen.Shuffle(Enumerable.Range(1, 52).ToArray(), 13).Sample(deal =>
    {
        var found = new CardAnalyzer().Analyze(deal.Select(id => new Card(id)), Cards.OfRank(deal[0] % 13 + 1));
        var groups = found.Values.SelectMany(list => list).ToArray();
        Random.Shared.Shuffle(groups);
        Assert.All(groups.Zip(groups.Skip(1)), pair =>
        {
            var (x, y) = pair;
            var strength = PlainAnalysis.Compare(x, y);
            Assert.Equal(Math.Sign(strength), Math.Sign(new CardGroupGeneralComparer(isWildcardLast: false).Compare(x, y)));
            var offered = x.CardCategory == y.CardCategory && x.UseWildCardCount != y.UseWildCardCount
                ? x.UseWildCardCount - y.UseWildCardCount
                : strength;
            Assert.Equal(Math.Sign(offered), Math.Sign(CardGroupDisplayComparer.Instance.Compare(x, y)));
        });
    }, iter: 60);

    [Theory]
    [InlineData(0, "[]")]
    [InlineData(2, "[ab][ac][bc]")]
    [InlineData(4, "")]
    [InlineData(-1, "")]
    public void Choices_keep_the_order_of_the_elements(int count, string choices) =>
        Assert.Equal(choices, string.Concat(CardAnalyzer.GetKCombinations("abc", count).Select(choice => $"[{string.Concat(choice)}]")));

    [Fact]
    public void Keys_tell_card_lists_apart()
    {
        Assert.Equal(1027u, Logic.GetCardListUniqueKey(Cards.Parse("3c 3d")));
        Assert.True(CardListEqualityComparer.Instance.Equals(Cards.Parse("3c 3d"), Cards.Parse("3d 3c")));
        Assert.False(CardListEqualityComparer.Instance.Equals(Cards.Parse("3c 3d"), Cards.Parse("3d 3h")));
    }

    [Fact]
    public void A_set_can_be_printed() => Assert.Equal("Diamonds-3 Spades-2", $"{CardSet.Of(Cards.Parse("2s 3d"))}");
}
