namespace Practice.Clocks;

/// <summary>
/// A machine's clock that never goes back while the server runs: card games would stand still, and regulars fall silent,
/// until it has caught up. Clients go by the server's time anyway, and the next start takes the machine's again.
/// </summary>
public sealed class SteadyClock(TimeProvider machine) : TimeProvider
{
    readonly Lock reading = new();
    DateTimeOffset last;
    long lastTimestamp;

    public override TimeZoneInfo LocalTimeZone => machine.LocalTimeZone;
    public override long TimestampFrequency => machine.TimestampFrequency;

    public override long GetTimestamp() => machine.GetTimestamp();

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        machine.CreateTimer(callback, state, dueTime, period);

    public override DateTimeOffset GetUtcNow()
    {
        lock (reading)
        {
            var (now, timestamp) = (machine.GetUtcNow(), machine.GetTimestamp());
            // A sleeping computer counts no timestamps, so that a leap forward is true.
            if (now < last)
                now = last + machine.GetElapsedTime(lastTimestamp, timestamp);
            (last, lastTimestamp) = (now, timestamp);
            return now;
        }
    }
}
