namespace Ginkgo;

/// <summary>Calls back after a time, once or again and again.</summary>
public sealed class Timers(Time time)
{
    readonly List<Timer> timers = [];

    public Timer Add(Component owner, float delay, float interval, Action action)
    {
        var timer = new Timer(owner, time.Now + delay, interval, action);
        timers.Add(timer);
        return timer;
    }

    /// <summary>Ends after so many seconds; for work that is awaited on the main thread.</summary>
    public Task Wait(float seconds)
    {
        var end = new TaskCompletionSource();
        timers.Add(new(null, time.Now + seconds, 0, end.SetResult));
        return end.Task;
    }

    public void CancelAll(Component owner)
    {
        foreach (var timer in timers)
        {
            if (timer.Owner == owner)
                timer.Cancel();
        }
    }

    internal void Run()
    {
        var count = timers.Count;
        for (var i = 0; i < count; i++)
        {
            var timer = timers[i];
            if (timer.IsOver || timer.Due > time.Now)
                continue;
            if (timer.Interval > 0)
                // After a long frame one call stands for all that were missed.
                timer.Due = Math.Max(timer.Due + timer.Interval, time.Now);
            else
                timer.Cancel();
            Guard.Run(timer.Action);
        }
        timers.RemoveAll(static t => t.IsOver);
    }
}
