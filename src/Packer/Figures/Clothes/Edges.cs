using Packer.Figures.Body;
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Clothes;

/// <summary>What finishes the edges of garments: hems, cuffs and standing collars.</summary>
static class Edges
{
    /// <summary>
    /// A band along the open edges that <paramref name="only"/> accepts, asked with the edge's middle.
    /// </summary>
    public static void Hem(this Tailor t, Draft cloth, Field field, float wide, float thick, Vector3 colour, Paint paint = Paint.None, Stuff stuff = Stuff.Cloth,
        Predicate<Vector3>? only = null)
    {
        var hem = t.Draft();
        foreach (var loop in cloth.OpenEdges())
        {
            var line = loop.Select(i => cloth.Vertices[i].Place).ToArray();
            if (only != null && !only(line.Aggregate((a, b) => a + b) / line.Length))
                continue;
            Band(hem, EvenEdge(line, field, t.Coarse), field, wide, thick, colour, paint);
        }
        t.Trim(stuff, hem.Outward(normalsToo: false));
    }

    static Vector3[] EvenEdge(Vector3[] line, Field field, float coarse)
    {
        line = FromCorner(line, out bool isSharp);
        float length = line.Select((p, i) => (line[(i + 1) % line.Length] - p).Length()).Sum();
        int n = Math.Clamp((int)(length / (.013f * coarse)), 12, 100);
        var edge = line.Spread(n);
        for (int pass = 0; pass < 3; pass++)
            edge = [.. edge.Select((p, i) => i == 0 && isSharp ? p : p * .5f + (edge[(i + 1) % n] + edge[(i + n - 1) % n]) * .25f)];
        // Smoothing cuts the corner, and the cloth would look out of it.
        edge = [.. edge.Select((p, i) => Vector3.Lerp(p, Nearest(line, p), isSharp && Math.Min(i, n - i) < 3 ? .9f : .2f))];
        // Its points go back onto the field, or the band dips in and out of a coarse garment.
        return [.. edge.Select(p => field.Project(p, 2) is var q && (q - p).Length() < .012f ? q : p)];
    }

    /// <summary>Lets a loop begin at its sharpest corner, as the tip of a neckline: the band's first point lies there and stays.</summary>
    static Vector3[] FromCorner(Vector3[] loop, out bool isSharp)
    {
        const int Count = 240, Near = 5;
        var even = loop.Spread(Count);
        float Straight(int i) => Vector3.Dot(Vector3.Normalize(even[i] - even[(i + Count - Near) % Count]), Vector3.Normalize(even[(i + Near) % Count] - even[i]));
        int sharpest = Enumerable.Range(0, Count).MinBy(Straight);
        isSharp = Straight(sharpest) < .1f;
        return [.. even[sharpest..], .. even[..sharpest]];
    }

    static Vector3 Nearest(Vector3[] loop, Vector3 p)
    {
        var best = loop[0];
        for (int i = 0; i < loop.Length; i++)
        {
            Vector3 a = loop[i], ab = loop[(i + 1) % loop.Length] - a;
            var q = a + ab * Clamp01(Vector3.Dot(p - a, ab) / MathF.Max(ab.LengthSquared(), 1e-9f));
            if ((q - p).LengthSquared() < (best - p).LengthSquared())
                best = q;
        }
        return best;
    }

    static void Band(Draft hem, Vector3[] edge, Field field, float wide, float thick, Vector3 colour, Paint paint) =>
        hem.Grid(edge.Length, 6, (u, a) =>
        {
            static float Flat(float x) => MathF.Sign(x) * MathF.Pow(MathF.Abs(x), .75f);

            int n = edge.Length, i = (int)MathF.Round(u * n) % n;
            var along = Vector3.Normalize(edge[(i + 1) % n] - edge[(i + n - 1) % n]);
            var up = field.Normal(edge[i]);
            up = Vector3.Normalize(up - along * Vector3.Dot(up, along));
            Vector3 side = Vector3.Cross(along, up) * Flat(MathF.Cos(a * MathF.Tau)), high = up * Flat(MathF.Sin(a * MathF.Tau));
            return hem.Add(edge[i] + side * (wide * .5f) + high * (thick * .5f), Vector3.Normalize(side / wide + high / thick), colour, paint, .95f, line: .7f);
        }, closed: true);

    /// <summary>A cuff around both arms, so thick on top of the sleeves; its end turns inwards.</summary>
    /// <param name="at">Where its middle lies along the arm, in metres.</param>
    public static void Cuffs(this Tailor t, Field[] sleeves, float at, float wide, float thick, Vector3 colour, Paint paint)
    {
        // The way across a cuff: along the arm, and out of the sleeve.
        (float Along, float Out, float Light)[] profile =
            [(.02f, -.0012f, .55f), (0, thick * .6f, .85f), (.05f, thick, 1), (.5f, thick * 1.1f, 1), (.95f, thick, 1), (1, thick * .5f, .9f), (.97f, -.0035f, .5f)];
        var cuffs = t.Draft();
        foreach (var arm in t.Joints.Arms)
        {
            var up = Vector3.Cross(arm.Direction, Vector3.UnitZ);
            var cuff = t.Draft();
            cuff.Grid(cuff.Steps(22, 12), profile.Length - 1, (a, b) =>
            {
                var (along, high, light) = profile[(int)MathF.Round(b * (profile.Length - 1))];
                var outward = Vector3.UnitZ * MathF.Cos(a * MathF.Tau) + up * MathF.Sin(a * MathF.Tau);
                var centre = arm.Shoulder + arm.Direction * (at + (along - .5f) * wide);
                // The whole cuff takes the sleeve's shape in its middle, or it would be crooked.
                var middle = arm.Shoulder + arm.Direction * (at + (along - .5f) * wide * .5f);
                var p = sleeves[arm.Side.Index].Meet(middle + outward * .11f, -outward, .11f);
                return cuff.Add(p + centre - middle + outward * high, outward, colour, paint, light, line: .6f);
            }, closed: true);
            cuffs.Append(cuff.Outward().SmoothNormals());
        }
        t.Trim(Stuff.Cloth, cuffs);
    }

    /// <summary>A standing collar: high behind, its two ends meet in a V below the throat, with a cord on its edge and seam.</summary>
    public static void Collar(this Tailor t, Field cloth, float gap, float deep = NeckLine.StandingDeep, float tone = .95f, Stuff cord = Stuff.Gold)
    {
        Vector3 At(float angle, float v) => t.Mannequin.NeckLine.Collar(cloth, angle, v, NeckLine.StandingHigh, gap, deep);

        var collar = t.Draft();
        collar.Grid(collar.Steps(44, 22), 5, (a, v) => collar.Add(At(a * 360 - 180, v), Vector3.UnitY, new(tone), Paint.Main, Lerp(.80f, 1, v)));
        t.Cloth(collar.SmoothNormals().Away(V(0, t.Measures.Neck, NeckLine.AxisZ)).Bind(t.Hang));

        var edge = t.Draft();
        var colour = cord == Stuff.Gold ? Palette.Gold : new(tone);
        void Line(float v, float radius) => edge.Ring([.. Enumerable.Range(0, 40).Select(i => At(i * 9 - 180, v)).Select(p => v == 0 ? cloth.Above(p, .0006f) : p)], radius, colour, 5, 48, line: .4f);
        Line(1, .0026f);
        Line(0, .0016f);
        if (cord != Stuff.Gold)
            edge.Each((ref v) => v.Paint = Paint.Main);
        t.Trim(cord, edge);
    }
}
