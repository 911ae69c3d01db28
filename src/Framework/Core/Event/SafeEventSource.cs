using Quorvel.Core.Logging;
using Quorvel.Core.Tasks;

namespace Quorvel.Core.Event;

/// <summary>
/// Raises an event on the calling thread. Handlers may come and go from any thread, also while it is raised;
/// one that fails is logged and keeps nobody else from being called.
/// </summary>
public sealed class SafeEventSource<T> : ISafeEventSource<T>
{
    readonly Lock _mutex = new();
    readonly List<Delegate> _list = [];

    public SafeEventSource() => Event = new(AddHandler, RemoveHandler);

    /// <summary>What others get: they can listen, but not raise.</summary>
    public SafeEvent<T> Event { get; }

    public void BeginInvoke(T args)
    {
        Delegate[] handlers;
        lock (_mutex)
        {
            if (_list.Count == 0)
                return;
            handlers = [.. _list];
        }
        foreach (var handler in handlers)
            InvokeInternal(handler, args);
    }

    public void BeginInvoke() => BeginInvoke(default!);

    static void InvokeInternal(Delegate handler, T args)
    {
        try
        {
            switch (handler)
            {
                case Func<Task> begin:
                    begin().Begin();
                    break;
                case Action call:
                    call();
                    break;
                case Func<T, Task> begin:
                    begin(args).Begin();
                    break;
                case Action<T> call:
                    call(args);
                    break;
                default:
                    throw new ArgumentOutOfRangeException(nameof(handler), handler, null);
            }
        }
        catch (Exception failure)
        {
            Logger.Exception(failure);
        }
    }

    void AddHandler(Delegate? handler)
    {
        if (handler == null)
            return;
        lock (_mutex)
            _list.Add(handler);
    }

    void RemoveHandler(Delegate? handler)
    {
        if (handler == null)
            return;
        lock (_mutex)
            _list.Remove(handler);
    }
}
