using Packer.Figures.Body;
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Clothes;

/// <summary>
/// Sews one garment. It is the body's field made thicker, cut, and hemmed; everything on it is laid on afterwards.
/// </summary>
public sealed class Tailor(Mannequin mannequin, float coarse)
{
    readonly BodyShape shape = mannequin.Shape;
    readonly List<Part> parts = [];

    public Mannequin Mannequin => mannequin;
    public Measures Measures { get; } = mannequin.Measures;
    public Joints Joints => mannequin.Joints;
    public IReadOnlyList<Part> Parts => parts;
    public float Coarse => coarse;

    /// <summary>Which joints move the garment: those of the skin below it, unless it has no sleeves and stays on the trunk.</summary>
    public Func<Vector3, Weights> Hang { get; set; } = mannequin.Weights.At;

    /// <summary>The box that all upper garments lie in, from a height on.</summary>
    public (Vector3 Low, Vector3 High) Above(float y) => (V(-.58f, y, -.26f), V(.58f, Measures.Chin + .02f, .26f));

    // ---- Shapes

    /// <summary>A sleeve is a limb of its own around the arm. How far it hangs behind the arm matters: when the elbow bends, behind becomes below.</summary>
    public Field[] Sleeves(params Station[] stations) =>
        [.. Joints.Arms.Select(arm => Fields.Loft(arm.Shoulder, arm.Wrist, arm.Palm, stations))];

    /// <summary>Round sleeves: shares of the arm and radii.</summary>
    public Field[] RoundSleeves(params (float At, float Radius)[] sizes) =>
        Sleeves([.. sizes.Select(s => new Station(s.At, s.Radius * .96f, s.Radius * 1.04f))]);

    /// <summary>The upper part of a garment; <paramref name="hang"/> is the shape that the cloth keeps where it doesn't touch the body, by height.</summary>
    public Field Upper(float thick, Field[] sleeves, params Station[] hang)
    {
        var drape = hang.Length > 1 ? Fields.Loft(Vector3.Zero, Vector3.UnitY, Vector3.UnitX, hang) : null;
        return p =>
        {
            int s = Side.Of(p).Index;
            float d = shape.Trunk(p);
            if (Measures.Female)
                d = SoftMin(d, SoftMin(shape.Bust[s](p), shape.Bust[1 - s](p), .07f), .06f); // cloth spans the valley
            d = SoftMin(d, shape.Slope[s](p), .04f) - thick;
            if (p.Y < Measures.Hip + .16f)
                d = SoftMin(d, SoftMin(shape.Leg[s](p), shape.Leg[1 - s](p), .05f) - thick, .045f);
            if (drape != null)
                d = SoftMin(d, drape(p), .030f);
            return SoftMin(d, sleeves[s](p), .036f);
        };
    }

    // ---- Cuts; all are smooth functions, or the edge would fray where trunk and arm meet

    /// <summary>Keeps all but the arm beyond a length. It looks at the distance from the arm's axis, too, or it would also cut the flank.</summary>
    public float Sleeve(Vector3 p, float length, float radius = .10f)
    {
        var arm = Joints.Arms[Side.Of(p).Index];
        float along = arm.Along(p);
        return MathF.Max(length - along, (p - arm.Shoulder - arm.Direction * along).Length() - radius);
    }

    /// <summary>A cut that concerns the trunk only: where the arm is nearer than the trunk, the cloth stays.</summary>
    public float Trunk(Vector3 p, float cut)
    {
        int s = Side.Of(p).Index;
        return SoftMax(cut, shape.Trunk(p) - shape.Arm[s](p) - .012f, .012f);
    }

    /// <summary>Keeps the flank, which a short sleeve's cut would reach.</summary>
    public float Flank(Vector3 p) => shape.Arm[Side.Of(p).Index](p) - shape.Trunk(p);

    /// <summary>Keeps the trunk of a sleeveless garment: a steep line over the shoulder that lets the whole flank pass below the armpit.</summary>
    public float Armhole(Vector3 p, float inset = .006f)
    {
        var m = Measures;
        return m.ShoulderX - inset + .036f * Smooth(m.ShoulderY - .045f, m.ShoulderY - .135f, p.Y) - MathF.Abs(p.X);
    }

    // ---- Sewing

    /// <summary>Adds a cloth that hides what lies below it, cut from a field.</summary>
    public Draft Sew(Field field, Field keep, (Vector3 Low, Vector3 High) box, Paint paint = Paint.Main, float cell = .0155f, float shade = .85f) =>
        Cloth(SurfaceNet.Build(coarse, field, box.Low, box.High, cell, keep)
            .Shade(p => MathF.Min(field(p), mannequin.Head.Distance(p)), shade).Each((ref v) => v.Paint = paint).Bind(Hang));

