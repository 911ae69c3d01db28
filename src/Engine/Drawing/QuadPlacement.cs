using System.Numerics;

namespace Ginkgo;

/// <summary>
/// Turns the quads of a graphic into vertices:
/// where they stand in the world, counted from the graphic's origin, what cuts them, what colours them.
/// </summary>
readonly struct QuadPlacement
{
    readonly Vector3 right, up;
    readonly bool isCut, isRound, isTinted;
    readonly Matrix3x2 toEdges, toMiddle;
    readonly RoundArea round;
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
        (this.look, this.alpha) = (look, alpha);
        isTinted = alpha < 1 || look.Tint != Color.White;
        (isCut, this.toEdges) = (toEdges is not null, toEdges.GetValueOrDefault());
        if (round is not { } area)
            return;
        (isRound, this.round) = (true, area);
        var matrix = toWorld * area.ToMiddle;
        toMiddle = new(matrix.M11, matrix.M12, matrix.M21, matrix.M22, matrix.M41, matrix.M42);
    }

    public QuadFinish FinishOf(in Quad quad)
    {
        if (isRound || quad.IsShaped)
            return QuadFinish.Shaped;
        return isCut || quad.Grey + look.Grey > 0 || quad.Light + look.Light != 0 ? QuadFinish.Toned : QuadFinish.Plain;
    }

    public void Write(in Quad quad, Span<QuadVertex> corners)
    {
        var (low, high) = (quad.UvBottomLeft, quad.UvTopRight);
        if (quad.Texture is { IsBottomUp: true })
            (low.Y, high.Y) = (1 - low.Y, 1 - high.Y);
        WriteCorner(ref corners[0], quad.BottomLeft, low, quad.BottomLeftColor);
        WriteCorner(ref corners[1], quad.TopLeft, new(low.X, high.Y), quad.TopLeftColor);
        WriteCorner(ref corners[2], quad.TopRight, high, quad.TopRightColor);
        WriteCorner(ref corners[3], quad.BottomRight, new(high.X, low.Y), quad.BottomRightColor);
    }

    public void Write(in Quad quad, Span<FinishVertex> corners)
    {
        WriteCorner(ref corners[0], quad.BottomLeft, quad);
        WriteCorner(ref corners[1], quad.TopLeft, quad);
        WriteCorner(ref corners[2], quad.TopRight, quad);
        WriteCorner(ref corners[3], quad.BottomRight, quad);
    }

    void WriteCorner(ref QuadVertex vertex, Vector2 corner, Vector2 uv, uint color)
    {
        vertex.Position = right * corner.X + up * corner.Y;
        vertex.Uv = uv;
        vertex.Color = isTinted ? Tint(color) : color;
    }

    void WriteCorner(ref FinishVertex vertex, Vector2 corner, in Quad quad)
    {
        vertex = FinishVertex.Plain;
        vertex.Clip = isCut ? Vector2.Transform(corner, toEdges) : default;
        vertex.Grey = MathF.Max(quad.Grey, look.Grey);
        vertex.Light = quad.Light + look.Light;

        if (quad.IsShaped)
        {
            vertex.Place = corner - quad.Shape.Center;
            vertex.HalfSize = quad.Shape.Size / 2;
            vertex.OutlineColor = isTinted ? Tint(quad.OutlineColor) : quad.OutlineColor;
            vertex.CornerRadius = quad.CornerRadius;
            vertex.OutlineWidth = quad.OutlineWidth;
            vertex.Sweep = quad.Sweep;
            vertex.SweepStart = quad.SweepStart;
        }
        else if (isRound)
        {
            vertex.Place = Vector2.Transform(corner, toMiddle);
            vertex.HalfSize = round.HalfSize;
            vertex.CornerRadius = round.CornerRadius;
        }
    }

    uint Tint(uint color)
    {
        if (look.Tint != Color.White)
            color = (Color.Unpack(color) * look.Tint).Packed;
        return color & 0xffffff | (uint)((color >> 24) * alpha + .5f) << 24;
    }
}
