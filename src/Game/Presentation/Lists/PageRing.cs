using System.Numerics;

namespace Game;

/// <summary>Turns pages that lie in one place: a sideways drag pulls the neighbour in. Behind the last page comes the first.</summary>
public sealed class PageRing : Component, IBeginDrag, IDrag, IEndDrag
{
    const float Gap = 24, Glide = .24f;

    /// <summary>The share of a page's width from which a drag turns it.</summary>
    const float Enough = .16f;

    RectTransform? page, neighbour;
    Vector2 home, neighboursHome;
    Tween? glide;
    float offset;
    int side;

    /// <summary>Gives the page that is so many steps away, shown and filled.</summary>
    public Func<int, RectTransform>? PageAt { get; set; }

    /// <summary>The page on this side has taken the place of the present one.</summary>
    public Action<int>? Turned { get; set; }

    public bool TakesDrag(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y);

    public void OnBeginDrag(PointerEvent pointer)
    {
        Rest();
        page = PageAt!(0);
        home = page.AnchoredPosition;
    }

    public void OnDrag(PointerEvent pointer) => Place(offset + pointer.Delta.X);

    public void OnEndDrag(PointerEvent pointer)
    {
        if (page == null)
            return;
        var isTurned = MathF.Abs(offset) > Enough * RectTransform.Size.X;
        var (way, end) = (side, isTurned ? -side * (RectTransform.Size.X + Gap) : 0);
        glide = this.Change(offset, end, Glide, Place).Eased(Easing.OutCubic).OnEnd(() =>
        {
            Rest();
            if (isTurned)
                Turned!(way);
        });
    }

    /// <summary>Ends whatever moves, with the present page in its place.</summary>
    public void Rest()
    {
        glide?.Stop();
        page?.AnchoredPosition = home;
        PutAway();
        (page, offset) = (null, 0);
    }

    void Place(float way)
    {
        if (page == null)
            return;
        offset = way;
        var newSide = -MathF.Sign(offset);
        if (newSide != 0 && newSide != side)
        {
            PutAway();
            side = newSide;
            neighbour = PageAt!(side);
            neighboursHome = neighbour.AnchoredPosition;
        }
        page.AnchoredPosition = home + new Vector2(offset, 0);
        neighbour?.AnchoredPosition = neighboursHome + new Vector2(offset + side * (RectTransform.Size.X + Gap), 0);
    }

    void PutAway()
    {
        neighbour?.AnchoredPosition = neighboursHome;
        neighbour?.SceneObject.IsActive = false;
        (neighbour, side) = (null, 0);
    }
}
