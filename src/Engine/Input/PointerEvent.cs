using System.Numerics;

namespace Ginkgo;

/// <summary>
/// One pointer from press to release, as components hear of it.
/// All places are design units from the window's lower left corner.
/// </summary>
public sealed class PointerEvent
{
    internal PointerEvent(int id) => Id = id;

    /// <summary>0 is the mouse's main button or the first finger.</summary>
    public int Id { get; }

    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }

    /// <summary>The way since the last event.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Notches of the wheel; up and right are positive.</summary>
    public Vector2 Scroll { get; internal set; }

    public bool IsDragging { get; internal set; }

    /// <summary>The topmost object under the pointer when it was pressed.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>The topmost object under the pointer now.</summary>
    public SceneObject? Hovered { get; internal set; }

    /// <summary>Set while the pointer is pressed: it drags with the first move, however short.</summary>
    public bool DragsAtOnce { get; set; }

    /// <summary>The pointer's place in the own space of an object, on whose plane it lies.</summary>
    public Vector2 PositionOn(Transform transform) => transform.FromSight(Scene.Current.Screen.ToWorld(Position));

    internal SceneObject? DownTarget { get; set; }
    internal SceneObject? ClickTarget { get; set; }
    internal SceneObject? DragTarget { get; set; }
}
