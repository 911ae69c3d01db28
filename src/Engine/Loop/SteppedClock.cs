/*
 * Serves as a time provider whose time moves only through Advance. Timers made from it are alarms
 * in a list, and Advance picks those that are due, sets their next time and then rings them. The
 * gate guards the time, the list and the alarms' times, since timers may be changed from other
 * threads.
 */
namespace Ginkgo;

/// <summary>A clock that stands still until it is moved on; everyone who waits by it can run faster than real time.</summary>
public sealed class SteppedClock(DateTimeOffset start) : TimeProvider
{
    readonly Lock gate = new();
    readonly List<Alarm> alarms = [];
    DateTimeOffset now = start;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow()
    {
        lock (gate)
            return now;
    }

    /// <summary>
    /// Counts in ticks, which must match TimestampFrequency for elapsed times to come out right.
    /// </summary>
    public override long GetTimestamp() => GetUtcNow().Ticks;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var alarm = new Alarm(this, callback, state);
        alarm.Change(dueTime, period);
        return alarm;
    }

    public void Advance(TimeSpan step)
    {
        Alarm[] due;
        lock (gate)
        {
            now += step;
            // Copied under the lock, because the list may change once the lock is released and the
            // alarms ring.
            due = [.. alarms.Where(a => a.Due <= now).OrderBy(a => a.Due)];
            foreach (var alarm in due)
                alarm.SetNext(now);
        }
        foreach (var alarm in due)
            alarm.Ring();
    }

    sealed class Alarm(SteppedClock clock, TimerCallback callback, object? state) : ITimer
    {
        TimeSpan period;

        public DateTimeOffset Due { get; private set; } = DateTimeOffset.MaxValue;

        public bool Change(TimeSpan dueTime, TimeSpan newPeriod)
        {
            lock (clock.gate)
            {
                period = newPeriod;
                // A due time of zero rings at the next Advance, not at once.
                Due = dueTime == Timeout.InfiniteTimeSpan ? DateTimeOffset.MaxValue : clock.now + dueTime;
                if (!clock.alarms.Contains(this))
                    clock.alarms.Add(this);
            }
            return true;
        }

        /// <summary>
        /// Counts from the time reached: with a period of 10 ms, a step of 33 ms rings once, and
        /// the next is due 10 ms later. Without a positive period it rings once and stays silent
        /// until changed.
        /// </summary>
        public void SetNext(DateTimeOffset reached) =>
            Due = period > TimeSpan.Zero ? reached + period : DateTimeOffset.MaxValue;

        /// <summary>
        /// Runs on a pool thread, so Advance doesn't wait for the callback to finish.
        /// </summary>
        public void Ring() => ThreadPool.QueueUserWorkItem(_ => callback(state));

        public void Dispose()
        {
            lock (clock.gate)
                clock.alarms.Remove(this);
        }

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
