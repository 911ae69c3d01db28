using System.Numerics;

namespace Ginkgo;

/// <summary>Four colours that run into each other across a rectangle.</summary>
public readonly record struct CornerColors(Color TopLeft, Color TopRight, Color BottomLeft, Color BottomRight)
{
    public CornerColors(Color color) : this(color, color, color, color) { }

    /// <summary>From top to bottom.</summary>
    public CornerColors(Color top, Color bottom) : this(top, top, bottom, bottom) { }

    /// <summary>The colour at a place, from (0, 0) in the lower left corner to (1, 1).</summary>
    public Color At(Vector2 place) => Color.Lerp(
        Color.Lerp(BottomLeft, BottomRight, place.X),
        Color.Lerp(TopLeft, TopRight, place.X),
        place.Y);
}
