using Quorvel.Core.Bases;

namespace Game.Fight;

/// <summary>The order of the cards: by rank from three to two, then by suit.</summary>
public sealed class CardComparer : Singleton<CardComparer>, IComparer<Card>
{
    public int Compare(Card? x, Card? y)
    {
        if (x is null || y is null)
            return (x is null ? 0 : 1) - (y is null ? 0 : 1);
        return x.GetValue() != y.GetValue() ? x.GetValue() - y.GetValue() : x.GetSuit() - y.GetSuit();
    }
}
