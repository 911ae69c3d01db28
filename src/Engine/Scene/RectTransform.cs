using System.Numerics;

namespace Ginkgo;

/// <summary>A transform with a rectangle that holds on to the rectangle of its parent.</summary>
/// <remarks>
/// Anchors are shares of the parent's rectangle. Where both anchors of an axis are the same, <see cref="SizeDelta"/> is the size;
/// where they differ, the rectangle stretches with the parent and the delta is added. The position is always that of the pivot.
/// </remarks>
public sealed class RectTransform : Transform
{
    Vector2 anchorMin = new(.5f), anchorMax = new(.5f), pivot = new(.5f);
    Vector2 anchoredPosition, sizeDelta = new(100), cover;
    Rect rect = new(-50, -50, 100, 100);

    internal LayoutGroup? Group { get; set; }
    internal ContentSizeFitter? Fitter { get; set; }
    internal bool IsLayoutWaiting { get; set; }

    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Set(ref anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Set(ref anchorMax, value);
    }

    public Vector2 Pivot
    {
        get => pivot;
        set => Set(ref pivot, value);
    }

    /// <summary>Place of the pivot, counted from the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get
        {
            FinishLayout();
            return anchoredPosition;
        }
        set => Set(ref anchoredPosition, value);
    }

    public Vector3 AnchoredPosition3D
    {
        get => new(AnchoredPosition, LocalPosition.Z);
        set
        {
            base.LocalPosition = LocalPosition with { Z = value.Z };
            AnchoredPosition = new(value.X, value.Y);
        }
    }

    public Vector2 SizeDelta
    {
        get
        {
            FinishLayout();
            return sizeDelta;
        }
        set => Set(ref sizeDelta, value);
    }

    /// <summary>A natural size that is enlarged until it covers the whole parent, whatever its shape; zero switches this off.</summary>
    public Vector2 Cover
    {
        get => cover;
        set => Set(ref cover, value);
    }

    /// <summary>Distance of the lower left corner from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - sizeDelta * pivot;
        set
        {
            var change = value - OffsetMin;
            sizeDelta -= change;
            anchoredPosition += change * (Vector2.One - pivot);
            Arrange();
        }
    }

    /// <summary>Distance of the upper right corner from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            var change = value - OffsetMax;
            sizeDelta += change;
            anchoredPosition += change * pivot;
            Arrange();
        }
    }

    public Vector2 Size
    {
        get
        {
            FinishLayout();
            return rect.Size;
        }
    }

    /// <summary>The rectangle in the object's own space, whose origin is the pivot.</summary>
    public Rect Rect
    {
        get
        {
            FinishLayout();
            return rect;
        }
    }

    /// <summary>The size as far as the layout has come; for the layout itself.</summary>
    internal Vector2 KnownSize => rect.Size;

    public override Vector3 LocalPosition
    {
        get
        {
            FinishLayout();
            return base.LocalPosition;
        }
        set
        {
            FinishLayout();
            var change = value - base.LocalPosition;
            base.LocalPosition = base.LocalPosition with { Z = value.Z };
            if (change.X != 0 || change.Y != 0)
                AnchoredPosition += new Vector2(change.X, change.Y);
        }
    }

    /// <summary>Gives the rectangle this size, whatever its anchors are.</summary>
    public void Resize(Vector2 wanted) => SizeDelta = wanted - AnchorSpan;

    public void ResizeWidth(float width) => SizeDelta = sizeDelta with { X = width - AnchorSpan.X };

    public void ResizeHeight(float height) => SizeDelta = sizeDelta with { Y = height - AnchorSpan.Y };

    /// <summary>Fills the parent, less these margins.</summary>
    public void Fill(float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        (anchorMin, anchorMax) = (Vector2.Zero, Vector2.One);
        sizeDelta = new(-left - right, -top - bottom);
        anchoredPosition = new Vector2(left, bottom) + sizeDelta * pivot;
        Arrange();
    }

    /// <summary>Lies at a distance from the parent's upper left corner along one axis, and takes this length if one is given.</summary>
    internal void PlaceInGroup(Axis axis, float begin, float? length, float scale = 1)
    {
        var (along, across) = axis == Axis.Horizontal ? (Vector2.UnitX, Vector2.UnitY) : (Vector2.UnitY, Vector2.UnitX);
        var taken = length ?? axis.Of(rect.Size);
        var place = axis == Axis.Horizontal ? begin + taken * scale * pivot.X : -begin - taken * scale * (1 - pivot.Y);
        var corner = axis == Axis.Horizontal ? 0 : 1;
        anchorMin = anchorMin * across + along * corner;
        anchorMax = anchorMax * across + along * corner;
        anchoredPosition = anchoredPosition * across + along * place;
        sizeDelta = sizeDelta * across + along * taken;
        GroupScale = scale;
        Arrange();
    }

    internal void CopyRect(RectTransform source)
    {
        anchorMin = source.anchorMin;
        anchorMax = source.anchorMax;
        pivot = source.pivot;
        anchoredPosition = source.anchoredPosition;
        sizeDelta = source.sizeDelta;
        cover = source.cover;
        rect = source.rect;
    }

    internal override void ParentChanged() => Arrange();

    Rect ParentRect => Parent is RectTransform above ? above.rect : default;

    Vector2 AnchorSpan => ParentRect.Size * (anchorMax - anchorMin);

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        Arrange();
    }

    void Arrange()
    {
        var above = ParentRect;
        var span = above.Size * (anchorMax - anchorMin);
        var size = span + sizeDelta;
        if (cover.X > 0 && cover.Y > 0)
            size = cover * MathF.Max(above.Width / cover.X, above.Height / cover.Y);

        var place = above.Min + above.Size * anchorMin + span * pivot + anchoredPosition;
        Place(new(place, base.LocalPosition.Z));

        var before = rect;
        rect = new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
        if (rect == before)
            return;
        // Children hold on to the lower left corner, which a change of size or pivot moves.
        foreach (var child in Children)
            child.ParentChanged();
        if (rect.Size == before.Size)
            return;
        Canvas?.MarkResized(this);
        if (Group != null || Fitter != null || Parent is RectTransform { Group: not null })
            Scene.Current.Layout.MarkResized(this);
        SceneObject.TellSizeChanged();
    }
}
