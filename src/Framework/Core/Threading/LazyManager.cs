using System.Runtime.CompilerServices;
using Quorvel.Core.Collections;

namespace Quorvel.Core.Threading;

/// <summary>Keeps one lazy value for each member that asks for one.</summary>
public sealed class LazyManager
{
    readonly Dictionary<string, object> values = [];

    public Lazy<T> Get<T>(Func<T> factory, [CallerMemberName] string caller = "") =>
        (Lazy<T>)values.GetOrAdd(caller, () => new Lazy<T>(factory));

    public AsyncLazy<T> GetAsync<T>(Func<Task<T>> factory, [CallerMemberName] string caller = "") =>
        (AsyncLazy<T>)values.GetOrAdd(caller, () => new AsyncLazy<T>(factory));
}
