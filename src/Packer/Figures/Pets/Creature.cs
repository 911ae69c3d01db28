using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Pets;

/// <summary>A pet in the making. Like its owner it is melted from a few fields; what is drawn on it is a thin shell; a few joints move it.</summary>
/// <remarks>Everything is some 35 cm high, stands at 0 and looks along +z. "side" is 1 for its left and -1 for its right.</remarks>
public sealed class Creature
{
    public const int Root = 0, Body = 1, Head = 2;

    public static readonly Vector3 Ink = Hex("241620"), White = Hex("FFFDF2");
    public static readonly float[] Sides = [1, -1];

    readonly Dictionary<Stuff, Draft> drafts = [];
    readonly float coarse;

    /// <param name="coarse">See <see cref="Draft"/>.</param>
    /// <param name="head">Where the head turns.</param>
    /// <param name="neck">The height at which the body's skin becomes the head's.</param>
    public Creature(float coarse, Vector3 head, float neck)
    {
        this.coarse = coarse;
        Joint("Root", Vector3.Zero, -1);
        Joint("Body", V(0, .02f, 0), Root);
        Joint("Head", head, Body);
        Awake = Joint("Awake", head, Head);
        Smiling = Joint("Smiling", head, Head);
        Neck = neck;
    }

    public float Neck { get; }

    /// <summary>The joints on which open and smiling eyes hang.</summary>
    public int Awake { get; }
    public int Smiling { get; }

    /// <summary>Each with its place at rest and the number of its parent.</summary>
    public List<(string Name, Vector3 Place, int Parent)> Joints { get; } = [];

    public IEnumerable<Part> Parts => drafts.Select(draft => new Part(draft.Key, draft.Value));

    public int Joint(string name, Vector3 place, int parent = Body)
    {
        Joints.Add((name, place, parent));
        return Joints.Count - 1;
    }

    /// <summary>The skin between body and head is soft.</summary>
    public Weights Soft(Vector3 p)
    {
        float head = Smooth(Neck - .020f, Neck + .018f, p.Y);
        var weights = new Weights();
        weights.Add(Body, 1 - head);
        weights.Add(Head, head);
        return weights;
    }

    /// <summary>Adds what hangs on one joint.</summary>
    public void On(int joint, Stuff stuff, Action<Draft> make)
    {
        var draft = new Draft(coarse);
        make(draft);
        DraftOf(stuff).Append(draft.Bind(joint));
    }

    public void On(int joint, Action<Draft> make) => On(joint, Stuff.Cloth, make);

    /// <summary>Adds what bends with body and head.</summary>
    public void OnSkin(Action<Draft> make) => Bent(Soft, make);

    /// <summary>Adds what bends between two joints: the share of the second one may be 0 to 1.</summary>
    public void Bent(int first, int second, Func<Vector3, float> share, Action<Draft> make) => Bent(p =>
    {
        var weights = new Weights();
        weights.Add(first, 1 - share(p));
        weights.Add(second, share(p));
        return weights;
    }, make);

    void Bent(Func<Vector3, Weights> weights, Action<Draft> make)
    {
        var draft = new Draft(coarse);
        make(draft);
        DraftOf(Stuff.Cloth).Append(draft.Bind(weights));
    }

    Draft DraftOf(Stuff stuff) => drafts.TryGetValue(stuff, out var draft) ? draft : drafts[stuff] = new(coarse);

    /// <summary>A field turned into skin, with contact shadows.</summary>
    public static Draft Skin(float coarse, Field field, Vector3 low, Vector3 high, Func<Vector3, Vector3> colour, float cell = .0105f) =>
        SurfaceNet.Build(coarse, field, low, high, cell).Shade(field, .8f, .010f).Each((ref v) => v.Colour = colour(v.Place));

    /// <summary>A marking with a crisp edge: the same surface again, a little higher, cut out where <paramref name="keep"/> is positive.</summary>
    public static Draft Marking(float coarse, Field field, Field keep, Vector3 low, Vector3 high, Vector3 colour, float lift = .0012f) =>
        SurfaceNet.Build(coarse, p => field(p) - lift, low, high, .0080f, keep).Each((ref v) => (v.Colour, v.Line) = (colour, 0));

