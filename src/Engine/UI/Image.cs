using System.Numerics;

namespace Ginkgo;

/// <summary>Shows a sprite, stretched between its borders if it has any. Without a sprite it is a plain area of colour.</summary>
public class Image : Graphic, IMeasured
{
    Sprite? sprite;
    ImageFill fillFrom;
    float fillAmount = 1, fillStart, cornerRadius, outlineWidth;
    Color outlineColor = Color.White;

    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            if (sprite == value)
                return;
            sprite = value;
            Look = Look with { Sprite = null };
            if (value is not null && HasObject && Transform is RectTransform rect && rect.Cover != Vector2.Zero)
                rect.Cover = value.Size;
            if (HasObject && SceneObject.IsShown)
                Request();
            Redraw();
            Remeasure();
        }
    }

    Sprite? ShownSprite => Look.Sprite ?? sprite;

    /// <summary>The edge or the way round from which the picture fills.</summary>
    public ImageFill FillFrom
    {
        get => fillFrom;
        set => Change(ref fillFrom, value);
    }

    /// <summary>From 0, nothing, to 1, the whole picture.</summary>
    public float FillAmount
    {
        get => fillAmount;
        set => Change(ref fillAmount, Math.Clamp(value, 0, 1));
    }

    /// <summary>Where a round fill begins, in full turns clockwise from the top.</summary>
    public float FillStart
    {
        get => fillStart;
        set => Change(ref fillStart, value);
    }

    /// <summary>Cuts round corners out of the picture; half its size makes a circle.</summary>
    public float CornerRadius
    {
        get => cornerRadius;
        set => Change(ref cornerRadius, value);
    }

    /// <summary>A line of this width along the inner edge; with a clear colour inside it makes a ring or, filled in part, an arc.</summary>
    public float OutlineWidth
    {
        get => outlineWidth;
        set => Change(ref outlineWidth, value);
    }

    public Color OutlineColor
    {
        get => outlineColor;
        set => Change(ref outlineColor, value);
    }

    /// <summary>Points where the picture covers less than this aren't hit.</summary>
    public float LeastHitAlpha { get; set; }

    /// <summary>Shows the sprite of this name; a name that nobody knows changes nothing.</summary>
    public bool Show(string spriteName)
    {
        if (ArchiveTable.Find<Sprite>(spriteName) is not { } found)
            return false;
        Sprite = found;
        return true;
    }

    public void SetNativeSize()
    {
        if (sprite is not null)
            RectTransform.Resize(sprite.Size);
    }

    /// <summary>A picture that can be stretched lies behind other things and needs room for its borders alone.</summary>
    public Extent Measure(Axis axis) => sprite switch
    {
        null => default,
        { IsSliced: true, Slice: var slice, Margin: var margin } =>
            Extent.Exactly(axis == Axis.Horizontal ? slice.Width - margin.Width : slice.Height - margin.Height),
        _ => new(0, axis.Of(sprite.Size)),
    };

    public override bool Hits(Vector2 point)
    {
        if (!base.Hits(point))
            return false;
        var body = RectTransform.Rect;
        return LeastHitAlpha <= 0 || sprite is null || sprite.AlphaAt((point - body.Min) / body.Size) >= LeastHitAlpha;
    }

    protected internal override void Shown() => Request();

    /// <summary>Has the picture read by the time when it is drawn; one that stays hidden takes no room.</summary>
    void Request() => (sprite?.Texture as Texture2D)?.Request();

    protected internal override Rect DrawnArea
    {
        get
        {
            var body = RectTransform.Rect;
            if (ShownSprite is not { } sprite)
                return body;
            // A picture without borders grows as a whole, and its margin with it.
            var stretch = sprite.IsSliced ? Vector2.One : body.Size / sprite.Size;
            var margin = sprite.Margin;
            return new Borders(margin.Left * stretch.X, margin.Top * stretch.Y, margin.Right * stretch.X, margin.Bottom * stretch.Y)
                .Around(body);
        }
    }

    protected internal override void Draw(QuadList quads)
    {
        var body = RectTransform.Rect;
        var model = new Quad(body, ShownColor)
        {
            CornerRadius = cornerRadius,
            OutlineWidth = outlineWidth,
            OutlineColor = outlineColor.Packed,
        };
        if (fillFrom is ImageFill.Clockwise or ImageFill.Counterclockwise)
        {
            model.Sweep = fillFrom == ImageFill.Clockwise ? fillAmount : -fillAmount;
            model.SweepStart = FillStart;
        }
        var visible = Visible(body);
        if (ShownSprite is { } shown)
            AddSprite(quads, model, shown, visible);
        else
            AddPart(quads, model, body, default, visible);
    }

    /// <summary>The part that shows; it has no end where the fill doesn't cut, so that shadows outside the body stay.</summary>
    Rect Visible(Rect body)
    {
        const float Far = 1e5f;
        var (min, max) = (new Vector2(-Far), new Vector2(Far));
        if (fillAmount < 1)
        {
            switch (fillFrom)
            {
                case ImageFill.Left: max.X = body.X + body.Width * fillAmount; break;
                case ImageFill.Right: min.X = body.Right - body.Width * fillAmount; break;
                case ImageFill.Bottom: max.Y = body.Y + body.Height * fillAmount; break;
                case ImageFill.Top: min.Y = body.Top - body.Height * fillAmount; break;
            }
        }
        return Rect.FromCorners(min, max);
    }

    void AddSprite(QuadList quads, Quad model, Sprite sprite, Rect visible)
    {
        (model.Texture, model.IsOpaque) = (sprite.Texture, sprite.IsOpaque);
        if (!sprite.IsSliced)
        {
            AddPart(quads, model, DrawnArea, Rect.FromCorners(sprite.UvBottomLeft, sprite.UvTopRight), visible);
            return;
        }

        var picture = DrawnArea;
        var natural = sprite.Size + new Vector2(sprite.Margin.Width, sprite.Margin.Height);
        var slice = sprite.Slice;
        // Where there is no room for the borders, they shrink together.
        var shrink = Vector2.Min(Vector2.One, picture.Size / new Vector2(slice.Width, slice.Height));
        ReadOnlySpan<float> x = [picture.X, picture.X + slice.Left * shrink.X, picture.Right - slice.Right * shrink.X, picture.Right];
        ReadOnlySpan<float> y = [picture.Y, picture.Y + slice.Bottom * shrink.Y, picture.Top - slice.Top * shrink.Y, picture.Top];
        ReadOnlySpan<float> across = [0, slice.Left / natural.X, 1 - slice.Right / natural.X, 1];
        ReadOnlySpan<float> upwards = [0, slice.Bottom / natural.Y, 1 - slice.Top / natural.Y, 1];
        var (low, high) = (sprite.UvBottomLeft, sprite.UvTopRight);
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                var place = Rect.FromCorners(new(x[column], y[row]), new(x[column + 1], y[row + 1]));
                var (left, right) = Squeeze(across[column], across[column + 1], place.Width / natural.X);
                var (bottom, top) = Squeeze(upwards[row], upwards[row + 1], place.Height / natural.Y);
                var uvMin = new Vector2(float.Lerp(low.X, high.X, left), float.Lerp(low.Y, high.Y, bottom));
                var uvMax = new Vector2(float.Lerp(low.X, high.X, right), float.Lerp(low.Y, high.Y, top));
                AddPart(quads, model, place, Rect.FromCorners(uvMin, uvMax), visible);
            }
        }
    }

    /// <summary>
    /// What a part shows of its share of the picture.
    /// Squeezed, it would be drawn from a blurred copy of the page, so it shows only its middle.
    /// </summary>
    static (float From, float To) Squeeze(float from, float to, float room)
    {
        var (middle, reach) = ((from + to) / 2, MathF.Min(to - from, room) / 2);
        return (middle - reach, middle + reach);
    }

    /// <summary>Adds what is visible of one part of the picture.</summary>
    static void AddPart(QuadList quads, Quad part, Rect place, Rect uv, Rect visible)
    {
        var shown = place.Intersect(visible);
        if (shown.Width <= 0 || shown.Height <= 0)
            return;
        part.Place(shown);
        part.UvBottomLeft = uv.Min + uv.Size * (shown.Min - place.Min) / place.Size;
        part.UvTopRight = uv.Min + uv.Size * (shown.Max - place.Min) / place.Size;
        quads.Add(part);
    }
}
