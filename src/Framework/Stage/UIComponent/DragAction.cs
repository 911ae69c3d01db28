/*
 * Tells which gesture a drag is, as SmartUIBehaviour picks it by pointer count.
 */
namespace Quorvel.Stage.Core.UIComponent;

public enum DragAction
{
    None,
    Rotating,
    Scaling,
}
