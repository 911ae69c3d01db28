namespace Game;

/// <summary>The base of managers: each looks after one feature for the whole run, in handlers and timers, never each frame.</summary>
public abstract class ManagerBase : IL_MonoBase
{
    /// <summary>Drops all that belongs to the player who logs out.</summary>
    protected internal virtual void Forget() { }

    protected override void Started()
    {
        DestroyOnLoadScene = false;
        Enabled = false;
    }
}

/// <summary>A manager that tells what changes. Each has listeners of its own.</summary>
public abstract class ManagerBase<T> : ManagerBase where T : ManagerBase<T>
{
    public static event Action<DataEvent, object?>? OnDataEvent;

    /// <summary>Hears all changes from now on, until <paramref name="owner"/> ends.</summary>
    public static void Listen(Component owner, Action<DataEvent, object?> handler)
    {
        OnDataEvent += handler;
        owner.AtEnd(() => OnDataEvent -= handler);
    }

    protected static void Tell(DataEvent change, object? data)
    {
        // A window that can't show the change keeps nobody else from hearing it.
        foreach (var listener in Delegate.EnumerateInvocationList(OnDataEvent))
            Guard.Run(() => listener(change, data));
        Mark.LookAgain();
    }
}
