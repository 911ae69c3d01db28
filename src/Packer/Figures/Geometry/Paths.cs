using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Geometry;

/// <summary>Smooth ways through a few points (Catmull-Rom).</summary>
public static class Paths
{
    /// <summary>The point at t, 0 at the first and 1 at the last.</summary>
    public static Vector3 Along(this Vector3[] way, float t)
    {
        t = Clamp01(t) * (way.Length - 1);
        int i = Math.Clamp((int)t, 0, way.Length - 2);
        return Bend(way[Math.Max(i - 1, 0)], way[i], way[i + 1], way[Math.Min(i + 2, way.Length - 1)], t - i);
    }

    /// <summary>The point at t of a closed way; t 1 is the first point again.</summary>
    public static Vector3 Around(this Vector3[] way, float t)
    {
        int n = way.Length;
        t = (t - MathF.Floor(t)) * n;
        int i = (int)t;
        return Bend(way[(i + n - 1) % n], way[i % n], way[(i + 1) % n], way[(i + 2) % n], t - i);
    }

    /// <summary>The direction of the way at t, looked at over a short stretch.</summary>
    public static Vector3 Heading(this Vector3[] way, float t, float reach = .03f) =>
        Vector3.Normalize(way.Along(MathF.Min(1, t + reach)) - way.Along(MathF.Max(0, t - reach)));

    /// <summary>Points at even distances along a closed line.</summary>
    public static Vector3[] Spread(this IReadOnlyList<Vector3> loop, int count)
    {
        int edges = loop.Count;
        var length = new float[edges + 1];
        for (int i = 0; i < edges; i++)
            length[i + 1] = length[i] + (loop[(i + 1) % edges] - loop[i]).Length();
        var points = new Vector3[count];
        for (int i = 0, j = 0; i < count; i++)
        {
            float at = length[^1] * i / count;
            while (j < edges - 1 && length[j + 1] < at)
                j++;
            float t = Clamp01((at - length[j]) / MathF.Max(1e-6f, length[j + 1] - length[j]));
            points[i] = Vector3.Lerp(loop[j], loop[(j + 1) % edges], t);
        }
        return points;
    }

    /// <summary>The same through rows of numbers; t counts rows.</summary>
    public static void Row(float[][] rows, float t, Span<float> result)
    {
        int i = Math.Clamp((int)MathF.Floor(t), 0, rows.Length - 2);
        float f = Clamp01(t - i);
        float[] a = rows[Math.Max(i - 1, 0)], b = rows[i], c = rows[i + 1], d = rows[Math.Min(i + 2, rows.Length - 1)];
        for (int k = 0; k < result.Length; k++)
            result[k] = Bend(a[k], b[k], c[k], d[k], f);
    }

    static Vector3 Bend(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float f) =>
        .5f * (2 * b + (c - a) * f + (2 * a - 5 * b + 4 * c - d) * (f * f) + (3 * b - a - 3 * c + d) * (f * f * f));

    static float Bend(float a, float b, float c, float d, float f) =>
        .5f * (2 * b + (c - a) * f + (2 * a - 5 * b + 4 * c - d) * (f * f) + (3 * b - a - 3 * c + d) * (f * f * f));
}
