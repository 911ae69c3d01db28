namespace Ginkgo;

/// <summary>A call that waits for its time; it is dropped when its owner is destroyed.</summary>
public sealed class Timer
{
    bool isCancelled;

    internal Timer(Component? owner, double due, float interval, Action action)
    {
        Owner = owner;
        Due = due;
        Interval = interval;
        Action = action;
    }

    internal Component? Owner { get; }
    internal double Due { get; set; }
    internal float Interval { get; }
    internal Action Action { get; }

    public bool IsOver => isCancelled || Owner is { IsDestroyed: true };

    public void Cancel() => isCancelled = true;
}
