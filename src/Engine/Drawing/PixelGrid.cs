using System.Numerics;

namespace Ginkgo;

/// <summary>Where the pixels of the window lie in the world.</summary>
readonly struct PixelGrid(ScreenShape screen)
{
    /// <summary>By how much the scale of a canvas may differ from 1 through rounding.</summary>
    const float NaturalScale = 1e-3f;

    readonly float perUnit = screen.Scale * Canvas.UnitsPerWorldUnit;

    /// <summary>The window's size in pixels.</summary>
    public Vector2 Pixels { get; } = screen.Pixels;

    /// <summary>The window in the world.</summary>
    public Rect Window { get; } = new(-screen.Size.X / 2 / Canvas.UnitsPerWorldUnit, -screen.Size.Y / 2 / Canvas.UnitsPerWorldUnit,
        screen.Size.X / Canvas.UnitsPerWorldUnit, screen.Size.Y / Canvas.UnitsPerWorldUnit);

    public Footprint.GridArea Cells(Rect area) => Footprint.GridArea.Of(area, Window);

    /// <summary>Whether four corners enclose the middle of every pixel, upright and in full colour.</summary>
    public bool IsFilledBy(ReadOnlySpan<QuadVertex> corners, Vector3 origin)
    {
        var (low, high) = (origin + corners[0].Position, origin + corners[2].Position);
        var edge = .25f / perUnit;
        return low.X <= Window.X + edge && low.Y <= Window.Y + edge && high.X >= Window.Right - edge && high.Y >= Window.Top - edge
            && corners[1].Position.X == corners[0].Position.X && corners[3].Position.Y == corners[0].Position.Y
            && (corners[0].Color & corners[1].Color & corners[2].Color & corners[3].Color) >> 24 == 255;
    }

    /// <summary>
    /// Moves a place by less than a pixel, so that its origin lies on a corner of pixels.
    /// What is turned or just growing stays as it is, or it would tremble.
    /// </summary>
    public Matrix4x4 Snap(Matrix4x4 place)
    {
        if (place.M12 != 0 || place.M21 != 0 || MathF.Abs(place.M11 * Canvas.UnitsPerWorldUnit - 1) > NaturalScale)
            return place;
        place.M41 = Snap(place.M41, Pixels.X / 2);
        place.M42 = Snap(place.M42, Pixels.Y / 2);
        return place;
    }

    float Snap(float place, float middle) => (MathF.Round(place * perUnit + middle) - middle) / perUnit;
}
