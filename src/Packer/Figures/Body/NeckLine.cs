using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Body;

/// <summary>Where the neck widens into the shoulders, all around it: collars start here, and the cloth below them ends.</summary>
public sealed class NeckLine
{
    const int Step = 5;

    /// <summary>Where the neck's axis stands, from front to back.</summary>
    public const float AxisZ = -.020f;

    /// <summary>How high standing collars are behind, and how far their tips fall in front.</summary>
    public const float StandingHigh = .036f, StandingDeep = .010f;

    readonly BodyShape shape;
    readonly float[] heights = new float[360 / Step + 1];

    public NeckLine(BodyShape shape)
    {
        this.shape = shape;
        var m = shape.Measures;
        float reach = m.Female ? .0530f : .0700f;
        for (int i = 0; i < heights.Length; i++)
        {
            var d = Direction(i * Step - 180);
            float y = m.Chin - .015f;
            while (y > m.Neck - .06f && Neck(V(0, y, AxisZ) + d * reach) > 0)
                y -= .002f;
            heights[i] = y;
        }
        // The nape runs down into the back without a bend: there the line goes straight on from side to side.
        const int Nape = 60 / Step;
        for (int i = 0; i <= Nape; i++)
            heights[i] = heights[^(i + 1)] = heights[Nape];
    }

    /// <summary>The neck alone, with the slopes down to the shoulders.</summary>
    public float Neck(Vector3 p) =>
        SoftMin(SoftMin(shape.Neck(p), shape.Trunk(p), .045f), shape.Slope[Side.Of(p).Index](p), .034f);

    /// <summary>Height of a collar's seam (0) and edge (1) at an angle; in front both fall to a V.</summary>
    public float Height(float angle, float v, float high, float deep)
    {
        float u = Math.Clamp((angle + 180) / Step, 0, heights.Length - 1);
        int i = Math.Min((int)u, heights.Length - 2);
        float start = Lerp(heights[i], heights[i + 1], u - i), front = MathF.Max(0, 1 - MathF.Abs(angle) / 62);
        return Lerp(start - .004f - .030f * front, start + high * (1 - front) - deep * front, v);
    }

    /// <summary>Negative inside the neck's opening. <paramref name="at"/> below 0 cuts lower than a collar's seam, within <paramref name="wide"/> of the neck's axis.</summary>
    public Field Hole(float at = .35f, float wide = .088f) => p =>
    {
        // Chest and back lie further from the axis than the shoulders do; there the height alone ends the opening, or its edge would be frayed.
        const float Deep = .6f;
        return SoftMax(Height(Deg(MathF.Atan2(p.X, p.Z - AxisZ)), at, StandingHigh, StandingDeep) - p.Y, MathF.Sqrt(Sq(p.X) + Sq((p.Z - AxisZ) * Deep)) - wide, .02f);
    };

    /// <summary>A point of a collar that grows out of a garment and follows the neck above it.</summary>
    public Vector3 Collar(Field cloth, float angle, float v, float high, float gap, float deep)
    {
        var axis = V(0, Height(angle, v, high, deep), AxisZ);
        var d = Direction(angle);
        float neck = (((Field)Neck).Meet(axis + d * .085f, -d, .085f) - axis).Length(), outer = (cloth.Meet(axis + d * .085f, -d, .085f) - axis).Length();
        return axis + d * MathF.Max(neck + gap, (outer + .0030f) * (1 - Smooth(.55f, .75f, v)));
    }
}
