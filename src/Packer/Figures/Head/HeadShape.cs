using Packer.Figures.Body;
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Head;

/// <summary>The head, lofted from horizontal rings. All on it is placed in head units: x, y above the chin, and how far it is lifted off the skin.</summary>
public sealed class HeadShape
{
    public const float Height = 28.4f;
    const int AzimuthSteps = 96, ElevationSteps = 64, RowSteps = 1024;

    // Height, half width, front z, back z, z of the widest point, exponent of the front half (above 2 is a flatter face).
    static readonly float[][] woman =
    [
        [0, 0, 6.8f, 6.8f, 6.8f, 2], [.25f, 1.5f, 8.5f, 4.8f, 6.3f, 2], [1.1f, 3.0f, 9.6f, 1.8f, 4.7f, 2],
        [2.6f, 4.65f, 10.2f, -1.9f, 2.6f, 2.1f], [4.8f, 6.6f, 10.6f, -5.6f, 1.2f, 2.2f], [7.4f, 8.4f, 10.9f, -8.8f, .4f, 2.3f],
        [10.4f, 9.65f, 11.0f, -11.2f, -.2f, 2.35f], [13.8f, 10.45f, 11.2f, -12.7f, -.5f, 2.35f],
        [17.4f, 10.6f, 11.3f, -13.2f, -.8f, 2.25f], [20.8f, 10.2f, 10.8f, -12.8f, -1, 2.15f], [23.8f, 9.1f, 9.3f, -11.4f, -1, 2.05f],
        [26.2f, 7.0f, 6.9f, -8.9f, -1, 2], [27.7f, 4.4f, 3.8f, -5.9f, -1, 2], [28.3f, 2.0f, 1.2f, -3.3f, -1, 2], [Height, 0, -1, -1, -1, 2],
    ];
    static readonly float[][] man =
    [
        [0, 0, 7.2f, 7.2f, 7, 2], [.20f, 2.6f, 9.1f, 4.9f, 6.6f, 2.3f], [1.1f, 4.6f, 10.3f, 1.8f, 5, 2.3f],
        [2.8f, 6.8f, 10.8f, -1.9f, 2.8f, 2.3f], [5.0f, 8.5f, 11.0f, -5.6f, 1.2f, 2.3f], [7.7f, 9.55f, 11.1f, -8.8f, .4f, 2.35f],
        [10.7f, 10.0f, 11.1f, -11.2f, -.2f, 2.35f], [14, 10.5f, 11.3f, -12.7f, -.5f, 2.35f],
        [17.5f, 10.6f, 11.3f, -13.2f, -.8f, 2.25f], [20.9f, 10.2f, 10.7f, -12.8f, -1, 2.15f], [23.8f, 9.1f, 9.2f, -11.4f, -1, 2.05f],
        [26.2f, 7.0f, 6.8f, -8.9f, -1, 2], [27.7f, 4.4f, 3.8f, -5.9f, -1, 2], [28.3f, 2.0f, 1.2f, -3.3f, -1, 2], [Height, 0, -1, -1, -1, 2],
    ];

    readonly float[][] rings;
    readonly Bump[] bumps;
    readonly float[] radii = new float[(AzimuthSteps + 1) * (ElevationSteps + 1)], rows = new float[RowSteps + 1];

    /// <summary>Something soft that stands out of the front, or a hollow; mirrored where it doesn't lie in the middle.</summary>
    readonly record struct Bump(float X, float Y, float Width, float High, float Out)
    {
        public float At(float x, float y) => Out * MathF.Exp(-.5f * (Sq(((X == 0 ? x : MathF.Abs(x)) - X) / Width) + Sq((y - Y) / High)));
    }

