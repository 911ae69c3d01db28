namespace Ginkgo;

/// <summary>Something that a worker loads; its end is told on the thread that asked for it.</summary>
public sealed class Loading<T> where T : class
{
    readonly SynchronizationContext? home = SynchronizationContext.Current;
    readonly Lock state = new();
    Action<Loading<T>>? completed;

    internal Loading(Func<T?> load) => Task.Run(() => Finish(load));

    public bool IsDone { get; private set; }

    /// <summary>What was loaded; null before the end, and if there is no such thing.</summary>
    public T? Result { get; private set; }

    /// <summary>Runs once; a handler that comes late is called at once.</summary>
    public event Action<Loading<T>> Completed
    {
        add
        {
            lock (state)
            {
                if (!IsDone)
                {
                    completed += value;
                    return;
                }
            }
            value(this);
        }
        remove
        {
            lock (state)
                completed -= value;
        }
    }

    void Finish(Func<T?> load)
    {
        T? result = null;
        Guard.Run(() => result = load());
        if (home != null)
            home.Post(_ => End(result), null);
        else
            End(result);
    }

    void End(T? result)
    {
        Action<Loading<T>>? handlers;
        lock (state)
        {
            (Result, IsDone) = (result, true);
            (handlers, completed) = (completed, null);
        }
        handlers?.Invoke(this);
    }
}
