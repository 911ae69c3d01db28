using Packer.Figures.Body;
using Packer.Figures.Clothes;
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Head;

/// <summary>Puts one hairdo together: its masses, the strands drawn on them, knots and plaits, and the shadow on the forehead.</summary>
public sealed class HairDresser(HeadShape head, BodyShape body, float coarse)
{
    readonly Draft mass = new(coarse), lines = new(coarse), shadow = new(coarse), gold = new(coarse), jade = new(coarse);

    public HeadShape Head => head;
    public bool IsFemale => body.Measures.Female;

    /// <summary>Whether the hair falls over the ears, so that none of them may come through.</summary>
    public bool CoversEars { get; set; }

    public IEnumerable<Part> Finish()
    {
        var joints = body.Joints;
        Weights Hang(Vector3 p)
        {
            // What reaches the shoulders lies on them and turns less than the head.
            float low = Smooth(-2, -22, head.InUnits(p).Y) * .75f;
            var weights = Weights.Of(joints.Head.Index);
            weights.Add(joints.Chest.Index, low / (1 - low));
            return weights;
        }

        yield return new(Stuff.Hair, mass.Append(lines).Bind(Hang), Hides: CoversEars);
        yield return new(Stuff.Gold, gold);
        yield return new(Stuff.Cloth, jade);
        yield return new(Stuff.Drawn, shadow.Bind(joints.Head.Index));
    }

    /// <summary>A point of the painted hairline: x, y on the face in head units.</summary>
    public HairEdge OnFace(float x, float y, float volume)
    {
        var d = Vector3.Normalize(head.Face(x, y) - head.Centre);
        return new(Deg(MathF.Atan2(d.X, d.Z)), Deg(MathF.Asin(d.Y)), 0, volume);
    }

    /// <summary>Hair that ends at the nape and leaves the ears free, from the back's middle to the front of the ear.</summary>
    public static HairEdge[] Nape(Side side, float low = -52, float volume = 1.6f) =>
    [
        new(side.Sign * 180, low, 0, volume), new(side.Sign * 146, low + 2, 0, volume), new(side.Sign * 120, -30, 0, volume),
        new(side.Sign * 103, -6, 0, volume * .95f), new(side.Sign * 90, 3, 0, volume * .9f), new(side.Sign * 79, -9, 0, .9f),
    ];

    /// <summary>An edge from behind the right ear over the forehead to behind the left one.</summary>
    public HairMass Mass(float rootAzimuth, float rootElevation, float crown, Func<Side, HairEdge[]> sides, HairEdge[] front,
        float full = .9f, float round = 2.2f, float curl = 1.2f, Func<float, float, float>? wave = null) =>
        new(head, Direction(rootAzimuth, rootElevation), [.. sides(Side.Right), .. front, .. sides(Side.Left).Reverse()])
        {
            Crown = crown, Full = full, Round = round, Curl = curl, Wave = wave, Settle = LayOnBody,
        };

    public void Add(HairMass hair, int columnsPerPoint, int rows) => mass.Append(hair.Build(coarse, columnsPerPoint, rows));

    public void Add(Draft shape) => mass.Append(shape.Each((ref v) => (v.Colour, v.Paint, v.Gloss) = (Vector3.One, Paint.Main, .8f)));

    /// <summary>A mass that is a field of its own, cut along its edge.</summary>
    public void AddNet(Field hair, Field keep)
    {
        var net = SurfaceNet.Build(coarse, hair, head.Centre - V(.17f, .14f, .18f), head.Centre + V(.17f, .18f, .17f), .0080f, keep);
        mass.Append(net.Shade(hair, 1.3f, .0045f).Each((ref v) => (v.Paint, v.Gloss) = (Paint.Main, .27f)));
    }

    public void Stroke(HairMass on, float width, params Vector2[] way) => on.Stroke(lines, width, way);

    public void Stroke(Surface on, float width, params Vector3[] way)
    {
        int first = lines.Vertices.Count;
        lines.Stroke(on, width * head.Unit, Vector3.One, way);
        foreach (ref var v in lines.Span[first..])
            v.Paint = Paint.Bright;
    }

    /// <summary>Long hair lies on what the body would be with a jacket on.</summary>
    Vector3 LayOnBody(Vector3 p)
    {
        for (int i = 0; i < 4; i++)
        {
            float d = body.Whole(p) - .022f;
            if (d >= 0)
                break;
            p -= body.Whole.Normal(p) * d;
        }
        return p;
    }

