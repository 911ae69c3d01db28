/*
 * Shapes an owl on a stump and turns its head from side to side. Trunk and skull blend into one
 * field for the skin, which also carries the feather marks and the face. Wings have their own
 * fields and joints; toes and stump belong to Root and stay put. Heights are counted from the top
 * of the stump, so owl and wood keep together when it changes.
 */
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Pets;

/// <summary>The owl on its stump. Its head turns far, and its eyes are the largest of all.</summary>
public static class Owl
{
    const float Stump = .052f;
    const int WingLeft = 5, WingRight = 6;

    static readonly Vector3 brown = Hex("9A7350"), dark = Hex("6E4A30"), cream = Hex("F6E7C8"), gold = Hex("E8B23E"), low = V(-.12f, Stump - .01f, -.1f), high = V(.12f, Stump + .27f, .11f);

    /// <summary>
    /// The axis is one unit long, so the first number of each station reads directly as a height
    /// above the stump.
    /// </summary>
    static readonly Field trunk = Fields.Loft(V(0, Stump, 0), V(0, Stump + 1, 0), Vector3.UnitX,
            new(.010f, .050f, .046f), new(.035f, .074f, .066f), new(.080f, .083f, .071f), new(.130f, .076f, .065f), new(.165f, .066f, .056f)),
        skull = Fields.Ellipsoid(V(0, Stump + .190f, .006f), V(.086f, .061f, .064f)), all = p => SoftMin(trunk(p), skull(p), .018f);

    /// <summary>
    /// Half the width of the pale breast by height above the stump; at .080 it is .049, so a point
    /// at x .04 lies inside by .009.
    /// </summary>
    static readonly Curve breast = new((.008f, .020f), (.030f, .042f), (.080f, .049f), (.150f, .050f));

    public static Creature Make(float coarse)
    {
        var owl = new Creature(coarse, V(0, Stump + .150f, 0), neck: Stump + .150f);
        foreach (float x in Creature.Sides)
            owl.Joint(x > 0 ? "WingLeft" : "WingRight", V(x * .060f, Stump + .135f, 0));

        var on = all.On();
        Vector3 At(float x, float y) => Creature.Front(all, x, Stump + y);
        owl.OnSkin(draft => draft.Append(Creature.Skin(draft.Coarse, all, low, high, p => brown * Lerp(.86f, 1.06f, Smooth(Stump, Stump + .24f, p.Y)))));
        owl.On(Creature.Body, draft =>
        {
            draft.Append(Creature.Marking(draft.Coarse, trunk, p => MathF.Min(MathF.Min(p.Z - .01f, Stump + .150f - p.Y), breast.At(p.Y - Stump) - MathF.Abs(p.X)), low, high, cream));
            for (int row = 0; row < 5; row++)
                for (int i = -2; i <= 2; i++)
                {
                    // Odd rows shift by half a step. The limit then drops their last mark, at
                    // .0375, leaving four from -.0225 to .0225, while even rows keep five up to
                    // .030.
                    float x = (i + (row % 2 == 0 ? 0 : .5f)) * .0150f, y = .128f - row * .021f;
                    if (MathF.Abs(x) < .036f)
                        draft.Stroke(on, .0042f, Hex("A98A62"), .4f, .0026f, At(x - .0052f, y + .0022f), At(x, y - .0024f), At(x + .0052f, y + .0022f));
                }
        });

        foreach (float x in Creature.Sides)
        {
            Wing(owl, x);
            owl.On(Creature.Head, draft => Creature.Ear(draft, V(x * .050f, Stump + .226f, .010f), V(x * .082f, Stump + .278f, .004f), V(x * .3f, 0, 1), .027f, brown, cream * .88f));
            // The toes' centres lie as high above the stump as they are thick, so they rest on it.
            for (int i = -1; i <= 1; i++)
                owl.On(Creature.Root, draft => draft.Bead(V(x * .026f + i * .0095f, Stump + .006f, .052f - MathF.Abs(i) * .004f), V(.0055f, .0060f, .0120f), gold));
        }

        owl.On(Creature.Head, draft =>
        {
            foreach (float x in Creature.Sides)
            {
                var c = At(x * .0370f, .194f);
                // Adding .6 to the normal's z turns the disc more to the front than the skull
                // itself faces.
                draft.Disc(on, c, Vector3.Normalize(skull.Normal(c) + V(0, 0, .6f)), .0410f, .0420f, cream, .0022f, cream * .95f);
                for (int i = 0; i < 12; i++)
                {
                    var d = V(MathF.Cos(i * MathF.Tau / 12 + .2f), MathF.Sin(i * MathF.Tau / 12 + .2f), 0);
                    draft.Stroke(on, .0022f, Hex("C3A27A"), .4f, .0034f, c + d * .0290f, c + d * .0320f, c + d * .0355f);
                }
            }
            foreach (float x in (float[])[-.020f, -.010f, 0, .010f, .020f])
                draft.Stroke(on, .0045f, dark, .4f, .0014f, At(x * 1.5f, .236f), At(x * 1.1f, .228f), At(x * .7f, .219f));
            draft.Tube([V(0, Stump + .190f, .064f), V(0, Stump + .180f, .078f), V(0, Stump + .166f, .077f)], t => Lerp(.0085f, .0012f, t), gold, 7, 6);
        });
        // Growing the field by .002 brings the eyes forward, over the face discs.
        owl.Eyes(((Field)(p => all(p) - .002f)).On(), x => At(x * .0370f, .194f), .0245f, Hex("EE9A2E"), lid: cream);
        owl.On(Creature.Root, Wood);
        return owl;
    }

