/*
 * Adds a click callback that receives the object, beside the base trigger's own handling.
 */
namespace Game;

/// <summary>The framework's trigger, but clicks come without their pointer.</summary>
public sealed class UITrigger : Quorvel.Stage.Core.UIComponent.UITrigger
{
    public new Action<SceneObject>? onClick { get; set; }

    /// <summary>
    /// Clicks are wanted even if only this onClick is set, which hides the base's member.
    /// </summary>
    protected override bool Wants(EventTriggerType type) => base.Wants(type) || type == EventTriggerType.PointerClick && onClick != null;

    public override void OnPointerClick(PointerEvent pointer)
    {
        base.OnPointerClick(pointer);
        onClick?.Invoke(SceneObject);
    }
}
