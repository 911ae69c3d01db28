using System.Collections.Concurrent;
using System.Diagnostics;

namespace Ginkgo;

/// <summary>Brings work to the main thread: what other threads post runs in the same frame, what it posts itself in the next.</summary>
public sealed class MainThread : SynchronizationContext
{
    static readonly TimeSpan LongestTurn = TimeSpan.FromMilliseconds(4);

    readonly Thread thread = Thread.CurrentThread;
    readonly ConcurrentQueue<(SendOrPostCallback Work, object? State)> fromOthers = new();
    readonly ConcurrentQueue<(SendOrPostCallback Work, object? State)> fromItself = new();
    readonly CancellationTokenSource ended = new();

    /// <summary>Cancelled when the loop has ended: nobody runs posted work any more.</summary>
    public CancellationToken Ended => ended.Token;

    public bool IsCurrent => Thread.CurrentThread == thread;

    /// <summary>Makes this thread the one that runs posted work.</summary>
    public static MainThread Install()
    {
        if (Current is MainThread { IsCurrent: true } present)
            return present;
        var made = new MainThread();
        SetSynchronizationContext(made);
        return made;
    }

    public override void Post(SendOrPostCallback d, object? state) => (IsCurrent ? fromItself : fromOthers).Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (IsCurrent)
        {
            d(state);
            return;
        }
        using var done = new ManualResetEventSlim();
        Exception? failure = null;
        fromOthers.Enqueue((_ =>
        {
            try
            {
                d(state);
            }
            catch (Exception exception)
            {
                failure = exception;
            }
            finally
            {
                done.Set();
            }
        }, null));
        done.Wait(ended.Token);
        if (failure != null)
            throw new InvalidOperationException("work on the main thread has failed", failure);
    }

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>Runs what is posted now, from wherever; for waits that block the main thread.</summary>
    public void RunPosted()
    {
        RunFromOthers();
        RunFromItself();
    }

    internal void RunFromOthers()
    {
        // Work that posts more work without end must not keep the frame from being drawn.
        var begin = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(begin) < LongestTurn && fromOthers.TryDequeue(out var item))
            Run(item);
    }

    internal void RunFromItself()
    {
        for (var count = fromItself.Count; count > 0 && fromItself.TryDequeue(out var item); count--)
            Run(item);
    }

    internal void End() => ended.Cancel();

    static void Run((SendOrPostCallback Work, object? State) item) => Guard.Run(item, static i => i.Work(i.State));
}
