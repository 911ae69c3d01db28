using System.Numerics;

namespace Ginkgo;

/// <summary>A view through which a larger content is moved: by dragging, by the wheel, by bars or by code.</summary>
/// <remarks>
/// The content lies directly in the viewport. Whatever has moved it, <see cref="OnValueChanged"/> tells the position
/// once a frame, before anything is drawn.
/// </remarks>
public class ScrollRect : Component, IBeginDrag, IDrag, IEndDrag, IScroll
{
    /// <summary>The share of its speed that a content keeps for a second after it was let go.</summary>
    const float KeptSpeed = .135f;
    const float LeastSpeed = 1;

    /// <summary>How fast the wheel is followed and an end springs back; each second shrinks what is left by e to this power.</summary>
    const float WheelPace = 14, SpringPace = 20;

    /// <summary>How much of a pull beyond an end is given way to.</summary>
    const float Give = .55f;

    Scrollbar? horizontalScrollbar, verticalScrollbar;
    Vector2 pointerStart, dragged, placed, wheelWay, velocity;
    (Vector2 Place, Vector2 Size, Vector2 View) seen;
    PointerEvent? holder;

    public ValueEvent<Vector2> OnValueChanged { get; set; } = new();

    public RectTransform? Content { get; set; }

    /// <summary>The part in which the content shows; the object itself unless another one is named.</summary>
    public RectTransform? Viewport { get; set; }

    public bool Horizontal { get; set; } = true;
    public bool Vertical { get; set; } = true;
    public ScrollEnds Ends { get; set; }

    /// <summary>The content runs on for a while when it is let go.</summary>
    public bool RunsOut { get; set; } = true;

    /// <summary>Design units for each notch of the wheel.</summary>
    public float WheelStep { get; set; } = 90;

    /// <summary>
    /// Moved up and down, the content comes to rest only after whole lines of this height,
    /// so that none hangs cut at the top; 0 lets it rest anywhere.
    /// </summary>
    public float Line { get; set; }

    public Scrollbar? HorizontalScrollbar { get => horizontalScrollbar; set => Follow(ref horizontalScrollbar, value); }
    public Scrollbar? VerticalScrollbar { get => verticalScrollbar; set => Follow(ref verticalScrollbar, value); }

    /// <summary>Bars show only while there is something to scroll to.</summary>
    public bool HidesBars { get; set; } = true;

    /// <summary>Switched off, the content stays where it is, and drags go to the list around it.</summary>
    public override bool Enabled
    {
        get => base.Enabled;
        set
        {
            base.Enabled = value;
            (holder, Velocity) = (null, Vector2.Zero);
        }
    }

    /// <summary>Design units a second. Set it to zero to stop the content.</summary>
    [NotCopied]
    public Vector2 Velocity
    {
        get => velocity;
        set => (velocity, wheelWay) = (value, Vector2.Zero);
    }

    /// <summary>From 0 at the left and at the bottom to 1 at the right and at the top.</summary>
    [NotCopied]
    public Vector2 NormalizedPosition
    {
        get
        {
            if (Content == null)
                return Vector2.UnitY;
            var (view, content) = (View.Rect, ContentRect);
            var hidden = content.Size - view.Size;
            return new(hidden.X > 0 ? (view.X - content.X) / hidden.X : 0, hidden.Y > 0 ? (view.Y - content.Y) / hidden.Y : 1);
        }
        set
        {
            if (Content == null)
                return;
            var (view, content) = (View.Rect, ContentRect);
            var hidden = Vector2.Max(Vector2.Zero, content.Size - view.Size);
            var shift = view.Min - value * hidden - content.Min;
            PlaceContent(Content.AnchoredPosition + new Vector2(hidden.X > 0 ? shift.X : 0, hidden.Y > 0 ? shift.Y : 0));
        }
    }

    /// <summary>Where the content would lie if the pointer were back at the place where the present drag began.</summary>
    protected Vector2 DragStart { get; set; }

    protected RectTransform View => Viewport ?? RectTransform;

