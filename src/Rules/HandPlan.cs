namespace Game.Fight;

/// <summary>Knows for every part of a hand what the cheapest way to play it out in groups costs.</summary>
public sealed class HandPlan
{
    readonly CardSet hand;
    readonly float[] costs;

    /// <param name="groups">All groups of the hand, with a single for every card.</param>
    public HandPlan(IEnumerable<CardGroup> groups, Func<CardGroup, double> costOf)
    {
        var priced = groups.Select(group => (group.Cards, Cost: (float)costOf(group))).ToList();
        hand = priced.Aggregate(CardSet.Empty, (hand, group) => hand.With(group.Cards));

        var byLowestCard = priced
            .Select(group => (Part: IndexOf(group.Cards), group.Cost))
            .ToLookup(group => int.TrailingZeroCount(group.Part));
        var choices = Enumerable.Range(0, hand.Count).Select(card => byLowestCard[card].ToArray()).ToArray();

        costs = new float[1 << hand.Count];
        for (var part = 1; part < costs.Length; part++)
        {
            var cheapest = float.PositiveInfinity;
            foreach (var (group, cost) in choices[int.TrailingZeroCount(part)])
                if ((group & ~part) == 0)
                    cheapest = Math.Min(cheapest, cost + costs[part & ~group]);
            costs[part] = cheapest;
        }
    }

    public double CostOf(CardSet cards) => costs[IndexOf(cards)];

    /// <summary>A part of the hand as a number: the lowest card of the hand is its lowest bit.</summary>
    int IndexOf(CardSet cards)
    {
        var index = 0;
        foreach (var position in cards)
            index |= 1 << hand.Below(position).Count;
        return index;
    }
}
