using Practice.Hall;

namespace Practice.Tests;

/// <summary>A clock that stands still until it is told to go on; its timers ring in their order.</summary>
sealed class SteppedClock(DateTimeOffset now) : TimeProvider
{
    readonly List<Alarm> alarms = [];

    /// <summary>Whoever sets it lets time jump, as a sleeping computer does; no timer rings.</summary>
    public DateTimeOffset Now { get; set; } = now;

    /// <summary>How much time passes with each look at the clock.</summary>
    public TimeSpan EachLook { get; set; }

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => Now += EachLook;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var alarm = new Alarm(this, () => callback(state));
        alarm.Change(dueTime, period);
        return alarm;
    }

    /// <summary>Lets time pass, and the hall do at each moment what is due.</summary>
    public async Task Pass(TimeSpan time, HallLoop hall)
    {
        var end = Now + time;
        // Work that was asked for before may only now set its alarms.
        await Settle(hall);
        while (TakeNext(end) is { } next)
        {
            Now = next.Due > Now ? next.Due : Now;
            next.Ring();
            await Settle(hall);
        }
        Now = end;
    }

    Alarm? TakeNext(DateTimeOffset end)
    {
        lock (alarms)
        {
            var next = alarms.Where(alarm => alarm.Due <= end).MinBy(alarm => alarm.Due);
            if (next != null)
                alarms.Remove(next);
            return next;
        }
    }

    static Task Settle(HallLoop hall)
    {
        var done = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        hall.Post(done.SetResult);
        return done.Task;
    }

    sealed class Alarm(SteppedClock clock, Action ring) : ITimer
    {
        public DateTimeOffset Due { get; private set; }

        public void Ring() => ring();

        /// <summary>Periods aren't counted: nobody here has any.</summary>
        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            lock (clock.alarms)
            {
                clock.alarms.Remove(this);
                if (dueTime == Timeout.InfiniteTimeSpan)
                    return true;
                Due = clock.Now + dueTime;
                clock.alarms.Add(this);
            }
            return true;
        }

        public void Dispose()
        {
            lock (clock.alarms)
                clock.alarms.Remove(this);
        }

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
