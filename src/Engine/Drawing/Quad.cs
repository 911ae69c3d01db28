using System.Numerics;

namespace Ginkgo;

/// <summary>
/// Four corners with a picture, as a graphic hands them out, in the space of its own rectangle.
/// Everything here becomes vertex data: no look that a quad can have costs a draw call of its own.
/// </summary>
public struct Quad
{
    public Vector2 BottomLeft, TopLeft, TopRight, BottomRight;

    /// <summary>The page that holds the picture; none draws plain colour.</summary>
    public Texture? Texture;

    /// <summary>Whether the picture itself lets nothing through; colours and shapes still may.</summary>
    public bool IsOpaque;

    /// <summary>Where the picture lies on its page, from 0 to 1, counted from the page's upper left corner.</summary>
    public Vector2 UvBottomLeft, UvTopRight;

    /// <summary>Corner colours as vertex bytes, see <see cref="Color.Packed"/>. They multiply the picture.</summary>
    public uint BottomLeftColor, TopLeftColor, TopRightColor, BottomRightColor;

    /// <summary>From 0, in full colour, to 1, the picture in greys.</summary>
    public float Grey;

    /// <summary>Brighter by this share.</summary>
    public float Light;

    /// <summary>
    /// What <see cref="CornerRadius"/>, <see cref="OutlineWidth"/> and <see cref="Sweep"/> refer to.
    /// Several quads of one picture share it.
    /// </summary>
    public Rect Shape;

    /// <summary>Rounds the corners of <see cref="Shape"/>, smoothly; half its size cuts a circle.</summary>
    public float CornerRadius;

    /// <summary>A line of this width along the inner edge of <see cref="Shape"/>.</summary>
    public float OutlineWidth;
    public uint OutlineColor;

    /// <summary>The share of a full turn about the middle of <see cref="Shape"/> that is drawn, clockwise if positive.</summary>
    public float Sweep;

    /// <summary>Where the sweep begins, in full turns clockwise from the top.</summary>
    public float SweepStart;

    public Quad(Rect rect, Color color)
    {
        Place(rect);
        Shape = rect;
        Sweep = 1;
        SetColor(color);
    }

    public Quad(Rect rect, Color color, Texture texture, Vector2 uvBottomLeft, Vector2 uvTopRight) : this(rect, color)
    {
        Texture = texture;
        UvBottomLeft = uvBottomLeft;
        UvTopRight = uvTopRight;
    }

    /// <summary>Whether more than the picture decides what shows of it.</summary>
    internal readonly bool IsShaped => CornerRadius > 0 || OutlineWidth > 0 || MathF.Abs(Sweep) < 1;

    public void Place(Rect rect)
    {
        BottomLeft = rect.Min;
        TopLeft = new(rect.X, rect.Top);
        TopRight = rect.Max;
        BottomRight = new(rect.Right, rect.Y);
    }

    public void SetColor(Color color) =>
        BottomLeftColor = TopLeftColor = TopRightColor = BottomRightColor = color.Packed;
}
