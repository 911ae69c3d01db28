namespace Practice.Accounts;

/// <summary>The tea house itself: it keeps what belongs to no player.</summary>
public sealed class House : StateKeeper
{
    /// <summary>No player has an empty id.</summary>
    internal const string Key = "";

    internal House(Dictionary<string, string> stored, Action<string, string, string> putAside) : base(Key, stored, putAside)
    {
    }
}
