namespace Ginkgo;

/// <summary>
/// A change that takes time, from where things stand when it begins. It ends with the component for which it was made,
/// without a word. Movements may be put in a row with <see cref="Then"/>.
/// </summary>
public sealed class Tween
{
    readonly Component owner;
    readonly float seconds;
    readonly Func<Action<float>> begin;
    Action<float>? change;
    Action? started, ended;
    Tween? before, after;
    Easing easing = Easing.OutQuad;
    float time;
    bool isReal, isFresh = true;

    internal Tween(Component owner, float seconds, Func<Action<float>> begin)
    {
        this.owner = owner;
        this.seconds = seconds;
        this.begin = begin;
        Scene.Current.Tweens.Add(this);
    }

    public bool IsOver { get; private set; }

    internal SceneObject Object => owner.SceneObject;

    public Tween Eased(Easing wanted)
    {
        easing = wanted;
        return this;
    }

    /// <summary>Waits before it begins.</summary>
    public Tween After(float delay)
    {
        time = -delay;
        return this;
    }

    /// <summary>Goes on at its own pace when the scene's time runs slower or stands still.</summary>
    public Tween InRealTime()
    {
        isReal = true;
        return this;
    }

    public Tween OnStart(Action action)
    {
        started += action;
        return this;
    }

    /// <summary>Called at the end, but not if it is stopped before.</summary>
    public Tween OnEnd(Action action)
    {
        ended += action;
        return this;
    }

    /// <summary>Holds back another movement until this one has ended, and gives that one, so that a third can follow.</summary>
    public Tween Then(Tween next)
    {
        after = next;
        next.before = this;
        return next;
    }

    /// <summary>Leaves things where they are. The whole row ends, also what hasn't begun.</summary>
    public void Stop()
    {
        for (var earlier = this; earlier != null; earlier = earlier.before)
            earlier.IsOver = true;
        for (var later = after; later != null; later = later.after)
            later.IsOver = true;
    }

    internal void Advance(Time clock)
    {
        if (owner.IsDestroyed)
            Stop();
        if (IsOver || before is { IsOver: false })
            return;

        var wasFresh = isFresh;
        time += Passed(clock);
        isFresh = false;
        if (time < 0)
            return;

        if (change == null)
        {
            started?.Invoke();
            change = begin();
        }
        change(time < seconds ? easing.At(time / seconds) : 1);

        // One whole frame at least, so that movements that begin each other can't hold up the frame.
        if (IsOver || wasFresh || time < seconds)
            return;
        IsOver = true;
        ended?.Invoke();
    }

    /// <summary>A movement made within a frame begins with it; one that was held back takes over the time that was left.</summary>
    float Passed(Time clock)
    {
        if (isFresh)
            return before == null ? 0 : before.time - before.seconds;
        return isReal ? clock.RealDelta : clock.Delta;
    }
}
