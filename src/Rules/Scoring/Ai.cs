using Quorvel.Core.Bases;

namespace Game.Fight;

/// <summary>Puts numbers to hands and plays.</summary>
/// <remarks>The regulars don't ask it: they think in Practice/ComputerPlayers/ComputerPlayer, which looks at the whole table.</remarks>
public sealed class Ai : Singleton<Ai>
{
    const double WorstScore = 100_000_000;
    const int FirstTwo = 49;

    const double MostCardPoints = 558;
    const double MostCategoryPoints = 198;
    const double MostWildPoints = 1980;
    const double WildFactor = 1.1;
    const int MostWildCards = 4;

    /// <summary>How strong a hand is, from 0 to 1.</summary>
    public double EstimateCardListScore(List<Card> cardList, List<Card> wildCardList)
    {
        var wildCards = cardList.Intersect(wildCardList).Count();
        var wildWeight = wildCards > 0 ? 0.2 : 0;

        var groups = new CardAnalyzer().Analyze(cardList, []).Values.SelectMany(list => list);
        var bestSplit = new HandPlan(groups, group => -PointsOf(group.CardCategory));
        var categoryPoints = -bestSplit.CostOf(CardSet.Of(cardList));
        var wildPoints = wildCards == 0
            ? 0
            : new CardAnalyzer().Analyze(cardList, wildCardList).Sum(entry => PointsOf(entry.Key) * entry.Value.Count);

        return Math.Pow(WildFactor, Math.Min(wildCards, MostWildCards) - MostWildCards) * (
            0.4 * (1 - wildWeight) * Share(cardList.Sum(card => card.GetPosition()), MostCardPoints)
            + 0.6 * (1 - wildWeight) * Share(categoryPoints, MostCategoryPoints)
            + wildWeight * Share(wildPoints, MostWildPoints));

        static double Share(double points, double most) => Math.Min(points, most) / most;
    }

    /// <param name="cardListCombination">Ways to split the hand, as <see cref="GameLogic.GetCardListCombination"/> finds them.</param>
    /// <param name="restrictSmallestCard">The play has to hold the lowest card of the hand.</param>
    /// <param name="lowestCardLeft">The cards in the smallest hand of the others.</param>
    public AiActionResult findBestCardGroup(
        List<Card> cardList, List<List<CardGroup>> cardListCombination, bool restrictSmallestCard,
        CardGroup currentCardGroup, int lowestCardLeft, int nextPlayerCardLeft)
    {
        var required = restrictSmallestCard ? CardSet.Of(cardList).Lowest : CardSet.Empty;
        var passes = cardListCombination.Select(split => new AiAction(CardGroup.Pass, split));
        var plays =
            from split in cardListCombination
            from play in split
            where play.Cards.Contains(required) && GameLogic.Instance.CanCardGroupDiscarded(currentCardGroup, play)
            select new AiAction(play, [.. split.Where(kept => kept != play)]);
        var actions = passes.Concat(plays).ToList();
        if (nextPlayerCardLeft == 1 && currentCardGroup.CardCategory == CardCategory.Solo)
            KeepStrongestSolo(actions);

        return actions
            .Select(action => new AiActionResult(
                CalculateScore(action.ActionCardGroup, action.RemainingCardGroup, currentCardGroup, cardList.Count, lowestCardLeft),
                action.ActionCardGroup, action.RemainingCardGroup))
            .Where(result => result.Score < WorstScore)
            .MinBy(result => result.Score) ?? new(WorstScore, null, null);
    }

    /// <summary>The score of a play by the groups that it leaves; lower is better.</summary>
    public double CalculateScore(
        CardGroup chosenGroup, IReadOnlyList<CardGroup> cardGroups, CardGroup currentCardGroup, int myCardLeft, int lowestCardLeft)
    {
        var haste = myCardLeft < 1
            ? 1
            : 1 + 0.9 * (myCardLeft - lowestCardLeft) / myCardLeft + 2.1 * (1 - Math.Pow(lowestCardLeft / 13.0, 3.5));
        var keptCards = cardGroups.SelectMany(group => group.UsedCards).Select(used => used.Card).ToList();

        var score = cardGroups.Sum(group => ScoreOfKept(group, currentCardGroup.CardCategory, lowestCardLeft, haste));
        if (cardGroups.Count == 0)
            score -= chosenGroup.UsedCards.Any(used => used.AsCard.GetRank() == 2) ? 2000 : 1500;
        if (lowestCardLeft == 1)
            score += 30 * keptCards.Count(card => card.GetRank() == 2);
        else if (lowestCardLeft == 2 && chosenGroup.CardCategory == CardCategory.Pair)
            score += 50;
        score += keptCards.Sum(card => 15 * haste + KeepCost(card));
        if (lowestCardLeft == 1 && chosenGroup.CardCategory is CardCategory.Solo or CardCategory.Pass)
            score += 100 * haste * keptCards.Sum(LastCardCost);
        return score;
    }

    /// <summary>A good group is worth keeping, unless the game may end before it can be played.</summary>
    static double ScoreOfKept(CardGroup group, CardCategory table, int lowestCardLeft, double haste)
    {
        var isLate = lowestCardLeft == 1;
        var isLeading = table == CardCategory.None;
        return group.CardCategory switch
        {
            CardCategory.Solo => isLate ? 0 : KeepCost(group.UsedCards[0].Card) / 1000,
            CardCategory.Pair => Worth(12, isLate && isLeading || lowestCardLeft == 2 && table == CardCategory.Pair),
            CardCategory.ThreeOfAKind => Worth(30, isLate && isLeading),
            CardCategory.Straight => Worth(70, isLate && isLeading),
            CardCategory.Flush => Worth(71, isLate && isLeading),
            CardCategory.FullHouse => Worth(72, isLate && isLeading),
            CardCategory.FourOfAKind => Worth(73, isLate),
            CardCategory.StraightFlush => Worth(74, isLate),
            _ => 0,
        };

        double Worth(double points, bool isTooLate) => isTooLate ? 8 * points * haste : -points;
    }

    static void KeepStrongestSolo(List<AiAction> actions)
    {
        var solos = actions.Where(action => action.ActionCardGroup.CardCategory == CardCategory.Solo).ToList();
        if (solos.MaxBy(action => action.ActionCardGroup, CardGroupComparer.Instance) is not { } strongest)
            return;
        actions.RemoveAll(solos.Contains);
        actions.Add(strongest);
    }

    static int PointsOf(CardCategory category) => category switch
    {
        CardCategory.Pair => 12,
        CardCategory.ThreeOfAKind => 50,
        >= CardCategory.Straight and <= CardCategory.StraightFlush => 70 + (category - CardCategory.Straight),
        _ => 0,
    };

    /// <summary>What it costs to keep a card: low cards are hard to get rid of, and a two is welcome.</summary>
    static double KeepCost(Card card) => card.GetPosition() switch
    {
        >= FirstTwo and var two => -4.125 - 0.125 * (two - FirstTwo),
        var position => 16.5 - 0.125 * (position - 1),
    };

    /// <summary>What a card costs that is still there when somebody plays their last one.</summary>
    static double LastCardCost(Card card) => card.GetPosition() switch
    {
        >= FirstTwo and var two => 20.125 + 0.125 * (two - FirstTwo),
        var position => 10 + 0.125 * position,
    };
}
