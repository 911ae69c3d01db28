using Quorvel.Core.Tasks;

namespace Quorvel.Core.Threading;

/// <summary>
/// The bridge to the main thread: remembers the thread that created it and runs work there,
/// at once when called on that thread, else posted to its synchronisation context.
/// </summary>
public sealed class Dispatcher
{
    [ThreadStatic] static Dispatcher? ofThisThread;

    readonly Action? runPosted;
    readonly CancellationToken loopEnded;

    /// <param name="runPosted">Runs what is posted to the main thread now; lets it serve others while it waits.</param>
    /// <param name="loopEnded">Cancelled when nobody will run posted work any more.</param>
    public Dispatcher(Action? runPosted = null, CancellationToken loopEnded = default)
    {
        TargetTaskScheduler = TaskScheduler.FromCurrentSynchronizationContext();
        TargetThreadId = Environment.CurrentManagedThreadId;
        this.runPosted = runPosted;
        this.loopEnded = loopEnded;
        ofThisThread = this;
    }

    public TaskScheduler TargetTaskScheduler { get; }
    public int TargetThreadId { get; }
    public bool IsTargetThread => Environment.CurrentManagedThreadId == TargetThreadId;

    public void Invoke(Action action) => InvokeAsync(action.ToAsync()).GetResult();

    public T Invoke<T>(Func<T> function) => InvokeAsync(function).GetResult();

    public Task InvokeAsync(Action action, CancellationToken token = default) => InvokeAsync(action.ToAsync(), token);

    public Task InvokeAsync(Func<Task> function, CancellationToken token = default) =>
        InvokeAsync(function.ToAsync(), token);

    public Task<T> InvokeAsync<T>(Func<T> function, CancellationToken token = default) =>
        InvokeAsync(function.ToAsync(), token);

    /// <summary>Follows the task that the function returns. The token counts until the main thread picks the work up.</summary>
    public Task<T> InvokeAsync<T>(Func<Task<T>> function, CancellationToken token = default)
    {
        var task = IsTargetThread
            ? function()
            : Task.Factory.StartNew(RunUnlessEnded, token, TaskCreationOptions.None, TargetTaskScheduler).Unwrap();
        return task.WaitAsync(loopEnded);

        // The caller has been told that it was cancelled, so it must not run late either.
        Task<T> RunUnlessEnded() =>
            loopEnded.IsCancellationRequested ? Task.FromCanceled<T>(loopEnded) : function();
    }

    /// <summary>Runs the action without waiting for it; a failure is only logged.</summary>
    public void BeginInvoke(Action action) => InvokeAsync(action.ToAsync()).Begin();

    /// <summary>
    /// On a main thread, runs posted work until the task has ended: a worker inside <see cref="Invoke"/> would
    /// otherwise wait for the main thread while that waits for the worker. Elsewhere it returns at once.
    /// </summary>
    internal static void ServeUntilEnded(Task task)
    {
        if (ofThisThread?.runPosted is not { } runPosted)
            return;
        var pause = new SpinWait();
        while (!task.IsCompleted)
        {
            runPosted();
            pause.SpinOnce();
        }
    }

    /// <summary>Takes a lock. The main thread runs posted work until it gets it, as whoever holds it may be waiting for that.</summary>
    internal static void Enter(Lock mutex)
    {
        if (ofThisThread?.runPosted is not { } runPosted)
        {
            mutex.Enter();
            return;
        }
        var pause = new SpinWait();
        while (!mutex.TryEnter())
        {
            runPosted();
            pause.SpinOnce();
        }
    }
}
