namespace Game.Fight;

/// <summary>Knows for every part of a hand what the cheapest way to play it out in groups costs.</summary>
public sealed class HandPlan
{
    readonly CardSet _hand;
    readonly float[] _costs;

    /// <param name="groups">All groups of the hand, with a single for every card.</param>
    public HandPlan(IEnumerable<CardGroup> groups, Func<CardGroup, double> costOf)
    {
        var priced = groups.Select(group => (group.Cards, Cost: (float)costOf(group))).ToList();
        _hand = priced.Aggregate(CardSet.Empty, (hand, group) => hand.With(group.Cards));

        var byLowestCard = priced
            .Select(group => (Part: IndexOf(group.Cards), group.Cost))
            .ToLookup(group => int.TrailingZeroCount(group.Part));
        var choices = Enumerable.Range(0, _hand.Count).Select(card => byLowestCard[card].ToArray()).ToArray();

        _costs = new float[1 << _hand.Count];
        for (var part = 1; part < _costs.Length; part++)
        {
            var cheapest = float.PositiveInfinity;
            foreach (var (group, cost) in choices[int.TrailingZeroCount(part)])
                if ((group & ~part) == 0)
                    cheapest = Math.Min(cheapest, cost + _costs[part & ~group]);
            _costs[part] = cheapest;
        }
    }

    public double CostOf(CardSet cards) => _costs[IndexOf(cards)];

    /// <summary>A part of the hand as a number: the lowest card of the hand is its lowest bit.</summary>
    int IndexOf(CardSet cards)
    {
        var index = 0;
        foreach (var position in cards)
            index |= 1 << _hand.Below(position).Count;
        return index;
    }
}
