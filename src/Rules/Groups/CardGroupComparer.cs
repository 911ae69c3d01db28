namespace Game.Fight;

/// <summary>The order of strength: a group beats another of its category when it is greater.</summary>
public sealed class CardGroupComparer : IComparer<CardGroup>
{
    public static CardGroupComparer Instance { get; } = new();

    public int Compare(CardGroup? x, CardGroup? y) => Nullable.Compare(x?.Strength, y?.Strength);
}
