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
        [0, 0, 6.8f, 6.8f, 6.8f, 2], [.25f, 1.9f, 8.6f, 4.8f, 6.3f, 2], [1.1f, 3.6f, 9.7f, 1.8f, 4.7f, 2],
        [2.6f, 5.4f, 10.2f, -1.9f, 2.6f, 2.1f], [4.8f, 7.35f, 10.5f, -5.6f, 1.2f, 2.2f], [7.4f, 8.95f, 10.8f, -8.8f, .4f, 2.3f],
        [10.4f, 9.75f, 11.0f, -11.2f, -.2f, 2.35f], [13.8f, 10.4f, 11.2f, -12.7f, -.5f, 2.35f],
        [17.4f, 10.5f, 11.2f, -13.2f, -.8f, 2.25f], [20.8f, 10.1f, 10.6f, -12.8f, -1, 2.15f], [23.8f, 9.0f, 9.1f, -11.4f, -1, 2.05f],
        [26.2f, 7.0f, 6.8f, -8.9f, -1, 2], [27.7f, 4.4f, 3.8f, -5.9f, -1, 2], [28.3f, 2.0f, 1.2f, -3.3f, -1, 2], [Height, 0, -1, -1, -1, 2],
    ];
    static readonly float[][] man =
    [
        [0, 0, 7.4f, 7.4f, 7, 2], [.20f, 2.5f, 9.3f, 4.9f, 6.6f, 2.3f], [1.1f, 4.3f, 10.4f, 1.8f, 5, 2.3f],
        [2.8f, 6.3f, 10.8f, -1.9f, 2.8f, 2.3f], [5.0f, 8.05f, 10.9f, -5.6f, 1.2f, 2.3f], [7.7f, 9.2f, 11.0f, -8.8f, .4f, 2.35f],
        [10.7f, 9.85f, 11.1f, -11.2f, -.2f, 2.35f], [14, 10.4f, 11.3f, -12.7f, -.5f, 2.35f],
        [17.5f, 10.5f, 11.2f, -13.2f, -.8f, 2.25f], [20.9f, 10.1f, 10.6f, -12.8f, -1, 2.15f], [23.8f, 9.0f, 9.1f, -11.4f, -1, 2.05f],
        [26.2f, 7.0f, 6.8f, -8.9f, -1, 2], [27.7f, 4.4f, 3.8f, -5.9f, -1, 2], [28.3f, 2.0f, 1.2f, -3.3f, -1, 2], [Height, 0, -1, -1, -1, 2],
    ];

    /// <summary>Which ring of the loft a row of the mesh lies on.</summary>
    static readonly Curve rowsOfFace = new((0, 0), (.10f, 2.4f), (.64f, 6.9f), (1, 14));

    readonly float[][] rings;
    readonly FaceRelief relief;
    readonly float[] radii = new float[(AzimuthSteps + 1) * (ElevationSteps + 1)], rows = new float[RowSteps + 1];

    public HeadShape(Measures m)
    {
        Unit = m.HeadUnit;
        Origin = V(0, m.Chin, .004f);
        Centre = Origin + V(0, 15, -.5f) * Unit;
        rings = m.Female ? woman : man;
        relief = new(m.Female);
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

    float Front(float x, float y)
    {
        var ring = Ring(RowAt(y), stackalloc float[6]);
        float u = MathF.Min(MathF.Abs(x) / MathF.Max(ring[1], .01f), .995f);
        return ring[4] + (ring[2] - ring[4]) * MathF.Pow(1 - MathF.Pow(u, ring[5]), 1 / ring[5]) + relief.At(x, y);
    }

    /// <summary>The point of the face at (x, y), lifted along its normal.</summary>
    public Vector3 Face(float x, float y, float lift, out Vector3 normal)
    {
        const float e = .25f;
        normal = Vector3.Normalize(V(Front(x - e, y) - Front(x + e, y), Front(x, y - e) - Front(x, y + e), 2 * e));
        return Origin + (V(x, y, Front(x, y)) + normal * lift) * Unit;
    }

    public Vector3 Face(float x, float y, float lift = 0) => Face(x, y, lift, out _);

    /// <summary>Half of its rows and columns lie between brows and chin, where a nose has to be round.</summary>
    public Draft Skin(float coarse)
    {
        var draft = new Draft(coarse);
        return draft.Grid(draft.Steps(70), draft.Steps(56), (u, t) =>
        {
            var ring = Ring(rowsOfFace.At(t), stackalloc float[6]);
            float a = MathF.Tau * u + .56f * MathF.Cos(MathF.Tau * u); // more columns in the face than at the back
            float c = MathF.Cos(a), s = MathF.Sin(a), n = s > 0 ? ring[5] : 2;
            float x = ring[1] * MathF.Sign(c) * MathF.Pow(MathF.Abs(c), 2 / n);
            float z = ring[4] + (s > 0 ? ring[2] - ring[4] : ring[4] - ring[3]) * MathF.Sign(s) * MathF.Pow(MathF.Abs(s), 2 / n);
            return draft.Add(At(x, ring[0], z + relief.At(x, ring[0]) * Smooth(0, .35f, s)), Vector3.UnitY, Vector3.One, Paint.Main);
        }, flip: true, closed: true).SmoothNormals();
    }

    /// <summary>A rim around a hollow, in which a second fold stands; the hollow is warm and dark.</summary>
    public Draft Ear(Side side, float coarse)
    {
        float x = side.Sign;
        var centre = At(x * 10.45f, 10.9f, -1.3f);
        var turn = Euler(0, x * -30, x * -8);
        Vector3 Off(float across, float up, float ahead) => centre + Vector3.Transform(V(x * across, up, ahead) * Unit, turn);
        var outer = Fields.Ellipsoid(centre, V(1.0f, 2.9f, 1.95f) * Unit, turn);
        var lobe = Fields.Ellipsoid(Off(-.1f, -2.3f, .55f), V(.8f, 1.0f, .95f) * Unit, turn);
        var hollow = Fields.Ellipsoid(Off(1.0f, .35f, .35f), V(.85f, 1.95f, 1.15f) * Unit, turn);
        var fold = Fields.Ellipsoid(Off(.35f, -.1f, -.35f), V(.42f, 1.35f, .38f) * Unit, turn);
        var half = V(.032f, .042f, .036f);
        Field ear = p => SoftMin(SoftMax(SoftMin(outer(p), lobe(p), .008f), -hollow(p), .005f), fold(p), .003f);
        return SurfaceNet.Build(coarse, ear, centre - half, centre + half, .0044f)
            .Each((ref v) =>
            {
                v.Colour = Vector3.Lerp(V(.84f, .62f, .55f), V(1, .95f, .93f),
                    MathF.Max(Smooth(-.0030f, .0050f, hollow(v.Place)), Smooth(.0030f, 0, fold(v.Place))));
                v.Paint = Paint.Main;
            });
    }
}
