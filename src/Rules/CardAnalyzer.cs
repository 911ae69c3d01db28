using Quorvel.Core.Diagnostics;
using Quorvel.Core.Logging;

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
        var groups = new OrderedDictionary<CardCategory, List<CardGroup>>();

        Time("Solo", readings.AddSolos);
        Time("Pair", readings.AddPairs);
        Time("ThreeOfAKind", readings.AddThrees);
        Time("FullHouse", readings.AddFullHouses);
        Time("FourOfAKind", readings.AddFours);
        Time("Flush", readings.AddFlushes);
        Time("Straight", readings.AddStraights);
        Time("Result", () =>
        {
            foreach (var (strength, category, reading) in readings.InOrder())
            {
                if (!groups.TryGetValue(category, out var list))
                    groups.Add(category, list = []);
                list.Add(new CardGroup(category, reading, strength));
            }
        });
        return groups;
    }

    /// <summary>Every choice of so many elements, each in their order.</summary>
    public static IEnumerable<IEnumerable<T>> GetKCombinations<T>(IEnumerable<T> elements, int k) => k switch
    {
        < 0 => [],
        0 => [[]],
        _ => elements.SelectMany((element, place) =>
            GetKCombinations(elements.Skip(place + 1), k - 1).Select(others => others.Prepend(element))),
    };

    /// <summary>A timer costs more than a section, so it runs only for those who read debug records.</summary>
    static void Time(string section, Action work)
    {
        using var timer = Logger.Takes(LogLevel.Debug) ? Stopwatch.Start(section) : null;
        work();
    }
}