    static void Wing(Creature owl, float x)
    {
        var wing = Fields.Ellipsoid(V(x * .078f, Stump + .084f, -.004f), V(.0185f, .066f, .050f), Euler(8, 0, x * 7));
        owl.On(x > 0 ? WingLeft : WingRight, draft =>
        {
            draft.Append(Creature.Skin(draft.Coarse, wing, V(x * .078f - .04f, Stump, -.08f), V(x * .078f + .04f, Stump + .17f, .07f), _ => dark));
            for (int i = 0; i < 4; i++)
            {
                float y = Stump + .122f - i * .023f;
                draft.Stroke(wing.On(), .0036f, Hex("C9A67C"), .4f, .0012f, V(x * .10f, y + .003f, .034f), V(x * .10f, y - .006f, .012f), V(x * .10f, y - .001f, -.014f));
            }
        });
    }

    static void Wood(Draft draft)
    {
        // Pairs are radius and height. The second lathe closes the top with a lighter face, darker
        // in its outer tenth.
        draft.Lathe([[.090f, 0], [.084f, .012f], [.077f, Stump * .6f], [.076f, Stump - .003f], [.073f, Stump]], 26, t => Hex("7A4A30") * Lerp(.8f, 1.08f, t), 8)
            .Lathe([[.074f, Stump - .0005f], [.050f, Stump + .0012f], [0, Stump + .0012f]], 26, t => Hex("D9B084") * (t < .1f ? .8f : 1));
        // Only the direction and height of p count: the radius narrows from .0895 at the ground to
        // .0775 at the top. A point on the axis has no direction and would give NaN.
        Surface bark = (Vector3 p, out Vector3 n) =>
        {
            n = Vector3.Normalize(V(p.X, 0, p.Z));
            return n * Lerp(.0895f, .0775f, Clamp01(p.Y / Stump)) + V(0, p.Y, 0);
        };
        for (int i = 0; i < 9; i++)
            draft.Stroke(bark, .0036f, Hex("4E2A1A"), Direction(i * 40) + V(0, .008f, 0), Direction(i * 40) + V(0, .024f, 0), Direction(i * 40) + V(0, Stump - .008f, 0));
        draft.Leaf(bark, V(.62f, Stump * .72f, .8f), .030f, -70, Hex("F2C868"));
    }

    public static void Move(Gait gait)
    {
        float look = gait.Wave(1);
        // The head rests facing forward while look is within .2 of zero, and follows it fully
        // beyond .7. At .45 the yaw is 24 * .45 * .5 = 5.4 degrees.
        gait.Turn(Creature.Head, 2 * gait.Wave(2), 24 * look * Smooth(.2f, .7f, MathF.Abs(look)), 11 * gait.Wave(1, .3f));
        gait.Turn(WingLeft, roll: 16 * gait.Once(.5f));
        // The opposite roll makes both wings lift together, briefly, at the middle of the loop.
        gait.Turn(WingRight, roll: -16 * gait.Once(.5f));
    }
}
