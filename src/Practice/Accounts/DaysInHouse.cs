namespace Practice.Accounts;

/// <summary>The last midnights of whose days a regular has begun to follow the player, and one has written.</summary>
public sealed class DaysInHouse
{
    public DateTimeOffset Stranger { get; set; }
    public DateTimeOffset Letter { get; set; }
}
