using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Geometry;

/// <summary>Thin things laid on a surface: cords, brush strokes, leaves, discs. Clothes and pets share them.</summary>
public static class Ornaments
{
    /// <summary>How far off the surface a drawn shape lies, in metres: coarse cloth cuts corners where the surface is hollow.</summary>
    static float LiftOn(Draft draft) => .0017f * draft.Coarse * draft.Coarse;

    public static Draft Cord(this Draft draft, Surface onto, float radius, Vector3 colour, params Vector3[] way) =>
        draft.Append(draft.Fresh().With(cord => cord.Grid(draft.Steps(7 * (way.Length - 1), 5), 5, (t, a) =>
        {
            var p = onto(way.Along(t), out var up);
            var d = Vector3.Normalize(onto(way.Along(MathF.Min(1, t + .02f)), out _) - onto(way.Along(MathF.Max(0, t - .02f)), out _));
            var side = Vector3.Normalize(Vector3.Cross(d, up));
            float g = a * MathF.Tau, r = radius * (t is 0 or 1 ? .4f : 1);
            var normal = side * MathF.Cos(g) + up * MathF.Sin(g);
            return cord.Add(p + up * r * .35f + normal * r, normal, colour, line: .4f);
        })).Outward(normalsToo: false));

    /// <summary>A brush stroke, thickest in the middle: folds, stripes and whisker pads are drawn rather than modelled.</summary>
    public static Draft Stroke(this Draft draft, Surface onto, float width, Vector3 colour, params Vector3[] way) =>
        draft.Stroke(onto, width, colour, .6f, LiftOn(draft), way);

    public static Draft Stroke(this Draft draft, Surface onto, float width, Vector3 colour, float taper, float lift, params Vector3[] way) =>
        draft.Grid(draft.Steps(6 * (way.Length - 1), 5), 1, (t, b) =>
        {
            var p = onto(way.Along(t), out var up);
            var side = Vector3.Normalize(Vector3.Cross(up, way.Heading(t)));
            float w = width * MathF.Pow(MathF.Max(0, 1 - Sq(2 * t - 1)), taper);
            return draft.Add(p + up * lift + side * ((b - .5f) * w), up, colour, line: 0);
        });

    /// <summary>The house's leaf, embroidered. <paramref name="at"/> is the foot of the fan; angle 0 lets it stand upright.</summary>
    public static Draft Leaf(this Draft draft, Surface onto, Vector3 at, float size, float angle, Vector3 colour)
    {
        var o = onto(at, out var n);
        var x = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, n));
        var y = Vector3.Cross(n, x);
        var turn = Turn(n, angle);
        (x, y) = (Vector3.Transform(x, turn), Vector3.Transform(y, turn));

        int Put(float px, float py, float light)
        {
            var p = onto(o + (x * px + y * py) * size, out var up);
            return draft.Add(p + up * LiftOn(draft), up, colour * light, line: 0);
        }

        draft.Grid(draft.Steps(20, 10), 4, (u, r) =>
        {
            var q = LeafEdge(u) * r;
            return Put(q.X, q.Y, Lerp(.84f, 1.06f, r));
        });
        return draft.Grid(4, 1, (t, b) => Put(-.10f * Sq(t) + (b - .5f) * .055f, -.62f * t + .02f, .84f)); // the stalk
    }

    /// <summary>The fan's outline, u 0 to 1: broad, with rounded corners and a thin deep notch, towards which the points lie closer.</summary>
    public static Vector2 LeafEdge(float u)
    {
        float x = 2 * u - 1, s = MathF.Sign(x) * MathF.Pow(MathF.Abs(x), 1.5f), a = Rad(78 * s);
        float corner = 1 - .24f * Smooth(.86f, 1, MathF.Abs(s)), notch = 1 - .50f * MathF.Exp(-Sq(s / .035f));
        float r = (1 - .05f * s * s) * corner * notch + .014f * MathF.Sin(MathF.Abs(s) * 19);
        return new(MathF.Sin(a) * r, MathF.Cos(a) * r);
    }

    /// <summary>A round or oval patch on a surface, seen along <paramref name="normal"/>; its edge may have another colour.</summary>
    public static Draft Disc(this Draft draft, Surface onto, Vector3 centre, Vector3 normal, float rx, float ry, Vector3 colour,
        float lift = .0015f, Vector3? edge = null)
    {
        var x = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, normal));
        var y = Vector3.Cross(normal, x);
        return draft.Grid(draft.Steps(22, 12), 3, (a, r) =>
        {
            float g = -a * MathF.Tau;
            var p = onto(centre + (x * MathF.Cos(g) * rx + y * MathF.Sin(g) * ry) * r, out var n);
            return draft.Add(p + n * lift, n, Vector3.Lerp(colour, edge ?? colour, r), line: 0);
        }, closed: true);
    }
}
