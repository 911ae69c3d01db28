using System.Runtime.CompilerServices;
using Quorvel.Core.Tasks;

namespace Quorvel.Core.Threading;

/// <summary>A value that a task computes once, begun on first use.</summary>
public sealed class AsyncLazy<T>(Func<Task<T>> factory) : Lazy<Task<T>>(factory)
{
    /// <summary>Blocks until the value is there; the main thread goes on serving posted work meanwhile.</summary>
    public new T Value => GetValueAsync().GetResult();

    public bool IsValueFactoryCompleted => IsValueCreated && GetValueAsync().IsCompleted;

    public static implicit operator T(AsyncLazy<T> lazy) => lazy.Value;

    public Task<T> GetValueAsync() => base.Value;

    /// <summary>A wait that can be given up; the computation goes on for the others.</summary>
    public Task<T> GetValueAsync(CancellationToken token) => GetValueAsync().Patch(token);

    public TaskAwaiter<T> GetAwaiter() => GetValueAsync().GetAwaiter();
}
