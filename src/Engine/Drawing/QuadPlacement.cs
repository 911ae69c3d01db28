using System.Numerics;

namespace Ginkgo;

/// <summary>Turns the quads of a graphic into vertices: where they stand in the world, what cuts them, what colours them.</summary>
readonly struct QuadPlacement
{
    readonly Vector3 right, up, origin;
    readonly Matrix3x2? toEdges;
    readonly Matrix3x2 toMiddle;
    readonly RoundArea? round;
    readonly Look look;
    readonly float alpha;

    /// <param name="toWorld">From the space of the graphic's rectangle to the world.</param>
    /// <param name="toEdges">From that same space to the clipping rectangle, whose edges lie at -1 and 1; none if nothing is cut.</param>
    /// <param name="round">Cuts quads that have no shape of their own.</param>
    /// <param name="alpha">Multiplies the alpha of all quads.</param>
    public QuadPlacement(in Matrix4x4 toWorld, Matrix3x2? toEdges, RoundArea? round, in Look look, float alpha)
    {
        right = new(toWorld.M11, toWorld.M12, toWorld.M13);
        up = new(toWorld.M21, toWorld.M22, toWorld.M23);
        origin = toWorld.Translation;
        (this.toEdges, this.round, this.look, this.alpha) = (toEdges, round, look, alpha);
        if (round is { } area)
        {
            var matrix = toWorld * area.ToMiddle;
            toMiddle = new(matrix.M11, matrix.M12, matrix.M21, matrix.M22, matrix.M41, matrix.M42);
        }
    }

    public bool IsShaped(in Quad quad) => round is not null || quad.IsShaped;

    public void Write(in Quad quad, Span<QuadVertex> corners)
    {
        var vertex = new QuadVertex
        {
            Grey = MathF.Max(quad.Grey, look.Grey),
            Light = quad.Light + look.Light,
            HalfSize = quad.Shape.Size / 2,
            OutlineColor = Tint(quad.OutlineColor),
            CornerRadius = quad.CornerRadius,
            OutlineWidth = quad.OutlineWidth,
            Sweep = quad.Sweep,
            SweepStart = quad.SweepStart,
        };
        var place = Matrix3x2.CreateTranslation(-quad.Shape.Center);
        if (round is { } area && !quad.IsShaped)
        {
            place = toMiddle;
            (vertex.HalfSize, vertex.CornerRadius) = (area.HalfSize, area.CornerRadius);
        }
        var (low, high) = (quad.UvBottomLeft, quad.UvTopRight);
        if (quad.Texture is { IsBottomUp: true })
            (low.Y, high.Y) = (1 - low.Y, 1 - high.Y);

        corners[0] = Corner(vertex, quad.BottomLeft, place, low, quad.BottomLeftColor);
        corners[1] = Corner(vertex, quad.TopLeft, place, new(low.X, high.Y), quad.TopLeftColor);
        corners[2] = Corner(vertex, quad.TopRight, place, high, quad.TopRightColor);
        corners[3] = Corner(vertex, quad.BottomRight, place, new(high.X, low.Y), quad.BottomRightColor);
    }

    QuadVertex Corner(in QuadVertex common, Vector2 corner, in Matrix3x2 place, Vector2 uv, uint color) => common with
    {
        Position = origin + right * corner.X + up * corner.Y,
        Uv = uv,
        Color = Tint(color),
        Clip = toEdges is { } cut ? Vector2.Transform(corner, cut) : default,
        Place = Vector2.Transform(corner, place),
    };

    uint Tint(uint color)
    {
        if (look.Tint != Color.White)
            color = (Color.Unpack(color) * look.Tint).Packed;
        return alpha >= 1 ? color : color & 0xffffff | (uint)((color >> 24) * alpha + .5f) << 24;
    }
}
