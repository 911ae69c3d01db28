using Game.Fight;

namespace Rules.Tests;

/// <summary>Reads cards from text: "3d 10h Ks As" names a rank and the first letter of a suit.</summary>
static class Cards
{
    static readonly string[] Ranks = ["A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K"];

    public static List<Card> Parse(string cards) =>
        [.. cards.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ParseOne)];

    /// <summary>A group; a stand-in is written "2h=5d", the two of hearts counting as the five of diamonds.</summary>
    public static CardGroup Group(CardCategory category, string cards) => new(category,
        [.. cards.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(card => card.Split('='))
            .Select(parts => new UsedCard(ParseOne(parts[0]), ParseOne(parts[^1])))]);

    public static List<Card> OfRank(int rank) => [.. Enumerable.Range(0, 4).Select(suit => Of(suit * 13 + rank))];

    public static string Format(CardGroup group) => string.Join(' ', group.UsedCards.Select(used =>
        used.IsAsWildcard ? $"{Format(used.Card)}={Format(used.AsCard)}" : Format(used.Card)));

    static string Format(Card card) => Ranks[card.GetRank() - 1] + char.ToLower(card.GetSuit().ToString()[0]);

    static Card ParseOne(string card) => Of("dchs".IndexOf(card[^1]) * 13 + Array.IndexOf(Ranks, card[..^1]) + 1);

    static Card Of(int id) => CardController.Instance.Get(id);
}
