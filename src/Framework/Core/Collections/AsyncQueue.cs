using System.Diagnostics.CodeAnalysis;

namespace Quorvel.Core.Collections;

/// <summary>A first-in, first-out queue whose readers can wait for the next item.</summary>
public sealed class AsyncQueue<T>
{
    readonly Lock gate = new();
    readonly Queue<T> items = new();
    readonly Queue<TaskCompletionSource<T>> waiters = new();

    /// <summary>How many items lie ready.</summary>
    public int Count
    {
        get
        {
            lock (gate)
                return items.Count;
        }
    }

    /// <summary>Gives the item to the first who still waits, else keeps it.</summary>
    public void Enqueue(T item)
    {
        lock (gate)
        {
            while (waiters.TryDequeue(out var waiter))
            {
                if (waiter.TrySetResult(item))
                    return;
            }
            items.Enqueue(item);
        }
    }

    public bool TryDequeue([MaybeNullWhen(false)] out T item)
    {
        lock (gate)
            return items.TryDequeue(out item);
    }

    public async Task<T> DequeueAsync(CancellationToken token = default)
    {
        // Otherwise the waiter's code would run inside Enqueue, under the lock.
        var waiter = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        lock (gate)
        {
            if (items.TryDequeue(out var item))
                return item;
            waiters.Enqueue(waiter);
        }
        using (token.Register(() => waiter.TrySetCanceled(token)))
            return await waiter.Task.ConfigureAwait(false);
    }
}
