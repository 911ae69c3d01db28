namespace Practice.Accounts;

/// <summary>What lies in a player's bag, by item.</summary>
public sealed class HeldItems : Dictionary<int, HeldItems.Pile>
{
    /// <param name="Since">When the first piece came, in Unix milliseconds.</param>
    public sealed record Pile(long Count, long Since);

    public long CountOf(int item) => TryGetValue(item, out var pile) ? pile.Count : 0;

    public void Add(int item, long count, long now) =>
        this[item] = TryGetValue(item, out var pile) ? pile with { Count = checked(pile.Count + count) } : new(count, now);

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

    /// <summary>What is there of an item now, perhaps nothing more.</summary>
    public ItemMessage.MsgItemData ToMessage(int item) =>
        new() { ItemId = item, ItemNum = CountOf(item), CreatTime = TryGetValue(item, out var pile) ? pile.Since : 0 };
}
