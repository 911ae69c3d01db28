using Quorvel.Core.Logging;

namespace Quorvel.Core.Utils;

/// <summary>Runs work on the thread pool, never more than a fixed number at a time.</summary>
public sealed class ConcurrentTaskManager(int maximum)
{
    readonly SemaphoreSlim slots = new(maximum);
    readonly Lock gate = new();
    Task running = Task.CompletedTask;

    /// <summary>Ends when the work has begun. A failure of the work is logged.</summary>
    public async Task Run(Func<Task> work, CancellationToken token = default)
    {
        await slots.WaitAsync(token).ConfigureAwait(false);
        lock (gate)
            running = Task.WhenAll(running, RunInSlot(work, token));
    }

    /// <summary>Ends when all work has ended that had begun before the call.</summary>
    public Task WaitAll()
    {
        lock (gate)
            return running;
    }

    async Task RunInSlot(Func<Task> work, CancellationToken token)
    {
        // A token that is cancelled now keeps the pool from running any of this, so the slot is given back outside.
        await Task.Run(async () =>
        {
            try
            {
                await work().ConfigureAwait(false);
            }
            catch (Exception exception)
            {
                Logger.Exception(exception);
            }
        }, token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        slots.Release();
    }
}
