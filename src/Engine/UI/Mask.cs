using System.Numerics;

namespace Ginkgo;

/// <summary>Shows what lies below it only within a shape: a circle or round corners, smoothly cut, or the picture on its object.</summary>
public sealed class Mask : Component, IRaycastFilter
{
    const float LeastAlpha = .5f;

    float cornerRadius;
    bool showsPicture = true;

    /// <summary>Cuts round corners out of the rectangle; half its size makes a circle. Without it the picture is the shape.</summary>
    public float CornerRadius
    {
        get => cornerRadius;
        set => Change(ref cornerRadius, value);
    }

    /// <summary>Whether the picture is drawn too, below what it masks.</summary>
    public bool ShowsPicture
    {
        get => showsPicture;
        set => Change(ref showsPicture, value);
    }

    public override bool Enabled
    {
        get => base.Enabled;
        set
        {
            base.Enabled = value;
            MarkRearranged();
        }
    }

    public bool LetsThrough(Vector2 point)
    {
        var body = RectTransform.Rect;
        if (cornerRadius <= 0)
            return body.Contains(point) && (GetComponent<Image>()?.Sprite?.AlphaAt((point - body.Min) / body.Size) ?? 1) >= LeastAlpha;
        var corner = Vector2.Abs(point - body.Center) - body.Size / 2 + new Vector2(cornerRadius);
        return Vector2.Max(corner, Vector2.Zero).Length() <= cornerRadius && corner.X <= cornerRadius && corner.Y <= cornerRadius;
    }

    void Change<T>(ref T field, T value)
    {
        field = value;
        MarkRearranged();
    }

    void MarkRearranged()
    {
        if (HasObject)
            Transform.Canvas?.MarkRearranged();
    }
}
