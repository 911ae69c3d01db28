namespace Ginkgo;

/// <summary>
/// Who wants to hear of an event. Listeners may come and go while it runs:
/// new ones wait for the next time, removed ones hear nothing more.
/// </summary>
public abstract class ListenerList<T> where T : Delegate
{
    T[] listeners = [];

    public int Count => listeners.Length;

    public void Add(T listener) => listeners = [.. listeners, listener];

    public void Remove(T listener)
    {
        var index = Array.IndexOf(listeners, listener);
        if (index >= 0)
            listeners = [.. listeners[..index], .. listeners[(index + 1)..]];
    }

    public void RemoveAll() => listeners = [];

    protected void Tell<TValue>(TValue value, Action<(T Listener, TValue Value)> call)
    {
        foreach (var listener in listeners)
        {
            if (Array.IndexOf(listeners, listener) >= 0)
                Guard.Run((listener, value), call);
        }
    }
}