    public Draft Cloth(Draft draft)
    {
        parts.Add(new(Stuff.Cloth, draft, Hides: true));
        return draft;
    }

    /// <summary>Adds something that is worn on top and hides nothing; it hangs on the body unless it is bound already.</summary>
    public void Trim(Stuff stuff, Draft draft, Func<Vector3, Weights>? weights = null) =>
        parts.Add(new(stuff, draft.Bind(weights ?? Hang)));

    public void Trim(Stuff stuff, Draft draft, Joint joint) => parts.Add(new(stuff, draft.Bind(joint.Index)));

    public Draft Draft() => new(coarse);

    public Trimmings On(Field field) => new(this, field.On(), Hang);

    /// <summary>
    /// A band along the open edges that <paramref name="only"/> accepts, asked with the edge's middle.
    /// </summary>
    public void Hem(Draft cloth, Field field, float wide, float thick, Vector3 colour, Paint paint = Paint.None, Stuff stuff = Stuff.Cloth,
        Predicate<Vector3>? only = null)
    {
        var hem = Draft();
        foreach (var loop in cloth.OpenEdges())
        {
            var line = loop.Select(i => cloth.Vertices[i].Place).ToArray();
            if (only != null && !only(line.Aggregate((a, b) => a + b) / line.Length))
                continue;
            HemLoop(hem, EvenEdge(line, field), field, wide, thick, colour, paint);
        }
        Trim(stuff, hem.Outward(normalsToo: false));
    }

    Vector3[] EvenEdge(Vector3[] line, Field field)
    {
        float length = line.Select((p, i) => (line[(i + 1) % line.Length] - p).Length()).Sum();
        int n = Math.Clamp((int)(length / (.015f * coarse)), 12, 90);
        var edge = line.Spread(n);
        for (int pass = 0; pass < 2; pass++)
            edge = [.. edge.Select((p, i) => p * .5f + (edge[(i + 1) % n] + edge[(i + n - 1) % n]) * .25f)];
        // Its points go back onto the field, or the band dips in and out of a coarse garment.
        return [.. edge.Select(p => field.Project(p, 2) is var q && (q - p).Length() < .012f ? q : p)];
    }

    static void HemLoop(Draft hem, Vector3[] edge, Field field, float wide, float thick, Vector3 colour, Paint paint) =>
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

    /// <summary>A flat band around both arms, on top of the sleeves.</summary>
    public void ArmBands(Field[] sleeves, float at, float wide, float thick, Vector3 colour, Paint paint)
    {
        var bands = Draft();
        foreach (var arm in Joints.Arms)
        {
            var up = Vector3.Cross(arm.Direction, Vector3.UnitZ);
            bands.Append(Draft().With(band => band.Grid(band.Steps(20, 12), 3, (a, b) =>
            {
                var centre = arm.Shoulder + arm.Direction * (at + (b - .5f) * wide);
                var outward = Vector3.UnitZ * MathF.Cos(a * MathF.Tau) + up * MathF.Sin(a * MathF.Tau);
                var p = sleeves[arm.Side.Index].Meet(centre + outward * .11f, -outward, .11f);
                return band.Add(p + outward * (b is 0 or 1 ? 0 : thick), outward, colour, paint, line: .6f);
            }, closed: true)).Outward(normalsToo: false));
        }
        Trim(Stuff.Cloth, bands);
    }

    /// <summary>A standing collar: high behind, its two ends meet in a V below the throat, with a cord on its edge and seam.</summary>
    public void Collar(Field cloth, float high, float gap, float deep = .010f, float tone = .95f, Stuff cord = Stuff.Gold, bool seam = true)
    {
        Vector3 At(float angle, float v) => mannequin.NeckLine.Collar(cloth, angle, v, high, gap, deep);

        var collar = Draft();
        collar.Grid(collar.Steps(44, 22), 5, (a, v) => collar.Add(At(a * 360 - 180, v), Vector3.UnitY, new(tone), Paint.Main, Lerp(.80f, 1, v)));
        Cloth(collar.SmoothNormals().Away(V(0, Measures.Neck, -.02f)).Bind(Hang));

        var edge = Draft();
        var colour = cord == Stuff.Gold ? Palette.Gold : new(tone);
        void Line(float v, float radius) => edge.Ring([.. Enumerable.Range(0, 40).Select(i => At(i * 9 - 180, v))], radius, colour, 5, 48, line: .4f);
        Line(1, .0026f);
        if (seam)
            Line(0, .0016f);
        if (cord != Stuff.Gold)
            edge.Each((ref v) => v.Paint = Paint.Main);
        Trim(cord, edge);
    }
}
