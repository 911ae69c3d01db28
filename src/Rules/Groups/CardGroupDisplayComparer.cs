using Quorvel.Core.Bases;

namespace Game.Fight;

/// <summary>The order in which groups are offered: by category, then those that spare wild cards, then the weakest.</summary>
public sealed class CardGroupDisplayComparer : Singleton<CardGroupDisplayComparer>, IComparer<CardGroup>
{
    public int Compare(CardGroup? x, CardGroup? y) => Nullable.Compare(KeyOf(x), KeyOf(y));

    static (CardCategory, int, long)? KeyOf(CardGroup? group) =>
        group is null ? null : (group.CardCategory, group.UseWildCardCount, group.Strength);
}
