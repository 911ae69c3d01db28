namespace Game;

/// <summary>A movement told in frames, of which thirty are a second. It ends itself: each movement is a component of its own.</summary>
public abstract class FrameMovement : IL_MonoBase
{
    int useDuration, callDuration;
    float duration;
    Action? onEnd;

    /// <param name="fram">The frames that the movement takes.</param>
    /// <param name="waitFrame">The frames before it begins.</param>
    /// <param name="callwaitDuration">The frames between its end and the callback.</param>
    protected void Begin(int fram, int waitFrame, Action? callback, int callwaitDuration = 0)
    {
        useDuration = Math.Max(1, fram);
        callDuration = callwaitDuration;
        duration = -waitFrame;
        onEnd = callback;
        Enabled = true;
    }

    /// <summary>Shows the movement after this share of its way.</summary>
    protected abstract void Show(float share);

    protected override void Created()
    {
        base.Created();
        Enabled = false;
    }

    protected override void EachFrame()
    {
        duration += Scene.Current.Time.Delta * Time.FramesPerSecond;
        if (duration < 0)
            return;
        Show(Math.Min(1, duration / useDuration));
        if (duration < useDuration + callDuration)
            return;
        Destroy();
        onEnd?.Invoke();
    }
}
