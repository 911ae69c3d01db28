using System.Collections;

namespace Game;

/// <summary>
/// Plays a sequence that is told in frames, of which thirty are a second: no step is left out, on a slow screen several are
/// made at once. A sequence that yields another one waits for its end.
/// </summary>
public sealed class FrameSequence : Component
{
    readonly Stack<IEnumerator> running = new();
    float due;

    public static void Play(SceneObject on, IEnumerator steps) => on.AddComponent<FrameSequence>().running.Push(steps);

    /// <summary>The shares of a way that takes so many steps; after the last one all of it is done.</summary>
    public static IEnumerable<float> Shares(int steps) => Enumerable.Range(1, steps).Select(step => (float)step / steps);

    public static IEnumerator Pause(int steps)
    {
        for (var i = 0; i < steps; i++)
            yield return null;
    }

    protected override void EachFrame()
    {
        for (due += Scene.Current.Time.Delta * Time.FramesPerSecond; due >= 1; due--)
        {
            if (MakeStep())
                continue;
            Destroy();
            return;
        }
    }

    bool MakeStep()
    {
        while (running.TryPeek(out var steps))
        {
            if (!steps.MoveNext())
                running.Pop();
            else if (steps.Current is IEnumerator part)
                running.Push(part);
            else
                return true;
        }
        return false;
    }
}
