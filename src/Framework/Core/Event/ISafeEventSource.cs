namespace Quorvel.Core.Event;

/// <summary>The owner's side of an event.</summary>
public interface ISafeEventSource<T>
{
    SafeEvent<T> Event { get; }

    void BeginInvoke(T args);
}
