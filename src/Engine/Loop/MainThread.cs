using System.Collections.Concurrent;
using System.Diagnostics;

namespace Ginkgo;

/// <summary>Brings work to the main thread: what other threads post runs in the same frame, what it posts itself in the next.</summary>
public sealed class MainThread : SynchronizationContext
{
    static readonly TimeSpan LongestTurn = TimeSpan.FromMilliseconds(4);

    /// <summary>The system may wake a waiting thread by so much too late.</summary>
    static readonly TimeSpan Slack = TimeSpan.FromMilliseconds(1);

    readonly Thread thread = Thread.CurrentThread;
    readonly ConcurrentQueue<(SendOrPostCallback Work, object? State)> fromOthers = new();
    readonly ConcurrentQueue<(SendOrPostCallback Work, object? State)> fromItself = new();
    readonly AutoResetEvent posted = new(initialState: false);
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

    public override void Post(SendOrPostCallback d, object? state)
    {
        if (IsCurrent)
            fromItself.Enqueue((d, state));
        else
            PostFromOther((d, state));
    }

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (IsCurrent)
        {
            d(state);
            return;
        }

        using var done = new ManualResetEventSlim();
        Exception? failure = null;
        PostFromOther((_ =>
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

    /// <summary>Waits nearly as long, running what other threads post: answers of the server needn't wait for the next frame.</summary>
    public void Wait(TimeSpan time)
    {
        var begin = Stopwatch.GetTimestamp();
        while (time - Slack - Stopwatch.GetElapsedTime(begin) is var left && left > TimeSpan.Zero
            && (!fromOthers.IsEmpty || posted.WaitOne(left)))
        {
            RunFromOthers();
        }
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

    void PostFromOther((SendOrPostCallback Work, object? State) item)
    {
        fromOthers.Enqueue(item);
        posted.Set();
    }

    static void Run((SendOrPostCallback Work, object? State) item) => Guard.Run(item, static i => i.Work(i.State));
}
