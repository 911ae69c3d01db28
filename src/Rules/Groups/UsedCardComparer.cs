using Quorvel.Core.Bases;

namespace Game.Fight;

/// <summary>Orders used cards by what they count as; where that is the same card, the higher real card comes first.</summary>
public sealed class UsedCardComparer : Singleton<UsedCardComparer>, IComparer<UsedCard>
{
    public int Compare(UsedCard? x, UsedCard? y)
    {
        var byUse = CardComparer.Instance.Compare(x?.AsCard, y?.AsCard);
        return byUse != 0 ? byUse : -CardComparer.Instance.Compare(x?.Card, y?.Card);
    }
}
