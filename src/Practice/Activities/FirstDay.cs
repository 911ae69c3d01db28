namespace Practice.Activities;

/// <summary>The midnight at which a newcomer's first day has begun. Who has none is no newcomer.</summary>
public sealed class FirstDay
{
    public DateTimeOffset? Midnight { get; set; }
}
