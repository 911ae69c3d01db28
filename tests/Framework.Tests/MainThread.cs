using System.Collections.Concurrent;
using Quorvel.Core.Threading;

namespace Framework.Tests;

/// <summary>A main thread without an engine: runs what is posted to it until its own work is done.</summary>
sealed class MainThread : SynchronizationContext
{
    readonly ConcurrentQueue<Action> posted = new();
    readonly CancellationTokenSource ended = new();

    public override void Post(SendOrPostCallback callback, object? state) => posted.Enqueue(() => callback(state));

    /// <summary>Runs the work on a thread of its own, which serves posted work while the work awaits or waits.</summary>
    public static void Run(Func<Dispatcher, Task> work)
    {
        var loop = new MainThread();
        Exception? failure = null;
        var thread = new Thread(() => failure = Record.Exception(() => loop.RunLoop(work))) { IsBackground = true };
        thread.Start();
        Assert.True(thread.Join(TimeSpan.FromSeconds(120)), "the main thread hangs");
        Assert.Null(failure);
    }

    public static void Run(Action<Dispatcher> work) => Run(dispatcher =>
    {
        work(dispatcher);
        return Task.CompletedTask;
    });

    void RunLoop(Func<Dispatcher, Task> work)
    {
        SetSynchronizationContext(this);
        var task = work(new Dispatcher(RunPosted, ended.Token));
        while (!task.IsCompleted)
        {
            RunPosted();
            Thread.Yield();
        }
        ended.Cancel();
        task.GetAwaiter().GetResult();
    }

    void RunPosted()
    {
        for (var count = posted.Count; count > 0 && posted.TryDequeue(out var step); count--)
            step();
    }
}
