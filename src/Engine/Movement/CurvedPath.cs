using System.Numerics;

namespace Ginkgo;

/// <summary>A smooth way through some points, gone at an even pace.</summary>
public sealed class CurvedPath
{
    const int SamplesBetweenPoints = 10;

    readonly Vector3[] places;
    readonly float[] lengths;

    public CurvedPath(params ReadOnlySpan<Vector3> points)
    {
        places = new Vector3[(points.Length - 1) * SamplesBetweenPoints + 1];
        lengths = new float[places.Length];
        for (var i = 0; i < places.Length; i++)
        {
            places[i] = At(points, (float)i / SamplesBetweenPoints);
            lengths[i] = i == 0 ? 0 : lengths[i - 1] + Vector3.Distance(places[i - 1], places[i]);
        }
    }

    /// <summary>The place after a share of the whole length; beyond the ends it goes straight on.</summary>
    public Vector3 At(float share)
    {
        var length = share * lengths[^1];
        var next = Array.BinarySearch(lengths, length);
        next = Math.Clamp(next < 0 ? ~next : next, 1, places.Length - 1);
        var step = lengths[next] - lengths[next - 1];
        return step == 0 ? places[next] : Vector3.Lerp(places[next - 1], places[next], (length - lengths[next - 1]) / step);
    }

    /// <summary>The curve of Catmull and Rom.</summary>
    static Vector3 At(ReadOnlySpan<Vector3> points, float place)
    {
        var i = Math.Min((int)place, points.Length - 2);
        var t = place - i;
        var a = points[Math.Max(i - 1, 0)];
        var b = points[i];
        var c = points[i + 1];
        var d = points[Math.Min(i + 2, points.Length - 1)];
        return .5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    }
}
