namespace Ginkgo;

/// <summary>A click. It is an object of its own, so that code can hand it on or exchange it as a whole.</summary>
public sealed class ClickEvent : ListenerList<Action>
{
    public void Invoke() => Tell(0, static call => call.Listener());
}
