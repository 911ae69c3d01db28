using Game.Fight;

namespace Practice.ComputerPlayers;

/// <summary>
/// Plays one deal. It keeps its good groups together, and at every turn picks the play that leaves the best rest.
/// </summary>
/// <param name="ease">The share of turns in which the player takes the simple way, as a beginner would.</param>
/// <param name="letsGo">The share of turns in which the player passes though there is something to follow with.</param>
public sealed class ComputerPlayer(CardSet hand, CardSet wildCards, double ease, Random random, double letsGo = 0)
{
    const double BonusPerCard = 0.02;
    const double WorstGain = -0.5;
    const int FewCards = 3;

    readonly OrderedDictionary<CardCategory, List<CardGroup>> groups = new CardAnalyzer().Analyze(hand.ToList(), wildCards.ToList());
    HandPlan? plan;

    HandPlan Plan => plan ??= new HandPlan(groups.Values.SelectMany(groups => groups), RiskOf);

    public CardGroup Choose(TableView table)
    {
        var plays = groups.Values.SelectMany(groups => groups).Where(group =>
            table.Hand.Contains(group.Cards)
            && group.Cards.Contains(table.RequiredCard)
            && GameLogic.Instance.CanCardGroupDiscarded(table.GroupToBeat, group)).ToList();
        if (plays.Count == 0)
            return CardGroup.Pass;
        if (plays.Find(play => play.Cards == table.Hand) is { } lastPlay)
            return lastPlay;
        var isLeading = table.GroupToBeat == CardGroup.None;
        if (!isLeading && random.NextDouble() < letsGo)
            return CardGroup.Pass;
        // Whoever has one card left waits for a single to beat, and nobody has to think much to see that.
        if ((isLeading ? table.FewestCards : table.CardsOfNext) == 1 && plays.TrueForAll(play => play.CardCategory == CardCategory.Solo))
            return plays[^1];
        if (table.IsOfPartner)
            return CardGroup.Pass;
        if (random.NextDouble() < ease)
            return ChooseSimply(table, plays);
        return isLeading ? Lead(table, plays) : Follow(table, plays);
    }

    CardGroup Lead(TableView table, List<CardGroup> plays)
    {
        var safePlays = plays.Where(play => table.FewestCards > 1 || play.CardCategory != CardCategory.Solo);
        return safePlays.MaxBy(play => GainOf(play, table.Hand) + BonusPerCard * play.Cards.Count)!;
    }

    CardGroup Follow(TableView table, List<CardGroup> plays)
    {
        var best = plays.MaxBy(play => GainOf(play, table.Hand))!;
        return GainOf(best, table.Hand) < WorstGain && table.FewestCards > FewCards ? CardGroup.Pass : best;
    }

    /// <summary>Leads the weakest of the groups with most cards, and follows with the first hint.</summary>
    static CardGroup ChooseSimply(TableView table, List<CardGroup> plays) => table.GroupToBeat == CardGroup.None
        ? plays.MaxBy(play => play.Cards.Count)!
        : plays.Min(CardGroupDisplayComparer.Instance)!;

    /// <summary>How much better the hand is without the play; below zero when the play breaks up something better.</summary>
    double GainOf(CardGroup play, CardSet hand) => Plan.CostOf(hand) - Plan.CostOf(hand.Without(play.Cards));

    /// <summary>The risk of losing the lead with a group.</summary>
    static double RiskOf(CardGroup group)
    {
        var rank = group.UsedCards[0].AsCard.GetValue() / 13.0;
        return group.CardCategory switch
        {
            CardCategory.Solo => 1 - rank,
            CardCategory.Pair => 1 - 0.8 * rank * rank,
            CardCategory.ThreeOfAKind => 0.7 - 0.6 * rank * rank,
            CardCategory.Straight => 0.9,
            CardCategory.Flush => 0.8,
            CardCategory.FullHouse => 0.45,
            _ => 0.1,
        };
    }
}