    public HeadShape(Measures m)
    {
        Unit = m.HeadUnit;
        Origin = V(0, m.Chin, .004f);
        Centre = Origin + V(0, 15, -.5f) * Unit;
        rings = m.Female ? woman : man;
        // Tip and bridge of the nose, eye sockets, cheekbones, lips, the hollow below them, chin.
        bumps = m.Female
            ? [new(0, 7.7f, .62f, .70f, 1.25f), new(0, 9.2f, .50f, 1.9f, .55f), new(5.1f, 12.0f, 2.3f, 1.7f, -.45f),
               new(6.6f, 8.4f, 1.9f, 1.4f, .32f), new(0, 4.2f, 1.7f, .8f, .30f), new(0, 2.7f, 1.5f, .5f, -.15f), new(0, 1.2f, 1.5f, .8f, .18f)]
            : [new(0, 7.7f, .78f, .80f, 1.70f), new(0, 9.8f, .62f, 2.2f, .95f), new(5.0f, 12.0f, 2.4f, 1.7f, -.55f),
               new(4.8f, 15.2f, 3.2f, .9f, .25f), new(6.8f, 8.6f, 1.9f, 1.3f, .30f), new(0, 4.2f, 1.9f, .8f, .24f),
               new(0, 2.8f, 1.6f, .5f, -.20f), new(0, 1.2f, 2.0f, .9f, .30f)];
        for (int i = 0; i <= RowSteps; i++)
            rows[i] = Bisect(0, rings.Length - 1, 18, row => Ring(row, stackalloc float[1])[0] < i * Height / RowSteps);
        for (int e = 0; e <= ElevationSteps; e++)
            for (int a = 0; a <= AzimuthSteps; a++)
            {
                var d = Direction(a * 360f / AzimuthSteps, e * 180f / ElevationSteps - 90);
                radii[e * (AzimuthSteps + 1) + a] = Bisect(.02f, .3f, 20, r => Inside(Centre + d * r));
            }
    }

    public float Unit { get; }
    /// <summary>The point below the chin that head units are counted from.</summary>
    public Vector3 Origin { get; }
    public Vector3 Centre { get; }

    static float Bisect(float low, float high, int steps, Predicate<float> below)
    {
        for (int i = 0; i < steps; i++)
        {
            float middle = (low + high) / 2;
            if (below(middle))
                low = middle;
            else
                high = middle;
        }
        return low;
    }

    Span<float> Ring(float row, Span<float> ring)
    {
        Paths.Row(rings, row, ring);
        return ring;
    }

    float RowAt(float y)
    {
        float u = Math.Clamp(y / Height, 0, 1) * RowSteps;
        int i = Math.Min((int)u, RowSteps - 1);
        return Lerp(rows[i], rows[i + 1], u - i);
    }

    bool Inside(Vector3 p)
    {
        var q = InUnits(p);
        if (q.Y <= .01f || q.Y >= Height - .01f)
            return false;
        var ring = Ring(RowAt(q.Y), stackalloc float[6]);
        if (ring[1] < .01f)
            return false;
        bool front = q.Z > ring[4];
        float depth = front ? ring[2] - ring[4] : ring[4] - ring[3], n = front ? ring[5] : 2;
        return MathF.Pow(MathF.Abs(q.X) / ring[1], n) + MathF.Pow(MathF.Abs(q.Z - ring[4]) / MathF.Max(depth, .01f), n) < 1;
    }

    /// <summary>Distance from the head's centre to its surface in a direction, from a table.</summary>
    public float Radius(Vector3 direction)
    {
        float elevation = Deg(MathF.Asin(Math.Clamp(direction.Y, -1, 1))), azimuth = Deg(MathF.Atan2(direction.X, direction.Z));
        float u = (azimuth + 360) % 360 / 360 * AzimuthSteps, v = (elevation + 90) / 180 * ElevationSteps;
        int i = Math.Min((int)u, AzimuthSteps - 1), j = Math.Min((int)v, ElevationSteps - 1);
        float At(int x, int y) => radii[y * (AzimuthSteps + 1) + x];
        return Lerp(Lerp(At(i, j), At(i + 1, j), u - i), Lerp(At(i, j + 1), At(i + 1, j + 1), u - i), v - j);
    }

