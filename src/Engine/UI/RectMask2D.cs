using System.Numerics;

namespace Ginkgo;

/// <summary>Cuts everything below it at the edges of its rectangle.</summary>
public sealed class RectMask2D : Component, IRaycastFilter
{
    public bool LetsThrough(Vector2 point) => RectTransform.Rect.Contains(point);

    protected internal override void Created() => Transform.Canvas?.MarkRearranged();

    protected internal override void Destroyed() => Transform.Canvas?.MarkRearranged();
}
