namespace Practice.Accounts;

/// <summary>What lies in a player's bag, by item.</summary>
public sealed class HeldItems : Dictionary<int, HeldItems.Pile>
{
    /// <param name="Since">When the first piece came, in Unix milliseconds.</param>
    public sealed record Pile(long Count, long Since);

    public long CountOf(int item) => TryGetValue(item, out var pile) ? pile.Count : 0;

    /// <summary>Takes things out of the bag, if so many are there.</summary>
    public bool Take(int item, long count)
    {
        if (CountOf(item) < count)
            return false;
        this[item] = this[item] with { Count = this[item].Count - count };
        if (this[item].Count == 0)
            Remove(item);
        return true;
    }
}