    /// <summary>Draws a pair of round eyes, and the smiling arcs that take their place for a blink or a greeting.</summary>
    /// <param name="place">The middle of one eye on a surface.</param>
    public void Eyes(Surface on, Func<float, Vector3> place, float size, Vector3? iris = null, float pupil = .62f, Vector3? white = null, Vector3? lid = null)
    {
        On(Awake, Stuff.Drawn, draft =>
        {
            foreach (float x in Sides)
            {
                var c = on(place(x), out var n);
                n = Vector3.Normalize(n + V(0, 0, .6f));
                float lift = .0018f;
                void Disc(Vector3 at, float r, Vector3 colour, Vector3? edge = null) => draft.Disc(on, at, n, r, r * 1.06f, colour, lift += .0009f, edge);
                if (white is { } around)
                    Disc(c, size * 1.22f, around);
                Disc(c, size, Ink);
                if (iris is { } colour)
                {
                    Disc(c, size * .88f, colour, colour * .78f);
                    Disc(c, size * pupil * .86f, Ink);
                }
                Disc(c + V(-.26f, .32f, 0) * size, size * .28f, White);
                Disc(c + V(.26f, -.30f, 0) * size, size * .13f, White * .85f);
            }
        });

        On(Smiling, Stuff.Drawn, draft =>
        {
            foreach (float x in Sides)
            {
                var c = on(place(x), out var n);
                if (white is { } around)
                    draft.Disc(on, c, n, size * 1.22f, size * 1.29f, lid ?? around, .0026f);
                draft.Stroke(on, size * .38f, Ink, .25f, .0040f, c + V(-.95f, -.35f, 0) * size, c + V(-.5f, .30f, 0) * size, c + V(0, .50f, 0) * size,
                    c + V(.5f, .30f, 0) * size, c + V(.95f, -.35f, 0) * size);
            }
        });
    }

    /// <summary>A smiling line, and warm cheeks beside it.</summary>
    public void Smile(Surface on, Vector3 middle, float width, Vector3 colour, float cheeks = 0)
    {
        On(Head, Stuff.Drawn, draft =>
        {
            draft.Stroke(on, .0034f, colour, .3f, .0022f, middle + V(-width, width * .45f, 0), middle + V(-width * .5f, 0, 0), middle + V(width * .5f, 0, 0), middle + V(width, width * .45f, 0));
            foreach (float x in Sides)
            {
                if (cheeks > 0)
                    draft.Append(draft.Fresh().Disc(on, middle + V(x * cheeks, width * .7f, 0), Vector3.UnitZ, .0115f, .0085f, Hex("F0806A"), .0020f).Each((ref v) => v.Alpha = .45f));
            }
        });
    }

    /// <summary>A pointed ear, feather or leaf: a bent sheet with another colour inside.</summary>
    public static void Ear(Draft draft, Vector3 foot, Vector3 tip, Vector3 outward, float half, Vector3 outside, Vector3 inside, float bend = .25f)
    {
        var up = tip - foot;
        float height = up.Length();
        up /= height;
        outward = Vector3.Normalize(outward - up * Vector3.Dot(outward, up));
        var across = Vector3.Cross(up, outward);
        Vector3 At(float u, float v, float lift)
        {
            float wide = half * MathF.Pow(MathF.Max(0, 1 - MathF.Pow(v, 1.35f)), .85f) + .0008f;
            // It gets thinner towards its tip, or it would look sawn off from the side.
            return foot + up * height * v + across * (u * wide) + outward * (lift * MathF.Sqrt(1 - v) - half * bend * (1 - u * u) * (1 - v));
        }

        var sheet = draft.Fresh();
        sheet.Grid(8, 8, (a, b) => sheet.Add(At(a * 2 - 1, b, .0045f * (1 - Sq(a * 2 - 1))), outward, outside));
        sheet.Grid(8, 8, (a, b) => sheet.Add(At(a * 2 - 1, b, -.0045f * (1 - Sq(a * 2 - 1))), -outward, outside * .92f), flip: true);
        draft.Append(sheet.SmoothNormals());
        var inner = draft.Fresh();
        inner.Grid(6, 6, (a, b) => inner.Add(At((a * 2 - 1) * .62f, .06f + b * .74f, .0062f), outward, inside, line: 0));
        draft.Append(inner.SmoothNormals());
    }

    /// <summary>Lets a tube end round: a factor for its radius.</summary>
    public static float Tip(float t, float from = .86f) => MathF.Sqrt(MathF.Max(.002f, 1 - Sq(Clamp01((t - from) / (1 - from)))));

    /// <summary>The point of a field that is seen from the front at (x, y).</summary>
    public static Vector3 Front(Field field, float x, float y) => field.Meet(V(x, y, .30f), -Vector3.UnitZ);

    /// <summary>The same field on both sides.</summary>
    public static Field Mirrored(Field field) => p => field(p with { X = MathF.Abs(p.X) });
}
