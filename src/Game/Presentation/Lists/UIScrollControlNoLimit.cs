using System.Numerics;

namespace Game;

/// <summary>A scroll view whose content code can move to another place while the player drags it; the drag goes on from there.</summary>
public sealed class UIScrollControlNoLimit : ScrollRect
{
    Vector2 m_PointerStart, dragOffset;

    public override void OnBeginDrag(PointerEvent pointer)
    {
        base.OnBeginDrag(pointer);
        if (IsHeldBy(pointer))
            (m_PointerStart, dragOffset) = (pointer.PositionOn(View), Vector2.Zero);
    }

    public override void OnDrag(PointerEvent pointer)
    {
        base.OnDrag(pointer);
        if (IsHeldBy(pointer))
            dragOffset = pointer.PositionOn(View) - m_PointerStart;
    }

    public void OnSetStartContentPosition(Vector2 targetPos) => DragStart = targetPos - dragOffset;
}
