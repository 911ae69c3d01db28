using Quorvel.Core.Tasks;
using Quorvel.Core.Utils;

namespace Quorvel.Core.Extensions;

/// <summary>Takes a slot of a semaphore and hands back what releases it.</summary>
public static class SemaphoreEx
{
    /// <summary>Blocks until a slot is free; the main thread goes on serving posted work meanwhile.</summary>
    public static IDisposable Lock(this SemaphoreSlim semaphore) => semaphore.LockAsync().GetResult();

    public static Task<IDisposable> LockAsync(this SemaphoreSlim semaphore, CancellationToken token = default) =>
        semaphore.LockAsync(null, token);

    /// <param name="wrapAction">Called before the wait and once more after it, to test whether it still makes sense.</param>
    public static async Task<IDisposable> LockAsync(
        this SemaphoreSlim semaphore, Action? wrapAction, CancellationToken token = default)
    {
        wrapAction?.Invoke();
        await semaphore.WaitAsync(token);
        try
        {
            wrapAction?.Invoke();
        }
        catch
        {
            semaphore.Release();
            throw;
        }
        return Disposable.Create(() => semaphore.Release());
    }
}
