/*
 * Offers pointer events of a scene object as plain delegates, so that a caller can assign a lambda
 * instead of deriving a class. Each handler lets the base class act and then calls its delegate,
 * if there is one, with the SceneObject. Wants adds to the base's answer the event types for which
 * a delegate is set.
 */
using Ginkgo;

namespace Quorvel.Stage.Core.UIComponent;

/// <summary>Tells one listener for each thing that a pointer does to its object.</summary>
public class UITrigger : EventTrigger
{
    public Action<SceneObject>? onClickDown { get; set; }
    public Action<SceneObject>? onClickUp { get; set; }
    /// <summary>
    /// Click and drag listeners get the pointer event, too; those for down, up, enter and exit get
    /// just the object.
    /// </summary>
    public Action<SceneObject, PointerEvent>? onClick { get; set; }
    public Action<SceneObject>? onEnter { get; set; }
    public Action<SceneObject>? onExit { get; set; }
    public Action<SceneObject, PointerEvent>? onBeginDrag { get; set; }
    public Action<SceneObject, PointerEvent>? onDrag { get; set; }
    public Action<SceneObject, PointerEvent>? onEndDrag { get; set; }

    /// <summary>
    /// Reads the properties anew at each call, so setting or clearing a listener changes the next
    /// answer. With onDrag alone set, Drag gives true, while PointerDown gives whatever the base
    /// says.
    /// </summary>
    protected override bool Wants(EventTriggerType type) => base.Wants(type) || type switch
    {
        EventTriggerType.PointerDown => onClickDown != null,
        EventTriggerType.PointerUp => onClickUp != null,
        EventTriggerType.PointerClick => onClick != null,
        EventTriggerType.BeginDrag => onBeginDrag != null,
        EventTriggerType.Drag => onDrag != null,
        EventTriggerType.EndDrag => onEndDrag != null,
        _ => false,
    };

    public override void OnPointerDown(PointerEvent pointer)
    {
        // The base comes first here and in the other handlers; if it throws, the listener isn't
        // called.
        base.OnPointerDown(pointer);
        onClickDown?.Invoke(SceneObject);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        onClickUp?.Invoke(SceneObject);
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        base.OnPointerClick(pointer);
        onClick?.Invoke(SceneObject, pointer);
    }

    public override void OnPointerEnter(PointerEvent pointer)
    {
        base.OnPointerEnter(pointer);
        onEnter?.Invoke(SceneObject);
    }

    public override void OnPointerExit(PointerEvent pointer)
    {
        base.OnPointerExit(pointer);
        onExit?.Invoke(SceneObject);
    }

    public override void OnBeginDrag(PointerEvent pointer)
    {
        base.OnBeginDrag(pointer);
        onBeginDrag?.Invoke(SceneObject, pointer);
    }

    public override void OnDrag(PointerEvent pointer)
    {
        base.OnDrag(pointer);
        onDrag?.Invoke(SceneObject, pointer);
    }

    public override void OnEndDrag(PointerEvent pointer)
    {
        base.OnEndDrag(pointer);
        onEndDrag?.Invoke(SceneObject, pointer);
    }
}
