using System.Numerics;

namespace Ginkgo;

/// <summary>Cuts everything below it at the edges of its rectangle.</summary>
public sealed class RectMask2D : Component, IRaycastFilter
{
    public override bool Enabled
    {
        get => base.Enabled;
        set
        {
            base.Enabled = value;
            if (HasObject)
                Transform.Canvas?.MarkRearranged();
        }
    }

    public bool LetsThrough(Vector2 point) => RectTransform.Rect.Contains(point);
}
