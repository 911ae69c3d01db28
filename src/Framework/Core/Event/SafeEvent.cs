namespace Quorvel.Core.Event;

/// <summary>The listeners' side of an event. A handler takes the argument or nothing, and may return a task that nobody awaits.</summary>
public sealed class SafeEvent<T>
{
    readonly Action<Delegate?> _addHandler;
    readonly Action<Delegate?> _removeHandler;

    internal SafeEvent(Action<Delegate?> addHandler, Action<Delegate?> removeHandler) =>
        (_addHandler, _removeHandler) = (addHandler, removeHandler);

    public void AddHandler(Action<T>? handler) => _addHandler(handler);
    public void AddHandler(Action? handler) => _addHandler(handler);
    public void AddHandler(Func<T, Task>? handler) => _addHandler(handler);
    public void AddHandler(Func<Task>? handler) => _addHandler(handler);

    public void RemoveHandler(Action<T>? handler) => _removeHandler(handler);
    public void RemoveHandler(Action? handler) => _removeHandler(handler);
    public void RemoveHandler(Func<T, Task>? handler) => _removeHandler(handler);
    public void RemoveHandler(Func<Task>? handler) => _removeHandler(handler);

    /// <summary>Ends with the next argument.</summary>
    public Task<T> Once(CancellationToken token = default) => Once(_ => true, token);

    /// <summary>Ends with the first argument that is accepted, inside the raise that brings it.</summary>
    public Task<T> Once(Predicate<T> predicate, CancellationToken token = default)
    {
        var source = new TaskCompletionSource<T>();
        Action<T> handler = null!;
        handler = args =>
        {
            try
            {
                if (!predicate(args))
                    return;
                RemoveHandler(handler);
                source.TrySetResult(args);
            }
            catch (Exception failure)
            {
                source.TrySetException(failure);
            }
        };

        AddHandler(handler);
        var registration = token.Register(() =>
        {
            RemoveHandler(handler);
            source.TrySetCanceled(token);
        });
        source.Task.ContinueWith(_ => registration.Dispose(), TaskScheduler.Default);
        return source.Task;
    }
}