    public float Distance(Vector3 p)
    {
        var q = p - Centre;
        float l = q.Length();
        return l < 1e-5f ? -.1f : l - Radius(q / l);
    }

    /// <summary>A point on the skull by angles, lifted in head units.</summary>
    public Vector3 Skull(float azimuth, float elevation, float lift = 0)
    {
        var d = Direction(azimuth, elevation);
        return Centre + d * (Radius(d) + lift * Unit);
    }

    /// <summary>A free point in head units.</summary>
    public Vector3 At(float x, float y, float z) => Origin + V(x, y, z) * Unit;

    public Vector3 InUnits(Vector3 p) => (p - Origin) / Unit;

    float Stand(float x, float y)
    {
        float sum = 0;
        foreach (var bump in bumps)
            sum += bump.At(x, y);
        return sum;
    }

    float Front(float x, float y)
    {
        var ring = Ring(RowAt(y), stackalloc float[6]);
        float u = MathF.Min(MathF.Abs(x) / MathF.Max(ring[1], .01f), .995f);
        return ring[4] + (ring[2] - ring[4]) * MathF.Pow(1 - MathF.Pow(u, ring[5]), 1 / ring[5]) + Stand(x, y);
    }

    /// <summary>The point of the face at (x, y), lifted along its normal.</summary>
    public Vector3 Face(float x, float y, float lift, out Vector3 normal)
    {
        const float e = .25f;
        normal = Vector3.Normalize(V(Front(x - e, y) - Front(x + e, y), Front(x, y - e) - Front(x, y + e), 2 * e));
        return Origin + (V(x, y, Front(x, y)) + normal * lift) * Unit;
    }

    public Vector3 Face(float x, float y, float lift = 0) => Face(x, y, lift, out _);

    public Draft Skin(float coarse)
    {
        var draft = new Draft(coarse);
        return draft.Grid(draft.Steps(54), draft.Steps(42), (u, t) =>
        {
            var ring = Ring(t * (rings.Length - 1), stackalloc float[6]);
            float a = MathF.Tau * u + .35f * MathF.Cos(MathF.Tau * u); // more columns in the face than at the back
            float c = MathF.Cos(a), s = MathF.Sin(a), n = s > 0 ? ring[5] : 2;
            float x = ring[1] * MathF.Sign(c) * MathF.Pow(MathF.Abs(c), 2 / n);
            float z = ring[4] + (s > 0 ? ring[2] - ring[4] : ring[4] - ring[3]) * MathF.Sign(s) * MathF.Pow(MathF.Abs(s), 2 / n);
            return draft.Add(At(x, ring[0], z + Stand(x, ring[0]) * Smooth(0, .35f, s)), Vector3.UnitY, Vector3.One, Paint.Main);
        }, flip: true, closed: true).SmoothNormals();
    }

    public Draft Ear(Side side, float coarse)
    {
        float x = side.Sign;
        var centre = At(x * 10.35f, 10.9f, -1.1f);
        var turn = Euler(0, x * 22, x * -9);
        var outer = Fields.Ellipsoid(centre, V(.85f, 2.75f, 1.75f) * Unit, turn);
        var shell = Fields.Ellipsoid(centre + V(x * .85f, .25f, .55f) * Unit, V(.6f, 1.65f, .95f) * Unit, turn);
        var half = V(.03f, .04f, .035f);
        return SurfaceNet.Build(coarse, p => SoftMax(outer(p), -shell(p), .006f), centre - half, centre + half, .0054f)
            .Each((ref v) => (v.Colour, v.Paint) = (Vector3.Lerp(V(.90f, .74f, .68f), Vector3.One, Smooth(-.004f, .004f, shell(v.Place))), Paint.Main));
    }
}
