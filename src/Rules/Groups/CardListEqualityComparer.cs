using Quorvel.Core.Bases;

namespace Game.Fight;

/// <summary>Tells lists of up to five cards apart by the cards they hold, whatever their order.</summary>
public sealed class CardListEqualityComparer : Singleton<CardListEqualityComparer>, IEqualityComparer<List<Card>>
{
    public uint UsedCardsUniqueKey(List<Card> cardList) => GameLogic.Instance.GetCardListUniqueKey(cardList);

    public bool Equals(List<Card>? x, List<Card>? y)
    {
        if (ReferenceEquals(x, y))
            return true;
        if (x is null || y is null)
            return false;
        if (x.Count > CardGroup.MostCards || y.Count > CardGroup.MostCards)
            throw new ArgumentException("CardList can only have at most 5 card");
        return UsedCardsUniqueKey(x) == UsedCardsUniqueKey(y);
    }

    public int GetHashCode(List<Card> obj) => obj.Count;
}
