namespace Game.Fight;

/// <summary>Lists every group that a hand can play, with its wild cards standing in for missing cards.</summary>
public sealed class CardAnalyzer
{
    /// <summary>
    /// The groups by rising category, each list in order of strength. A set of cards appears once, in its strongest
    /// reading. The wild cards are those of one rank; only those in the hand take part.
    /// </summary>
    public OrderedDictionary<CardCategory, List<CardGroup>> Analyze(IEnumerable<Card> cards, IEnumerable<Card> wildCards)
    {
        var hand = CardSet.Of(cards);
        var readings = new HandReadings(hand, hand.And(CardSet.Of(wildCards)));
        readings.AddSolos();
        readings.AddPairs();
        readings.AddThrees();
        readings.AddFullHouses();
        readings.AddFours();
        readings.AddFlushes();
        readings.AddStraights();

        var groups = new OrderedDictionary<CardCategory, List<CardGroup>>();
        foreach (var (category, reading) in readings.InOrder())
        {
            if (!groups.TryGetValue(category, out var list))
                groups.Add(category, list = []);
            list.Add(new CardGroup(category, reading));
        }
        return groups;
    }
}
