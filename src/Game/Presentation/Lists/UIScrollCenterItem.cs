using System.Numerics;

namespace Game;

/// <summary>Brings the child that is nearest to the middle of a scroll view right there, as soon as the view is let go.</summary>
public sealed class UIScrollCenterItem : Component, IBeginDrag, IEndDrag
{
    /// <summary>The squared speed at which a thrown content is caught.</summary>
    const float SlowEnough = 1000;

    /// <summary>The share of the way that is left after a thirtieth of a second.</summary>
    const float Left = .9f;

    const float Arrived = .1f;

    RectTransform? centerChild;

    public Axis layout { get; set; }

    /// <summary>The scroll view; the one on the same object unless another one is named.</summary>
    public ScrollRect? scroll { get; set; }

    public bool Moving { get; private set; }

    public void OnBeginDrag(PointerEvent pointer) => (Moving, centerChild) = (false, null);

    public void OnEndDrag(PointerEvent pointer) => (Moving, centerChild) = (true, null);

    public void MoveToChildCenter(int index)
    {
        if (scroll?.Content is { } content && index >= 0 && index < content.ChildCount)
            (Moving, centerChild) = (true, content.GetChild(index) as RectTransform);
    }

    /// <summary>Makes the content as long as its visible children.</summary>
    public void ReSetGrid()
    {
        if (scroll?.Content is not { } content || content.GetComponent<GridLayoutGroup>() is not { } grid)
            return;
        var count = content.Children.ToArray().Count(child => child.SceneObject.IsActive);
        content.Resize(layout == Axis.Horizontal ? grid.CellSize * new Vector2(count, 1) : grid.CellSize * new Vector2(1, count));
    }

    protected override void Started()
    {
        scroll ??= GetComponent<ScrollRect>();
        if (scroll?.Content is not { } content)
            return;
        scroll.Horizontal = layout == Axis.Horizontal;
        scroll.Vertical = layout == Axis.Vertical;
        // The first and the last child come to the middle, too.
        scroll.Ends = ScrollEnds.Open;
        if (content.GetComponent<GridLayoutGroup>() is { } grid)
        {
            grid.Constraint = layout == Axis.Horizontal ? GridConstraint.FixedRowCount : GridConstraint.FixedColumnCount;
            grid.ConstraintCount = 1;
        }
        content.LocalPosition = Vector3.Zero;
        ReSetGrid();
    }

    protected override void EachFrame()
    {
        if (!Moving || scroll?.Content is not { } content)
            return;
        if (!centerChild.IsAlive())
        {
            if (scroll.Velocity.LengthSquared() >= SlowEnough)
                return;
            centerChild = content.Children.ToArray().OfType<RectTransform>()
                .Where(child => child.SceneObject.IsActive)
                .MinBy(child => WayToMiddle(child).Length());
        }
        if (centerChild == null)
        {
            Moving = false;
            return;
        }
        scroll.Velocity = Vector2.Zero;
        var way = WayToMiddle(centerChild) * (layout == Axis.Horizontal ? Vector2.UnitX : Vector2.UnitY);
        Moving = way.Length() > Arrived;
        content.AnchoredPosition += Moving ? way * (1 - MathF.Pow(Left, Scene.Current.Time.Delta * Time.FramesPerSecond)) : way;
    }

    Vector2 WayToMiddle(RectTransform child)
    {
        var content = scroll!.Content!;
        var place = content.LocalPosition + child.LocalPosition;
        return ((RectTransform)content.Parent!).Rect.Center - new Vector2(place.X, place.Y) - child.Rect.Center;
    }
}
