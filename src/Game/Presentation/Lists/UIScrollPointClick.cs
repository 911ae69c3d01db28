/*
 * Hands five kinds of pointer callback on, unchanged and at once, to an event for each. It keeps
 * no state and moves nothing itself, so subscribers decide what a press or drag means.
 */
namespace Game;

/// <summary>Tells others what a pointer does to a list, which moves as ever.</summary>
public sealed class UIScrollPointClick : Component, IPointerDown, IPointerUp, IBeginDrag, IDrag, IEndDrag
{
    public event Action<PointerEvent>? OnBeginDragHandle;
    public event Action<PointerEvent>? OnDragingHandle;
    public event Action<PointerEvent>? OnEndDragHandle;
    public event Action<PointerEvent>? OnPointerUpHandle;
    public event Action<PointerEvent>? OnPointerDownHandle;

    /// <summary>
    /// An event without subscribers is null, and the call then does nothing.
    /// </summary>
    public void OnBeginDrag(PointerEvent pointer) => OnBeginDragHandle?.Invoke(pointer);

    public void OnDrag(PointerEvent pointer) => OnDragingHandle?.Invoke(pointer);

    public void OnEndDrag(PointerEvent pointer) => OnEndDragHandle?.Invoke(pointer);

    public void OnPointerUp(PointerEvent pointer) => OnPointerUpHandle?.Invoke(pointer);

    public void OnPointerDown(PointerEvent pointer) => OnPointerDownHandle?.Invoke(pointer);
}
