namespace Practice.Accounts;

/// <summary>When a player has last gone, in Unix milliseconds.</summary>
public sealed class LastVisit
{
    public long End { get; set; }
}
