namespace Ginkgo.Tests;

/// <summary>A test with a scene of its own, whose frames it steps by hand.</summary>
public abstract class SceneTest : IDisposable
{
    readonly SynchronizationContext? before = SynchronizationContext.Current;

    protected SceneTest()
    {
        Scene.Reset();
        Loop = new();
    }

    protected FrameLoop Loop { get; }

    protected void Frames(int count, float seconds = 1f / 30)
    {
        for (var i = 0; i < count; i++)
            Loop.Step(seconds);
    }

    public virtual void Dispose()
    {
        Scene.Reset();
        SynchronizationContext.SetSynchronizationContext(before);
        GC.SuppressFinalize(this);
    }
}
