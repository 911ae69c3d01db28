namespace Practice.Tests;

/// <summary>Stands still until a test moves it on.</summary>
sealed class SetClock(DateTimeOffset now) : TimeProvider
{
    /// <summary>A noon in the middle of a week, for tests that no midnight may disturb.</summary>
    public SetClock()
        : this(new(2026, 3, 4, 12, 0, 0, TimeSpan.Zero))
    {
    }

    public DateTimeOffset Now { get; set; } = now;

    /// <summary>Where the machine stands, in hours east of Greenwich.</summary>
    public int Zone { get; set; }

    /// <summary>The same by the name of a place, for one with summer time.</summary>
    public TimeZoneInfo? Place { get; set; }

    public override TimeZoneInfo LocalTimeZone => Place ?? TimeZoneInfo.CreateCustomTimeZone("here", TimeSpan.FromHours(Zone), null, null);
    public override DateTimeOffset GetUtcNow() => Now.ToUniversalTime();
}