    /// <summary>A list that goes sideways leaves the way up and down to the one around it, and the other way round.</summary>
    public bool TakesDrag(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y) ? Horizontal : Vertical;

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        if (Content == null || holder != null && holder != pointer)
            return;
        holder = pointer;
        pointerStart = pointer.PositionOn(View);
        dragged = Vector2.Zero;
        Velocity = Vector2.Zero;
        DragStart = placed = Content.AnchoredPosition;
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (Content == null || !IsHeldBy(pointer))
            return;
        // Code has moved the content meanwhile: the drag goes on from there.
        if (Content.AnchoredPosition != placed)
            DragStart = Content.AnchoredPosition - dragged;
        dragged = pointer.PositionOn(View) - pointerStart;
        var wanted = DragStart + dragged;
        var back = WayBack(wanted - Content.AnchoredPosition);
        PlaceContent(wanted + back - (Ends == ScrollEnds.Elastic ? Yield(back) : Vector2.Zero));
        placed = Content.AnchoredPosition;
    }

    public virtual void OnEndDrag(PointerEvent pointer)
    {
        if (IsHeldBy(pointer))
            holder = null;
    }

    public virtual void OnScroll(PointerEvent pointer)
    {
        if (holder != null)
            return;
        var notches = pointer.Scroll;
        var way = new Vector2(-notches.X, -notches.Y) * (Line > 0 ? Line : WheelStep);
        if (!Vertical && way.X == 0)
            way = new(-way.Y, 0);
        // Not by the wheel: a list that fits leaves it to the one around it.
        if (CanMove(way))
            (wheelWay, velocity) = (wheelWay + way, Vector2.Zero);
        else
            Transform.Parent?.SceneObject.GetComponentAbove<ScrollRect>()?.OnScroll(pointer);
    }

    /// <summary>Of several fingers on the content one moves it, and the others are none to it.</summary>
    protected bool IsHeldBy(PointerEvent pointer) => holder == pointer;

    /// <summary>Puts the content at a place: the last step of every movement.</summary>
    protected virtual void PlaceContent(Vector2 position)
    {
        var present = Content!.AnchoredPosition;
        Content.AnchoredPosition = new(Horizontal ? position.X : present.X, Vertical ? position.Y : present.Y);
    }

    protected internal override void Hidden() => (holder, Velocity) = (null, Vector2.Zero);

    protected internal override void LateFrame()
    {
        if (!Content.IsAlive() || SceneObject.Layer == Layers.DisUI)
            return;
        Move(Scene.Current.Time.RealDelta);
        var now = (Content.AnchoredPosition, Content.Size, View.Size);
        if (now == seen)
            return;
        seen = now;
        ShowBars();
        OnValueChanged.Invoke(NormalizedPosition);
    }

    Rect ContentRect
    {
        get
        {
            var place = Content!.LocalPosition;
            var scale = Content.LocalScale;
            var rect = Content.Rect;
            var width = rect.Width * scale.X;
            var height = rect.Height * scale.Y;
            var end = 0f;
            // The last line can come up as far as all others.
            if (Line > 0 && height - View.Size.Y is > 0 and var hidden)
                end = MathF.Ceiling(hidden / Line - .01f) * Line - hidden;
            return new(place.X + rect.X * scale.X, place.Y + rect.Y * scale.Y - end, width, height + end);
        }
    }

    void Move(float seconds)
    {
        if (seconds <= 0)
            return;
        if (holder != null)
        {
            velocity = Vector2.Lerp(velocity, (Content!.AnchoredPosition - seen.Place) / seconds, MathF.Min(1, seconds * 10));
            return;
        }
        if (Scene.Current.Input.Holds(SceneObject))
            Velocity = Vector2.Zero;
        var back = WayBack(Vector2.Zero);
        if (back == Vector2.Zero && wheelWay == Vector2.Zero && MathF.Abs(velocity.Y) < Line && ContentRect.Height > View.Size.Y)
            back = WayToLine();
        if (velocity == Vector2.Zero && wheelWay == Vector2.Zero && back == Vector2.Zero)
            return;
        var x = Advance(seconds, back.X, ref velocity.X);
        var y = Advance(seconds, back.Y, ref velocity.Y);
        PlaceContent(Content!.AnchoredPosition + new Vector2(x, y) + TurnWheel(seconds));
    }

    /// <summary>How far the content goes by itself on one axis, <paramref name="back"/> being the way to its end if it is beyond.</summary>
    float Advance(float seconds, float back, ref float speed)
    {
        if (back == 0)
        {
            speed = RunsOut ? speed * MathF.Pow(KeptSpeed, seconds) : 0;
            if (MathF.Abs(speed) < LeastSpeed)
                speed = 0;
            return speed * seconds;
        }
        if (Ends == ScrollEnds.Firm)
        {
            speed = 0;
            return back;
        }

        // A spring that comes to rest as soon as it can without swinging.
        var pull = speed - SpringPace * back;
        var rest = MathF.Exp(-SpringPace * seconds);
        var left = (-back + pull * seconds) * rest;
        speed = (speed - SpringPace * pull * seconds) * rest;
        if (MathF.Abs(left) > .1f || MathF.Abs(speed) > LeastSpeed)
            return left + back;
        speed = 0;
        return back;
    }

    Vector2 WayToLine()
    {
        var scrolled = ContentRect.Top - View.Rect.Top;
        var way = MathF.Round(scrolled / Line) * Line - scrolled;
        return new(0, MathF.Abs(way) < .01f ? 0 : way);
    }

    Vector2 TurnWheel(float seconds)
    {
        if (wheelWay == Vector2.Zero)
            return Vector2.Zero;
        var step = wheelWay.Length() < .5f ? wheelWay : wheelWay * (1 - MathF.Exp(-WheelPace * seconds));
        wheelWay -= step;
        var back = WayBack(step);
        if (back != Vector2.Zero)
            wheelWay = Vector2.Zero;
        return step + back;
    }

    bool CanMove(Vector2 way)
    {
        if (Content == null)
            return false;
        var hidden = ContentRect.Size - View.Size;
        return way.X != 0 && Horizontal && hidden.X > 0 || way.Y != 0 && Vertical && hidden.Y > 0;
    }

    /// <summary>
    /// How far the content, moved by this much, would have to go back to be within its ends.
    /// One that is smaller than the view rests by its pivot.
    /// </summary>
    Vector2 WayBack(Vector2 moved)
    {
        if (Ends == ScrollEnds.Open)
            return Vector2.Zero;
        var view = View.Rect;
        var content = ContentRect;
        var pivot = Content!.Pivot;
        return new(
            Horizontal ? Back(view.X, view.Right, content.X + moved.X, content.Right + moved.X, pivot.X) : 0,
            Vertical ? Back(view.Y, view.Top, content.Y + moved.Y, content.Top + moved.Y, pivot.Y) : 0);

        static float Back(float viewBegin, float viewEnd, float begin, float end, float pivot)
        {
            var room = viewEnd - viewBegin - (end - begin);
            var back = room >= 0 ? viewBegin + room * pivot - begin
                : begin > viewBegin ? viewBegin - begin
                : end < viewEnd ? viewEnd - end
                : 0;
            return MathF.Abs(back) < .01f ? 0 : back;
        }
    }

    Vector2 Yield(Vector2 pull)
    {
        return new(Yield(pull.X, View.Size.X), Yield(pull.Y, View.Size.Y));

        static float Yield(float pull, float room) =>
            room <= 0 ? 0 : (1 - 1 / (MathF.Abs(pull) * Give / room + 1)) * room * MathF.Sign(pull);
    }

    void Follow(ref Scrollbar? field, Scrollbar? bar)
    {
        if (field != null)
            field.MovedByPlayer -= FollowBar;
        field = bar;
        if (bar != null)
            bar.MovedByPlayer += FollowBar;
    }

    void FollowBar(ValueBar bar)
    {
        Velocity = Vector2.Zero;
        var position = NormalizedPosition;
        NormalizedPosition = bar == horizontalScrollbar
            ? position with { X = bar.NormalizedValue }
            : position with { Y = 1 - bar.NormalizedValue };
    }

    void ShowBars()
    {
        var position = NormalizedPosition;
        var share = View.Size / Vector2.Max(ContentRect.Size, Vector2.One);
        Show(horizontalScrollbar, position.X, share.X);
        Show(verticalScrollbar, 1 - position.Y, share.Y);

        void Show(Scrollbar? bar, float value, float size)
        {
            if (!bar.IsAlive())
                return;
            if (HidesBars)
                bar.SceneObject.IsActive = size < .999f;
            bar.Size = size;
            bar.SetSilently(value);
        }
    }
}
