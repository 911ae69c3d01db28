using Quorvel.Core.Tasks;

namespace Quorvel.Core.Utils;

/// <summary>A pulse: each <see cref="Set"/> wakes all who have begun to wait before it.</summary>
public sealed class SafeSignal
{
    readonly Lock gate = new();
    TaskCompletionSource<bool> next = Fresh();

    /// <summary>Ends at the next <see cref="Set"/>.</summary>
    public Task WaitOne(CancellationToken token = default)
    {
        lock (gate)
            return next.Task.Patch(token);
    }

    public void Set()
    {
        lock (gate)
        {
            next.TrySetResult(true);
            next = Fresh();
        }
    }

    // Otherwise the waiters' code would run inside Set, under the lock.
    static TaskCompletionSource<bool> Fresh() => new(TaskCreationOptions.RunContinuationsAsynchronously);
}
