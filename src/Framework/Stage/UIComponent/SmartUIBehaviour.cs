/*
 * Turns raw pointer events into rotations, scalings and twists that subclasses receive by
 * overriding OnRotating, OnScaling and OnTurning. OnBeginDrag registers the pointer and chooses
 * the action, OnDrag updates the pointer and carries the action out, and OnEndDrag drops both. The
 * wheel goes straight to OnScaling.
 */
using System.Numerics;
using Ginkgo;

namespace Quorvel.Stage.Core.UIComponent;

/// <summary>Understands drags: one pointer turns something, two scale it and twist it, the wheel scales it, too.</summary>
public abstract class SmartUIBehaviour : Component, IBeginDrag, IDrag, IEndDrag, IScroll
{
    const float ScalePerNotch = 1.01f;

    readonly PointerManager _pointerManager = new();
    DragAction _action;
    float _lastScale;

    protected PointerData[] Pointers => _pointerManager.Pointers;

    public void OnBeginDrag(PointerEvent pointer)
    {
        // A third pointer leaves the action as it is, but OnDrag then does no pinching, as that
        // asks for exactly two.
        _pointerManager.Begin(pointer.Id, pointer.Position);
        (_action, _lastScale) = Pointers.Length switch
        {
            1 => (DragAction.Rotating, _lastScale),
            2 => (DragAction.Scaling, 1),
            _ => (_action, _lastScale),
        };
    }

    public void OnDrag(PointerEvent pointer)
    {
        _pointerManager.Moved(pointer.Id, pointer.Position);
        // The axes are crossed: moving up or down turns about X, sideways about Y. A way of (3, 2)
        // gives (2, -3, 0).
        if (_action == DragAction.Rotating)
            OnRotating(new(Pointers[0].Delta.Y, -Pointers[0].Delta.X, 0));
        else if (_action == DragAction.Scaling && Pointers is [var first, var second])
            Pinch(first, second);
    }

    /// <summary>With one pointer gone the other ones wait for a new drag.</summary>
    public void OnEndDrag(PointerEvent pointer)
    {
        _pointerManager.End(pointer.Id);
        _action = DragAction.None;
    }

    /// <summary>
    /// A power makes opposite notches cancel out: 1 gives 1.01, and -1 gives 1 / 1.01.
    /// </summary>
    public virtual void OnScroll(PointerEvent pointer) => OnScaling(MathF.Pow(ScalePerNotch, pointer.Scroll.Y));

    protected virtual void OnRotating(Vector3 rotation) { }

    protected virtual void OnTurning(Vector3 angle) { }

    protected virtual void OnScaling(float scale) { }

    void Pinch(PointerData first, PointerData second)
    {
        // This scale counts from the start of the drags, while OnScaling wants the step since the
        // last call: distances of 100, 150 and 180 give 1.5 and then 1.2.
        var scale = Vector2.Distance(first.Position, second.Position) / Vector2.Distance(first.StartPosition, second.StartPosition);
        OnScaling(scale / _lastScale);
        _lastScale = scale;
        var turn = Angle(first.Position, second.Position) - Angle(first.Position - first.Delta, second.Position - second.Delta);
        // Angles jump at half a turn: going from 179 to -179 gives -358, which is brought back to
        // 2.
        OnTurning(new(0, 0, turn > 180 ? turn - 360 : turn <= -180 ? turn + 360 : turn));
    }

    static float Angle(Vector2 first, Vector2 second)
    {
        var way = second - first;
        return float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
    }
}
