using System.Numerics;

namespace Ginkgo;

/// <summary>Colours that run across the whole rectangle of a text.</summary>
/// <param name="Offset">Above 0 it draws the left or lower colours on, below 0 the right or upper ones.</param>
/// <param name="IsLaidOver">Laid over the text's own colour, as far as it is opaque; else added to it.</param>
public readonly record struct TextGradient(CornerColors Colors, Vector2 Offset = default, bool IsLaidOver = false)
{
    /// <summary>From top to bottom, in place of the text's own colour.</summary>
    public TextGradient(Color top, Color bottom) : this(new CornerColors(top, bottom), IsLaidOver: true) { }

    public bool IsPlain => Colors == new CornerColors(Colors.TopLeft);

    public Color At(Vector2 place) =>
        Colors.At(new(Shift(Math.Clamp(place.X, 0, 1), Offset.X), Shift(Math.Clamp(place.Y, 0, 1), Offset.Y)));

    public Color Tint(Color own, Vector2 place)
    {
        var color = At(place);
        return IsLaidOver
            ? Color.Lerp(own, color, color.A).WithAlpha(MathF.Max(own.A, color.A))
            : new(own.R + color.R, own.G + color.G, own.B + color.B, own.A + color.A);
    }

    static float Shift(float share, float offset) => Math.Clamp(share - offset * (offset > 0 ? share : 1 - share), 0, 1);
}
