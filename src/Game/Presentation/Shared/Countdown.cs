namespace Game;

/// <summary>
/// Counts down to a moment of the server's clock, and says once that it has come.
/// An object has one countdown: a new one takes its place.
/// </summary>
public sealed class Countdown : Component
{
    const float Step = .1f;

    long end, shown;
    Action<long>? show;
    Action? onEnd;

    /// <param name="end">The moment in Unix milliseconds.</param>
    /// <param name="show">Gets the seconds that are left, now and whenever they change.</param>
    public static Countdown Start(SceneObject on, long end, Action<long>? show, Action? onEnd = null)
    {
        var countdown = on.GetOrAddComponent<Countdown>();
        countdown.CancelTimers();
        countdown.end = end;
        countdown.shown = -1;
        countdown.show = show;
        countdown.onEnd = onEnd;
        countdown.Every(Step, countdown.Tick);
        countdown.Tick();
        return countdown;
    }

    void Tick()
    {
        var left = Math.Max(0, (end - ServerTimeManager.GetServerUnixTime() + 999) / 1000);
        if (left != shown)
        {
            shown = left;
            show?.Invoke(left);
        }
        if (left > 0)
            return;
        Destroy();
        onEnd?.Invoke();
    }
}
