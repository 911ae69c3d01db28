using System.Diagnostics.CodeAnalysis;
using Quorvel.Core.Bases;

namespace Game.Fight;

/// <summary>The beat rules: what may be played on what, and which groups a player could play now.</summary>
public sealed class GameLogic : Singleton<GameLogic>
{
    /// <summary>
    /// Singles, pairs and threes follow only their own kind; five cards follow five cards of their own or a lower
    /// category. Whoever leads may play anything and may not pass.
    /// </summary>
    public bool IsCategoryAllowed(CardCategory currentCategory, CardCategory attemptCategory) => attemptCategory switch
    {
        CardCategory.None => false,
        CardCategory.Pass => currentCategory != CardCategory.None,
        CardCategory.Solo or CardCategory.Pair or CardCategory.ThreeOfAKind =>
            currentCategory == CardCategory.None || currentCategory == attemptCategory,
        >= CardCategory.Straight and <= CardCategory.StraightFlush =>
            currentCategory == CardCategory.None
            || currentCategory >= CardCategory.Straight && currentCategory <= attemptCategory,
        _ => throw new ArgumentOutOfRangeException(nameof(attemptCategory), attemptCategory, null),
    };

    public bool IsWildCardAllowed(CardCategory category) => category switch
    {
        CardCategory.None or CardCategory.Solo or CardCategory.Pass => false,
        >= CardCategory.Pair and <= CardCategory.StraightFlush => true,
        _ => throw new ArgumentOutOfRangeException(nameof(category), category, null),
    };

    public List<CardCategory> GetAllowedCategory(CardCategory currentCategory) =>
        [.. Enum.GetValues<CardCategory>().Where(category => IsCategoryAllowed(currentCategory, category))];

    /// <summary>A number that is the same for the same cards in any order, and unique for up to five cards.</summary>
    public uint GetCardListUniqueKey(IEnumerable<Card> cardList) => cardList
        .Order(CardComparer.Instance)
        .Select((card, index) => (uint)card.ID << 6 * index)
        .Aggregate(0u, (key, part) => key | part);

    public bool CanCardGroupDiscarded(CardGroup currentCardGroup, CardGroup attemptedCardGroup) =>
        IsCategoryAllowed(currentCardGroup.CardCategory, attemptedCardGroup.CardCategory)
        && CardGroupComparer.Instance.Compare(currentCardGroup, attemptedCardGroup) < 0;

    /// <summary>
    /// The groups made of the given cards that may be played now: a pass first where one is allowed, then by rising
    /// category, in each category those that spare wild cards and then the weakest first.
    /// </summary>
    public OrderedDictionary<CardCategory, List<CardGroup>> GetSuggestedCardGroup(
        CardGroup currentCardGroup, List<Card> cards, IReadOnlyDictionary<CardCategory, List<CardGroup>> analyzedResult)
    {
        var suggestions = new OrderedDictionary<CardCategory, List<CardGroup>>();
        if (IsCategoryAllowed(currentCardGroup.CardCategory, CardCategory.Pass))
            suggestions.Add(CardCategory.Pass, [CardGroup.Pass]);

        var hand = CardSet.Of(cards);
        foreach (var (category, groups) in analyzedResult)
        {
            // Earlier suggestions hold a pass too.
            if (category != CardCategory.Pass && IsCategoryAllowed(currentCardGroup.CardCategory, category))
            {
                suggestions.Add(category, [.. groups
                    .Where(group => hand.Contains(group.Cards) && CanCardGroupDiscarded(currentCardGroup, group))
                    .Order(CardGroupDisplayComparer.Instance)]);
            }
        }
        return suggestions;
    }

    /// <summary>
    /// The group that the player means by some cards: the first of all suggestions, with <paramref name="exactMatch"/>
    /// only one that uses every card.
    /// </summary>
    public bool TryGetBestCardGroup(
        CardGroup currentCardGroup, List<Card> cards, IReadOnlyDictionary<CardCategory, List<CardGroup>> analyzedResult,
        bool exactMatch, [NotNullWhen(true)] out CardGroup? formedCardGroup)
    {
        formedCardGroup = GetSuggestedCardGroup(currentCardGroup, cards, analyzedResult)
            .SelectMany(suggestion => suggestion.Value)
            .Where(group => !exactMatch || group.UsedCards.Count == cards.Count)
            .Min(CardGroupDisplayComparer.Instance);
        return formedCardGroup is not null;
    }

    /// <summary>The group that the player means by sweeping over some cards: the first suggestion of the highest category.</summary>
    public bool TryGetBestCardGroupByBoxSelect(
        CardGroup currentCardGroup, List<Card> cards, IReadOnlyDictionary<CardCategory, List<CardGroup>> analyzedResult,
        [NotNullWhen(true)] out CardGroup? formedCardGroup)
    {
        formedCardGroup = GetSuggestedCardGroup(currentCardGroup, cards, analyzedResult)
            .Where(suggestion => suggestion.Key != CardCategory.Pass)
            .OrderByDescending(suggestion => suggestion.Key)
            .SelectMany(suggestion => suggestion.Value)
            .FirstOrDefault();
        return formedCardGroup is not null;
    }

    /// <summary>
    /// All ways to split the cards into the given groups, the group with the lowest card last. Their number grows
    /// without limit: for the best split of a hand ask a <see cref="HandPlan"/>.
    /// </summary>
    public List<List<CardGroup>> GetCardListCombination(List<Card> cards, List<CardGroup> cardGroups) =>
        cards.Count == 0 ? [] : Split(CardSet.Of(cards), cardGroups);

    static List<List<CardGroup>> Split(CardSet cards, List<CardGroup> cardGroups)
    {
        var splits = new List<List<CardGroup>>();
        foreach (var group in cardGroups.Where(group => cards.Contains(group.Cards) && group.Cards.Overlaps(cards.Lowest)))
        {
            var rest = Split(cards.Without(group.Cards), cardGroups);
            if (rest.Count == 0)
                splits.Add([group]);
            foreach (var split in rest)
                splits.Add([.. split, group]);
        }
        return splits;
    }
}
