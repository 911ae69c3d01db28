/*
 * Builds distance functions as closures that work out their constants once and are then asked
 * point by point. Melt joins several into one, and Gradient samples any of them to learn which way
 * is out. Normal, Project and On rest on that gradient, while Meet only needs the distances along
 * a ray. Ellipsoid and Loft give estimates rather than true distances, which is why the searches
 * correct or shorten their steps.
 */
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Geometry;

/// <summary>The few shapes that everything is melted together from, and the questions asked about them.</summary>
public static class Fields
{
    const int LoftSteps = 64;

    public static Field Ellipsoid(Vector3 centre, Vector3 radius, Quaternion? turn = null)
    {
        var back = Quaternion.Conjugate(turn ?? Quaternion.Identity);
        bool turned = turn != null;
        float least = MathF.Min(radius.X, MathF.Min(radius.Y, radius.Z));
        return p =>
        {
            p -= centre;
            if (turned)
                p = Vector3.Transform(p, back);
            var a = p / radius;
            float k0 = a.Length(), k1 = (a / radius).Length();
            // Exact for a sphere: radius .1 and a point .2 from the centre give k0 = 2, k1 = 20
            // and 2 * 1 / 20 = .1. At the centre k1 is 0, so the depth is given directly.
            return k1 < 1e-6f ? -least : k0 * (k0 - 1) / k1;
        };
    }

    /// <summary>
    /// A bar with round ends, its radius running evenly from a to b; the two points must differ, or
    /// the inverse is infinite.
    /// </summary>
    public static Field Cone(Vector3 a, Vector3 b, float radiusA, float radiusB)
    {
        var ab = b - a;
        float inverse = 1 / ab.LengthSquared();
        return p =>
        {
            float t = Clamp01(Vector3.Dot(p - a, ab) * inverse);
            return (p - a - ab * t).Length() - Lerp(radiusA, radiusB, t);
        };
    }

    public static Field Box(Vector3 centre, Vector3 half, float round, Quaternion? turn = null)
    {
        var back = Quaternion.Conjugate(turn ?? Quaternion.Identity);
        // The core shrinks by the rounding that is added back below, so the outer size stays as
        // asked.
        half -= new Vector3(round);
        return p =>
        {
            var d = Vector3.Abs(Vector3.Transform(p - centre, back)) - half;
            return Vector3.Max(d, Vector3.Zero).Length() + MathF.Min(MathF.Max(d.X, MathF.Max(d.Y, d.Z)), 0) - round;
        };
    }

    /// <summary>A limb: elliptical stations along the line from a to b, their widths along <paramref name="side"/>.</summary>
    public static Field Loft(Vector3 a, Vector3 b, Vector3 side, params ReadOnlySpan<Station> stations)
    {
        float length = (b - a).Length();
        var axis = (b - a) / length;
        side = Vector3.Normalize(side - axis * Vector3.Dot(side, axis));
        var forward = Vector3.Cross(side, axis);
        // Keeps a station's Forward pointing to +z whichever end of the limb is named first.
        if (forward.Z < 0)
            forward = -forward;
        float first = stations[0].At, last = stations[^1].At;
        var table = Sections(stations);
        return p =>
        {
            var q = p - a;
            float s = Vector3.Dot(q, axis) / length, inside = Math.Clamp(s, first, last), over = (s - inside) * length;
            float u = (inside - first) / (last - first) * LoftSteps;
            // At the last station u is 64; the limit keeps i + 1 inside the table, and the blend
            // then takes its last entry whole.
            int i = Math.Min((int)u, LoftSteps - 1);
            var section = Vector3.Lerp(table[i], table[i + 1], u - i);
            float cap = MathF.Min(section.X, section.Y) * .75f; // past the ends a third axis makes a round cap
            var d = new Vector3(Vector3.Dot(q, side), Vector3.Dot(q, forward) - section.Z, over);
            var radius = new Vector3(section.X, section.Y, cap);
            var e = d / radius;
            float k0 = e.Length(), k1 = (e / radius).Length();
            return k1 < 1e-5f ? -MathF.Min(section.X, section.Y) : k0 * (k0 - 1) / k1;
        };
    }

    /// <summary>
    /// Samples the three curves once, so that a query costs one blend instead of three curve
    /// searches.
    /// </summary>
    static Vector3[] Sections(ReadOnlySpan<Station> stations)
    {
        var pairs = stations.ToArray();
        var width = new Curve([.. pairs.Select(s => (s.At, s.Width))]);
        var depth = new Curve([.. pairs.Select(s => (s.At, s.Depth))]);
        var forward = new Curve([.. pairs.Select(s => (s.At, s.Forward))]);
        var table = new Vector3[LoftSteps + 1];
        for (int i = 0; i <= LoftSteps; i++)
        {
            float t = Lerp(pairs[0].At, pairs[^1].At, i / (float)LoftSteps);
            table[i] = new(width.At(t), depth.At(t), forward.At(t));
        }
        return table;
    }

    /// <summary>
    /// Needs k above 0. Where two distances are equal the result sinks by k / 4: .01 and .01 with k
    /// = .04 give 0, so the joint swells.
    /// </summary>
    public static Field Melt(float k, params Field[] fields) => p =>
    {
        float d = fields[0](p);
        for (int i = 1; i < fields.Length; i++)
            d = SoftMin(d, fields[i](p), k);
        return d;
    };

    public static Vector3 Gradient(this Field f, Vector3 p, float e = .0008f) =>
        new Vector3(
            f(p + new Vector3(e, 0, 0)) - f(p - new Vector3(e, 0, 0)),
            f(p + new Vector3(0, e, 0)) - f(p - new Vector3(0, e, 0)),
            f(p + new Vector3(0, 0, e)) - f(p - new Vector3(0, 0, e))) / (2 * e);

    public static Vector3 Normal(this Field f, Vector3 p)
    {
        // A wider step than Gradient's default evens out small creases; where the slope vanishes,
        // up stands in.
        var g = f.Gradient(p, .0015f);
        float l = g.Length();
        return l < 1e-6f ? Vector3.UnitY : g / l;
    }

    /// <summary>Moves a point onto the surface.</summary>
    public static Vector3 Project(this Field f, Vector3 p, int steps = 4)
    {
        for (int i = 0; i < steps; i++)
        {
            var g = f.Gradient(p);
            float l = g.LengthSquared();
            if (l < 1e-8f)
                break;
            // Dividing by the squared slope corrects fields that are no true distance: value .1 at
            // slope 2 moves .05. The floor keeps weak slopes from throwing the point far away.
            p -= g * (f(p) / MathF.Max(l, .05f));
        }
        return p;
    }

    /// <summary>The point where somebody who walks from outside along a direction meets the surface, or the end of the walk.</summary>
    public static Vector3 Meet(this Field f, Vector3 from, Vector3 direction, float most = .5f)
    {
        direction = Vector3.Normalize(direction);
        float t = 0;
        for (int i = 0; i < 160 && t < most; i++)
        {
            float d = f(from + direction * t);
            if (d < .0002f)
                break;
            // Going only 70% of the distance guards against estimates that are too long, and the
            // least step keeps a grazing walk moving. A start inside the shape returns at once.
            t += MathF.Max(d * .7f, .0003f);
        }
        return from + direction * t;
    }

    public static Vector3 NormalAt(this Surface surface, Vector3 near)
    {
        surface(near, out var normal);
        return normal;
    }

    public static Surface On(this Field f) => (Vector3 p, out Vector3 n) =>
    {
        // The normal is taken after the move, so it belongs to the returned point.
        p = f.Project(p, 3);
        n = f.Normal(p);
        return p;
    };
}
