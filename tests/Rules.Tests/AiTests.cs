using Game.Fight;

namespace Rules.Tests;

public class AiTests
{
    [Fact]
    public void Hands_score_by_cards_groups_and_wild_cards()
    {
        // Positions 1, 2 and 49; a pair gives 12 points, and without wild cards the factor is 1.1 to the power of -4.
        var plain = Ai.Instance.EstimateCardListScore(Cards.Parse("3d 3c 2d"), []);
        Assert.Equal((0.4 * 52 / 558 + 0.6 * 12 / 198) / 1.4641, plain, 10);

        // With the two wild there are three pairs and one three of a kind: 86 points.
        var wild = Ai.Instance.EstimateCardListScore(Cards.Parse("3d 3c 2d"), Cards.OfRank(2));
        Assert.Equal((0.32 * 52 / 558 + 0.48 * 12 / 198 + 0.2 * 86 / 1980) * 1.1 / 1.4641, wild, 10);
    }

    [Theory]
    [InlineData(CardCategory.Pair, "2d 2c", 3, -2000)]
    [InlineData(CardCategory.Pair, "2d 2c", 2, -1950)]
    [InlineData(CardCategory.Pair, "3d 3c", 3, -1500)]
    [InlineData(CardCategory.Pair, "3d 3c", 2, -1450)]
    public void Nothing_is_better_than_going_out(CardCategory category, string cards, int lowestCardLeft, double score) =>
        Assert.Equal(score, Ai.Instance.CalculateScore(Cards.Group(category, cards), [], CardGroup.None, 2, lowestCardLeft));

    [Fact]
    public void Finds_the_play_that_leaves_the_best_rest()
    {
        var hand = Cards.Parse("3d 9c 9s");
        var groups = new CardAnalyzer().Analyze(hand, []).Values.SelectMany(list => list);
        var splits = GameLogic.Instance.GetCardListCombination(hand, [.. groups]);

        var lead = Ai.Instance.findBestCardGroup(hand, splits, restrictSmallestCard: true, CardGroup.None, 10, 10);
        Assert.Equal("3d", Cards.Format(lead.ActionCardGroup!));
        Assert.Equal(["9c 9s"], lead.RemainingCardGroup!.Select(Cards.Format));

        // The next player would go out on anything but the highest single.
        var stop = Ai.Instance.findBestCardGroup(hand, splits, false, Cards.Group(CardCategory.Solo, "5d"), 1, 1);
        Assert.Equal("9s", Cards.Format(stop.ActionCardGroup!));
    }
}
