/*
 * Builds a teapot with a face and gives it its idle movement. The pot itself hangs on the Head
 * joint, placed low at y = .045, so that turning the head tilts the whole pot while its four feet
 * stay on Root. Lid and Steam are children of Head: they tilt along, and Move adds their own
 * motion.
 */
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Pets;

/// <summary>An old pot, mended with gold, in which a gentleman lives.</summary>
public static class Teapot
{
    /// <summary>
    /// Numbers follow the two Joint calls in Make, the first of which gets 5.
    /// </summary>
    const int Lid = 5, Steam = 6;

    static readonly Vector3 clay = Hex("B5643F"), dark = Hex("8E4527"), gold = Hex("F2C65E");

    /// <summary>
    /// Face, seams and leaf are placed on this whole ellipsoid, though the skin made from it is cut
    /// off at the top.
    /// </summary>
    static readonly Field belly = Fields.Ellipsoid(V(0, .130f, 0), V(.096f, .088f, .092f));

    public static Creature Make(float coarse)
    {
        var pot = new Creature(coarse, V(0, .045f, 0), neck: .02f);
        pot.Joint("Lid", V(0, .205f, 0), Creature.Head);
        pot.Joint("Steam", V(-.150f, .230f, 0), Creature.Head);
        var on = belly.On();
        Vector3 At(float x, float y) => Creature.Front(belly, x, y);

        pot.On(Creature.Head, draft =>
        {
            // Max cuts the pot flat at y = .207, where the ellipsoid would go on to .218. The lid
            // begins at .203 with a radius of .066, wider than the pot there, and so covers the
            // cut.
            draft.Append(Creature.Skin(draft.Coarse, p => MathF.Max(belly(p), p.Y - .207f), V(-.12f, .03f, -.12f), V(.12f, .22f, .12f), p => clay * Lerp(.82f, 1.10f, Smooth(.06f, .20f, p.Y)), .0115f));
            draft.Tube([V(-.075f, .105f, 0), V(-.118f, .130f, 0), V(-.134f, .180f, 0), V(-.160f, .215f, 0)], t => Lerp(.032f, .0145f, Smooth(0, .8f, t)), clay, 11, 18);
            draft.Tube([V(-.158f, .212f, 0), V(-.160f, .2155f, 0), V(-.162f, .219f, 0)], .0165f, dark, 11, 4);
            draft.Tube([V(.080f, .178f, 0), V(.128f, .194f, 0), V(.156f, .150f, 0), V(.132f, .100f, 0), V(.082f, .090f, 0)], .0125f, dark, 9, 30);
            // Where it once broke, the seam is gold.
            draft.Stroke(on, .0042f, gold, .15f, .0018f, At(.052f, .196f), At(.062f, .176f), At(.050f, .160f));
            // Starts from the middle point of the first seam, so the crack forks there; move both
            // points together.
            draft.Stroke(on, .0042f, gold, .15f, .0018f, At(.062f, .176f), At(.078f, .168f), At(.082f, .148f));
            draft.Leaf(on, At(0, .066f), .030f, 0, Hex("D99A70"));
        });
        // The feet are .034 high in radius and centred at y = .034, so they just touch the ground.
        foreach (float x in Creature.Sides)
            foreach (float z in Creature.Sides)
                pot.On(Creature.Root, draft => draft.Bead(V(x * .046f, .034f, z * .042f), V(.028f, .034f, .028f), dark, 14));

        pot.Eyes(on, x => At(x * .034f, .142f), .0145f);
        pot.Smile(on, At(0, .112f), .0125f, Creature.Ink, cheeks: .052f);
        pot.On(Creature.Head, Stuff.Drawn, draft =>
        {
            foreach (float x in Creature.Sides)
                draft.Stroke(on, .0050f, Hex("F3E0CC"), .35f, .0020f, At(x * .020f, .166f), At(x * .034f, .173f), At(x * .050f, .167f));
        });

        pot.On(Lid, draft =>
        {
            // Each pair is a radius and a height, from the rim up to almost the axis.
            draft.Lathe([[.066f, .203f], [.066f, .211f], [.052f, .221f], [.026f, .230f], [.010f, .233f], [.001f, .234f]], 28, t => clay * Lerp(.92f, 1.08f, t), 12)
                .Ring([.. Enumerable.Range(0, 16).Select(i => Direction(i * 22.5f) * .0665f + V(0, .206f, 0))], .0040f, dark, 6, 34)
                .Bead(V(0, .240f, 0), new(.0125f), dark, 12);
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(.030f, .284f), (-.026f, .276f), (.004f, .300f)])
                Creature.Ear(draft, V(0, .252f, 0), V(x, y, .004f), Vector3.UnitZ, .0105f, Hex("5FA35E"), Hex("9BD08A"), .1f);
        });

        pot.On(Steam, Stuff.Sheer, draft =>
        {
            // Higher puffs are larger and fainter: alpha falls from .26 to .125. Odd ones shift by
            // .014, which makes the steam waver. Each puff gets a fresh draft, so that Each sets
            // the alpha of that puff alone.
            for (int i = 0; i < 4; i++)
                draft.Append(draft.Fresh().Bead(V(-.166f - i * .006f + i % 2 * .014f, .238f + i * .022f, 0), new(.010f + i * .0045f), Creature.White, 16, line: 0).Each((ref v) => v.Alpha = .26f - i * .045f));
        });
        return pot;
    }

    public static void Move(Gait gait)
    {
        gait.Turn(Creature.Head, 2 * gait.Wave(2), 5 * gait.Wave(1), 4 * gait.Wave(2, .25f));
        float clatter = gait.Once(.62f, .05f);
        // Abs keeps the lid from sinking into the pot: it hops between 0 and .012 above its rest,
        // and only while clatter is not zero.
        gait.Shift(Lid, V(0, .012f * clatter * MathF.Abs(gait.Wave(16)), 0));
        gait.Turn(Lid, roll: 7 * clatter * gait.Wave(24));
        gait.Shift(Steam, V(0, .008f * gait.Wave(2), 0));
        gait.Scale(Steam, new(1 + .10f * gait.Wave(2, .2f)));
    }
}
