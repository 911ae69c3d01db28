using Ginkgo;
using Quorvel.Stage.Core;

namespace Framework.Tests.Stage;

/// <summary>A program with engine and framework, but without a window, on a main thread of its own.</summary>
static class RunningProgram
{
    static RunningProgram() => Folders.UseData(Directory.CreateTempSubdirectory("framework").FullName);

    /// <summary>Runs frames until the work is done, then ends the program.</summary>
    public static void Run(Func<Task> work)
    {
        Exception? failure = null;
        var thread = new Thread(() => failure = Record.Exception(() => RunFrames(work))) { IsBackground = true };
        thread.Start();
        Assert.True(thread.Join(TimeSpan.FromSeconds(30)), "the program hangs");
        Assert.Null(failure);
    }

    static void RunFrames(Func<Task> work)
    {
        var loop = new FrameLoop();
        ServiceLocator.Init();
        var task = work();
        while (!task.IsCompleted)
        {
            loop.Step(1f / 30);
            Thread.Yield();
        }
        loop.End();
        task.GetAwaiter().GetResult();
    }
}
