namespace Ginkgo;

/// <summary>Something has happened that comes with a value, mostly the new one of a control.</summary>
public sealed class ValueEvent<T> : ListenerList<Action<T>>
{
    public void Invoke(T value) => Tell(value, static call => call.Listener(call.Value));
}
