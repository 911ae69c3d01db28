/*
 * Builds solid pieces as grids of vertices, placed by formulas around a line, an axis or a centre.
 * Each shape is filled through With in a fresh draft, turned by Outward as a piece of its own, and
 * only then appended to the draft of the caller. Tube and Ring read their lines through Paths,
 * Lathe its profile, while Bead needs only angles.
 */
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Geometry;

/// <summary>Tubes, rings and turned pieces: everything that follows a line. Each is added to the draft that it is asked of.</summary>
public static class Sweeps
{
    /// <summary>A round cord along a smooth way; its radius may change. The frame is carried along, so the tube never twists.</summary>
    public static Draft Tube(this Draft draft, Vector3[] way, Func<float, float> radius, Vector3 colour, int around = 6, int along = 12,
        float flat = 1, Func<float, Vector3>? paint = null, float line = 1)
    {
        // The way needs at least two points, since Along interpolates between neighbours.
        along = draft.Steps(along, 3);
        around = draft.Coarse > 1.3f ? Math.Max(4, around - 2) : around;
        Vector3[] p = new Vector3[along + 1], side = new Vector3[along + 1], up = new Vector3[along + 1];
        for (int i = 0; i <= along; i++)
            p[i] = way.Along(i / (float)along);
        for (int i = 0; i <= along; i++)
        {
            // The direction spans both neighbours, or just one at either end.
            var d = Vector3.Normalize(p[Math.Min(along, i + 1)] - p[Math.Max(0, i - 1)]);
            // Each row starts from the up of the row before. The first takes Y, or Z when the way
            // runs nearly upright, because a cross product with a parallel vector would vanish.
            var last = i > 0 ? up[i - 1] : MathF.Abs(d.Y) > .8f ? Vector3.UnitZ : Vector3.UnitY;
            side[i] = Vector3.Normalize(Vector3.Cross(d, last));
            up[i] = Vector3.Cross(side[i], d);
        }
        return draft.Append(draft.Fresh().With(tube => tube.Grid(along, around, (t, a) =>
        {
            // Rounding finds the row again even if t * along falls just short of a whole number.
            int i = (int)MathF.Round(t * along);
            float g = a * MathF.Tau, r = MathF.Max(radius(t), .0001f);
            Vector3 x = side[i] * MathF.Cos(g), y = up[i] * MathF.Sin(g);
            // Flat squeezes the place along up, so the normal is divided by it: an ellipse is
            // steeper across its thin side. Flat must not be 0.
            return tube.Add(p[i] + (x + y * flat) * r, Vector3.Normalize(x + y / flat), paint?.Invoke(t) ?? colour, line: line);
        })).Outward(normalsToo: false));
    }

    /// <summary>
    /// Halves the radius at the very first and last row, so .02 tapers to .01 at both ends.
    /// </summary>
    public static Draft Tube(this Draft draft, Vector3[] way, float radius, Vector3 colour, int around = 6, int along = 12,
        float flat = 1, float line = 1) =>
        draft.Tube(way, t => radius * (t is 0 or 1 ? .5f : 1), colour, around, along, flat, line: line);

    /// <summary>A closed ring through some points.</summary>
    public static Draft Ring(this Draft draft, Vector3[] points, float radius, Vector3 colour, int around = 6, int along = 30, float line = 1)
    {
        // The frame points away from this middle, so the ring must not pass through it.
        var middle = points.Aggregate(Vector3.Zero, (a, b) => a + b) / points.Length;
        return draft.Append(draft.Fresh().With(ring => ring.Grid(draft.Steps(along, 10), around, (t, a) =>
        {
            var p = points.Around(t);
            var d = Vector3.Normalize(points.Around(t + .01f) - points.Around(t - .01f));
            var outward = p - middle;
            // Taking out the part along d leaves outward square to the ring, and the cross product
            // below then has length 1.
            outward = Vector3.Normalize(outward - d * Vector3.Dot(outward, d));
            var n = outward * MathF.Cos(a * MathF.Tau) + Vector3.Cross(d, outward) * MathF.Sin(a * MathF.Tau);
            return ring.Add(p + n * radius, n, colour, line: line);
        }, closed: true)).Outward(normalsToo: false));
    }

    /// <summary>A turned piece: its profile as (radius, height).</summary>
    public static Draft Lathe(this Draft draft, float[][] profile, int around, Func<float, Vector3> colour, int rows = 0)
    {
        // With rows 0 each profile point gets its own row: five points make four steps, and t =
        // .25 lands exactly on the second.
        rows = rows == 0 ? profile.Length - 1 : draft.Steps(rows, profile.Length);
        return draft.Append(draft.Fresh().With(turned => turned.Grid(draft.Steps(around, 8), rows, (a, t) =>
        {
            Span<float> at = stackalloc float[2];
            Paths.Row(profile, t * (profile.Length - 1), at);
            // The smooth curve can swing below zero between points near the axis, so the radius is
            // held at 0.
            var p = Direction(a * 360) * MathF.Max(0, at[0]);
            return turned.Add(p with { Y = at[1] }, Vector3.UnitY, colour(t));
        }, closed: true)).SmoothNormals().Outward());
    }

    /// <summary>An ellipsoid.</summary>
    public static Draft Bead(this Draft draft, Vector3 centre, Vector3 radius, Vector3 colour, int around = 10, float line = .5f) =>
        draft.Append(draft.Fresh().With(bead => bead.Grid(draft.Steps(around), draft.Steps(around * 2 / 3, 4), (a, b) =>
        {
            // b runs from pole to pole, -90 to 90 degrees. Dividing by the radius below gives an
            // ellipsoid's true normal, so no radius may be 0.
            var d = Direction(a * 360, b * 180 - 90);
            return bead.Add(centre + d * radius, Vector3.Normalize(d / radius), colour, line: line);
        }, closed: true)).Outward(normalsToo: false));

    /// <summary>Lets a chain of calls name the draft that it fills.</summary>
    public static Draft With(this Draft draft, Action<Draft> fill)
    {
        fill(draft);
        return draft;
    }
}
