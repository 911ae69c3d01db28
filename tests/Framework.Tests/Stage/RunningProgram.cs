using Ginkgo;
using Quorvel.Stage.Core;

namespace Framework.Tests.Stage;

/// <summary>A program with engine and framework, but without a window, on a main thread of its own.</summary>
static class RunningProgram
{
    static readonly TimeSpan frame = TimeSpan.FromSeconds(1 / 30.0);

    /// <summary>Runs frames until the work is done, then ends the program.</summary>
    /// <param name="work">Whatever it waits for by the program's clock takes no time.</param>
    public static void Run(Func<Task> work)
    {
        Exception? failure = null;
        var thread = new Thread(() => failure = Record.Exception(() => RunFrames(work))) { IsBackground = true };
        thread.Start();
        Assert.True(thread.Join(TimeSpan.FromMinutes(2)), "the program hangs");
        Assert.Null(failure);
    }

    static void RunFrames(Func<Task> work)
    {
        var loop = new FrameLoop();
        var clock = new SteppedClock(DateTimeOffset.UnixEpoch);
        Application.Clock = clock;
        ServiceLocator.Init();
        var task = work();
        while (!task.IsCompleted)
        {
            clock.Advance(frame);
            loop.Step((float)frame.TotalSeconds);
            // Time for what goes on elsewhere, or an hour would pass meanwhile.
            Thread.Sleep(1);
        }
        loop.End();
        Application.Clock = TimeProvider.System;
        task.GetAwaiter().GetResult();
    }
}
