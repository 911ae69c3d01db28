using Quorvel.Core.Bases;

namespace Game.Fight;

/// <summary>The order in which groups are offered: by category, then those that spare wild cards, then the weakest.</summary>
public sealed class CardGroupDisplayComparer : Singleton<CardGroupDisplayComparer>, IComparer<CardGroup>
{
    static readonly CardGroupGeneralComparer order = new(isWildcardLast: true);

    public int Compare(CardGroup? x, CardGroup? y) => order.Compare(x, y);
}
