namespace Practice.Accounts;

/// <summary>What lies in a player's bag, by item.</summary>
public sealed class HeldItems : Dictionary<int, HeldItems.Pile>
{
    /// <param name="Since">When the first piece came, in Unix milliseconds.</param>
    public sealed record Pile(long Count, long Since);
}
