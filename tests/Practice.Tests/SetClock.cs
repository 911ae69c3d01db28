namespace Practice.Tests;

/// <summary>Stands still until a test moves it on.</summary>
sealed class SetClock(DateTimeOffset now) : TimeProvider
{
    public DateTimeOffset Now { get; set; } = now;

    /// <summary>Where the machine stands, in hours east of Greenwich.</summary>
    public int Zone { get; set; }

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.CreateCustomTimeZone("here", TimeSpan.FromHours(Zone), null, null);
    public override DateTimeOffset GetUtcNow() => Now.ToUniversalTime();
}