    /// <summary>The edge writes its own shadow on the forehead. It darkens what lies below it, whatever the skin.</summary>
    public void Shadow(HairMass hair, float from, float to, float wide = 1.5f) => shadow.Grid(shadow.Steps(30), 2, (a, b) =>
    {
        var q = head.InUnits(hair.At(Lerp(from, to, a), 1));
        float fade = MathF.Min(1, MathF.Min(a, 1 - a) * 6);
        return shadow.Add(head.Face(q.X, q.Y - b * wide + .35f, .05f), Vector3.UnitZ, V(.50f, .15f, .04f), alpha: .34f * (1 - b) * fade, line: 0);
    });

    /// <summary>A drop of jade on a golden bead at each ear.</summary>
    public void Earrings()
    {
        foreach (var side in body.Joints.Sides)
        {
            var lobe = head.At(side.Side.Sign * 10.6f, 7.7f, -.4f);
            gold.Append(new Draft(coarse).Bead(lobe, new(.0046f), Palette.Gold).Bind(side.Ear.Index));
            jade.Append(new Draft(coarse).Bead(lobe - V(0, .0155f, 0), V(.0054f, .0115f, .0054f), Palette.Jade).Bind(side.Ear.Index));
        }
    }

    /// <summary>A clip of jade that holds the hair above the left temple, at some height over the skull.</summary>
    public void Clip(float height)
    {
        Vector3 a = head.Skull(52, 34, height), b = head.Skull(62, 17, height - .3f);
        jade.Append(new Draft(coarse).Tube([a, Vector3.Lerp(a, b, .5f) + Direction(57, 26) * .0025f, b],
            t => .0050f * MathF.Sqrt(MathF.Max(.05f, 1 - Sq(2 * t - 1))), Palette.Jade, 8, 8).Bind(body.Joints.Head.Index));
        gold.Append(new Draft(coarse).Bead(a + Direction(52, 34) * .002f, new(.0042f), Palette.Gold).Bind(body.Joints.Head.Index));
    }

    /// <summary>A wound knot of hair, with a spiral drawn on the side that is seen.</summary>
    public void Coil(Vector3 centre, Vector3 radius, Vector3 outward, float turns = 1.6f)
    {
        radius *= head.Unit;
        Add(new Draft(coarse).Bead(centre, radius, Vector3.One, 20, line: 1));
        outward = Vector3.Normalize(outward);
        var x = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, outward));
        var y = Vector3.Cross(outward, x);
        for (int arm = 0; arm < 2; arm++)
        {
            Vector3 At(float t)
            {
                float r = .16f + .66f * t, a = t * turns * MathF.Tau + arm * MathF.PI + .6f;
                return Vector3.Normalize(outward * MathF.Sqrt(1 - r * r) + (x * MathF.Cos(a) + y * MathF.Sin(a)) * r);
            }

            lines.Grid(lines.Steps(34, 14), 1, (s, b) =>
            {
                float t = .08f + s * .9f;
                var d = At(t);
                var side = Vector3.Cross(Vector3.Normalize(At(t + .02f) - d), d);
                float w = .55f * head.Unit * MathF.Sqrt(MathF.Max(0, 1 - Sq(2 * s - 1)));
                return lines.Add(centre + d * radius * 1.012f + side * ((b - .5f) * w), d, Vector3.One, Paint.Bright, line: 0);
            }, flip: true);
        }
    }

    /// <summary>A hanging plait, thinner towards its end, along a way that settles on the body.</summary>
    public void Plait(Vector3[] way, float thick, int lobes)
    {
        var shape = new Draft(coarse);
        for (int i = 0; i < lobes; i++)
        {
            float t = (i + .5f) / lobes;
            AddLobe(shape, LayOnBody(way.Along(t)), way.Heading(t), Vector3.UnitZ, thick * Lerp(1, .62f, t * t), i % 2 == 0 ? 1 : -1);
        }
        Add(shape);
    }

    /// <summary>A plait laid in a ring around the head.</summary>
    public void Wreath(Vector3[] ring, float thick)
    {
        var shape = new Draft(coarse);
        for (int i = 0; i < ring.Length; i++)
        {
            var outward = Vector3.Normalize(ring[i] - head.Centre);
            AddLobe(shape, ring[i], Vector3.Normalize(ring[(i + 1) % ring.Length] - ring[i]), outward, thick, i % 2 == 0 ? 1 : -1);
        }
        Add(shape);
    }

    /// <summary>One of the overlapping lobes of a plait; they lie left and right in turn.</summary>
    void AddLobe(Draft shape, Vector3 centre, Vector3 ahead, Vector3 outward, float thick, float side)
    {
        float r = thick * head.Unit;
        var across = Vector3.Normalize(Vector3.Cross(ahead, outward));
        var turn = Frame(Vector3.UnitY, Vector3.UnitZ, -ahead + across * (side * .55f), outward);
        shape.Append(new Draft(coarse).Bead(Vector3.Zero, V(.86f, 1.28f, .78f) * r, Vector3.One, 11, line: 1)
            .Move(Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(centre + across * (side * .42f * r))));
    }
}
