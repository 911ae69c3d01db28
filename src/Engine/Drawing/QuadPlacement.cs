using System.Numerics;

namespace Ginkgo;

/// <summary>Where the quads of a graphic stand in the world, what cuts them and how much of them shows.</summary>
readonly struct QuadPlacement
{
    readonly Vector3 right, up, origin;
    readonly Matrix3x2? clip;
    readonly uint alpha;

    /// <param name="toWorld">From the space of the graphic's rectangle to the world.</param>
    /// <param name="clip">From that same space to the clipping rectangle, whose edges lie at -1 and 1; none if nothing is cut.</param>
    /// <param name="alpha">Multiplies the alpha of all quads.</param>
    public QuadPlacement(in Matrix4x4 toWorld, Matrix3x2? clip, float alpha)
    {
        right = new(toWorld.M11, toWorld.M12, toWorld.M13);
        up = new(toWorld.M21, toWorld.M22, toWorld.M23);
        origin = toWorld.Translation;
        this.clip = clip;
        this.alpha = (uint)(Math.Clamp(alpha, 0, 1) * 256);
    }

    public void Write(in Quad quad, Span<QuadVertex> corners)
    {
        var middle = quad.Shape.Center;
        var vertex = new QuadVertex
        {
            Grey = quad.Grey,
            HalfSize = quad.Shape.Size / 2,
            OutlineColor = Fade(quad.OutlineColor),
            CornerRadius = quad.CornerRadius,
            OutlineWidth = quad.OutlineWidth,
            Sweep = quad.Sweep,
            SweepStart = quad.SweepStart,
        };
        var (low, high) = (quad.UvBottomLeft, quad.UvTopRight);
        if (quad.Texture is { IsBottomUp: true })
            (low.Y, high.Y) = (1 - low.Y, 1 - high.Y);

        corners[0] = Corner(vertex, quad.BottomLeft, middle, low, quad.BottomLeftColor);
        corners[1] = Corner(vertex, quad.TopLeft, middle, new(low.X, high.Y), quad.TopLeftColor);
        corners[2] = Corner(vertex, quad.TopRight, middle, high, quad.TopRightColor);
        corners[3] = Corner(vertex, quad.BottomRight, middle, new(high.X, low.Y), quad.BottomRightColor);
    }

    QuadVertex Corner(in QuadVertex common, Vector2 place, Vector2 middle, Vector2 uv, uint color) => common with
    {
        Position = origin + right * place.X + up * place.Y,
        Uv = uv,
        Color = Fade(color),
        Clip = clip is { } cut ? Vector2.Transform(place, cut) : default,
        Place = place - middle,
    };

    uint Fade(uint color) => color & 0xffffff | (color >> 24) * alpha >> 8 << 24;
}
