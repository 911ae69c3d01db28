/*
 * Interpolates with cubic Hermite pieces: the constructor fixes a slope per point, and At blends
 * the two neighbours of x, holding the end values outside the range.
 */
namespace Packer.Figures.Geometry;

/// <summary>A smooth curve through (x, y) pairs, x ascending, that never overshoots them.</summary>
public sealed class Curve
{
    readonly (float X, float Y)[] points;
    readonly float[] tangents;

    public Curve(params ReadOnlySpan<(float X, float Y)> pairs)
    {
        points = pairs.ToArray();
        tangents = new float[points.Length];
        for (int i = 1; i < points.Length - 1; i++)
        {
            float before = Slope(i - 1), after = Slope(i);
            // The harmonic mean leans to the flatter side: slopes 1 and 3 give 1.5. At a peak,
            // valley or level stretch it is 0; the end points keep 0 too.
            tangents[i] = before * after <= 0 ? 0 : 2 * before * after / (before + after);
        }
    }

    float Slope(int i) => (points[i + 1].Y - points[i].Y) / (points[i + 1].X - points[i].X);

    public float At(float x)
    {
        if (x <= points[0].X)
            return points[0].Y;
        if (x >= points[^1].X)
            return points[^1].Y;
        int i = 0;
        while (x > points[i + 1].X)
            i++;
        float h = points[i + 1].X - points[i].X, t = (x - points[i].X) / h, t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * points[i].Y + (t3 - 2 * t2 + t) * h * tangents[i]
            + (-2 * t3 + 3 * t2) * points[i + 1].Y + (t3 - t2) * h * tangents[i + 1];
    }
}
