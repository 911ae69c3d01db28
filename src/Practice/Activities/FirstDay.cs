namespace Practice.Activities;

/// <summary>The midnight at which a newcomer's first day has begun. Who has none is no newcomer.</summary>
public sealed class FirstDay
{
    public DateTimeOffset? Midnight { get; set; }

    /// <summary>The first day that was still to come when the clock was set back.</summary>
    public DateTimeOffset? Former { get; set; }
}
