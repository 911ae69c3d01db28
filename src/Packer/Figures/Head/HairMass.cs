using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Head;

/// <summary>
/// Hair is one large smooth mass between the crown and an edge curve, as in the paintings; a few strokes drawn on it say which way it is combed.
/// </summary>
/// <param name="edge">It starts and ends behind the head, at azimuth -180 and 180.</param>
public sealed class HairMass(HeadShape head, Vector3 root, HairEdge[] edge)
{
    readonly float[][] rows = [.. edge.Select(e => new[] { e.Azimuth, e.Elevation, e.Drop, e.Volume })];

    /// <summary>Thickness over the crown.</summary>
    public float Crown { get; init; } = 3.4f;
    /// <summary>Extra thickness half way down: a round head, not an egg.</summary>
    public float Full { get; init; } = .9f;
    /// <summary>How soon the mass curves into the skin at its edge.</summary>
    public float Round { get; init; } = 2.2f;
    /// <summary>How far hanging ends turn inwards.</summary>
    public float Curl { get; init; } = 1.2f;
    /// <summary>How far the hair swings in and out on its way, by the place on the edge and the share of the way.</summary>
    public Func<float, float, float>? Wave { get; init; }
    /// <summary>Lays long hair on shoulders and back.</summary>
    public required Func<Vector3, Vector3> Settle { get; init; }

    /// <param name="u">Counts along the edge, one for each of its points.</param>
    /// <param name="t">From the crown (0) to the edge (1).</param>
    public Vector3 At(float u, float t)
    {
        Span<float> e = stackalloc float[4];
        Paths.Row(rows, u, e);
        float drop = MathF.Max(0, e[2]), volume = e[3];
        var end = Direction(e[0], e[1]);
        float angle = MathF.Acos(Math.Clamp(Vector3.Dot(root, end), -1, 1)), arc = angle * 13, length = arc + drop, way = t * length;
        float k = Clamp01(way / MathF.Max(arc, .01f)), hang = MathF.Max(0, way - arc), left = length - way;
        var d = angle < .01f ? end : (root * MathF.Sin((1 - k) * angle) + end * MathF.Sin(k * angle)) / MathF.Sin(angle);

        float lift = Lerp(Crown, volume, Smooth(0, .65f, t)) + (Wave?.Invoke(u, t) ?? 0) + Full * Smooth(0, .45f, k) * Smooth(1, .55f, k);
        float near = Clamp01(1 - left / Round), rounded = lift * MathF.Sqrt(1 - near * near) - .25f * near;
        lift = Lerp(lift, rounded, Smooth(3.5f, .2f, drop)); // an edge that lies on the head rounds off into the skin
        var p = head.Centre + d * (head.Radius(d) + lift * head.Unit);
        if (hang > 0)
        {
            float tip = Clamp01(1 - left / 3.2f);
            var inward = Vector3.Normalize(-V(d.X, 0, d.Z));
            p += (V(0, -hang, 0) + inward * (Curl * (Smooth(0, drop, hang) + .9f * tip * tip))) * head.Unit;
        }
        return p.Y < head.Origin.Y + .01f ? Settle(p) : p;
    }

    Vector3 Normal(float u, float t)
    {
        const float e = .02f;
        var n = Vector3.Normalize(Vector3.Cross(At(u + e, t) - At(u - e, t), At(u, MathF.Min(1, t + e)) - At(u, MathF.Max(0, t - e))));
        return Vector3.Dot(n, At(u, t) - head.Centre) < 0 ? -n : n;
    }

    public Draft Build(float coarse, int columnsPerPoint, int rowCount)
    {
        var draft = new Draft(coarse);
        return draft.Grid(draft.Steps((edge.Length - 1) * columnsPerPoint, 24), draft.Steps(rowCount, 8), (a, b) =>
        {
            float t = 1 - MathF.Pow(1 - b, 1.35f); // more rows near the edge, where it curves
            return draft.Add(At(a * (edge.Length - 1), t), Vector3.UnitY, Vector3.One, Paint.Main,
                light: Lerp(1, .82f, Smooth(.75f, 1, t)), gloss: Smooth(0, .12f, t) * Smooth(1, .9f, t));
        }).SmoothNormals().Away(head.Centre);
    }

    /// <summary>Draws a strand with the brush; the points of its way are (u, t).</summary>
    public void Stroke(Draft draft, float width, params Vector2[] way)
    {
        var points = way.Select(p => V(p.X, p.Y, 0)).ToArray();
        draft.Grid(draft.Steps(8 * (way.Length - 1)), 1, (t, b) =>
        {
            Vector3 q = points.Along(t), ahead = points.Along(MathF.Min(1, t + .04f)), behind = points.Along(MathF.Max(0, t - .04f));
            var normal = Normal(q.X, q.Y);
            var side = Vector3.Cross(Vector3.Normalize(At(ahead.X, ahead.Y) - At(behind.X, behind.Y)), normal);
            float w = width * head.Unit * MathF.Sqrt(MathF.Max(0, 1 - Sq(2 * t - 1)));
            return draft.Add(At(q.X, q.Y) + normal * (.10f * head.Unit) + side * ((b - .5f) * w), normal, Vector3.One, Paint.Bright, line: 0);
        }, flip: true);
    }
}
