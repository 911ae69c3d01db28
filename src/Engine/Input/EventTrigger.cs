namespace Ginkgo;

/// <summary>
/// Raises events for all that a pointer does to its object.
/// Entries can be added at any time, and classes can derive from it.
/// </summary>
/// <remarks>What it has no entry for goes to the objects above, so that a list can still be dragged by a cell with a trigger.</remarks>
public class EventTrigger : Component,
    IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick, IBeginDrag, IDrag, IEndDrag, IScroll
{
    /// <summary>Each entry whose type fits is raised, in this order.</summary>
    public List<EventTriggerEntry> Entries { get; } = [];

    /// <summary>Adds a listener in an entry of its own.</summary>
    public void Add(EventTriggerType type, Action<PointerEvent> listener)
    {
        var added = new ValueEvent<PointerEvent>();
        added.Add(listener);
        Entries.Add(new(type, added));
    }

    /// <summary>Whether somebody listens to this; derived classes with listeners of their own add them here.</summary>
    protected virtual bool Wants(EventTriggerType type) => Entries.Exists(entry => entry.Type == type);

    /// <summary>Whether presses, clicks, drags or the wheel are to come here at all.</summary>
    internal bool Takes<T>() where T : class =>
        typeof(T) == typeof(IDrag) ? Wants(EventTriggerType.BeginDrag) || Wants(EventTriggerType.Drag) || Wants(EventTriggerType.EndDrag)
        : typeof(T) == typeof(IPointerDown) ? Wants(EventTriggerType.PointerDown) || Wants(EventTriggerType.PointerUp)
        : Wants(typeof(T) == typeof(IScroll) ? EventTriggerType.Scroll : EventTriggerType.PointerClick);

    public virtual void OnPointerEnter(PointerEvent pointer) => Raise(EventTriggerType.PointerEnter, pointer);
    public virtual void OnPointerExit(PointerEvent pointer) => Raise(EventTriggerType.PointerExit, pointer);
    public virtual void OnPointerDown(PointerEvent pointer) => Raise(EventTriggerType.PointerDown, pointer);
    public virtual void OnPointerUp(PointerEvent pointer) => Raise(EventTriggerType.PointerUp, pointer);
    public virtual void OnPointerClick(PointerEvent pointer) => Raise(EventTriggerType.PointerClick, pointer);
    public virtual void OnBeginDrag(PointerEvent pointer) => Raise(EventTriggerType.BeginDrag, pointer);
    public virtual void OnDrag(PointerEvent pointer) => Raise(EventTriggerType.Drag, pointer);
    public virtual void OnEndDrag(PointerEvent pointer) => Raise(EventTriggerType.EndDrag, pointer);
    public virtual void OnScroll(PointerEvent pointer) => Raise(EventTriggerType.Scroll, pointer);

    void Raise(EventTriggerType type, PointerEvent pointer)
    {
        foreach (var entry in Entries.ToArray())
        {
            if (entry.Type == type)
                entry.Event.Invoke(pointer);
        }
    }
}
