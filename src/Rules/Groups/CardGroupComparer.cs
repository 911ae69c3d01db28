using Quorvel.Core.Bases;

namespace Game.Fight;

/// <summary>The order of strength: a group beats another of its category when it is greater.</summary>
public sealed class CardGroupComparer : Singleton<CardGroupComparer>, IComparer<CardGroup>
{
    static readonly CardGroupGeneralComparer order = new(isWildcardLast: false);

    public int Compare(CardGroup? x, CardGroup? y) => order.Compare(x, y);
}
