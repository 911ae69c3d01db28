/*
 * Builds a squirrel that holds a nut, and gives it its idle movement. Trunk, legs and head are
 * melted into the single field all, from which the skin is made, while body and head also serve
 * alone to bound the coloured markings. Make adds the joints and hangs the drawings on them; Move
 * then poses them by number.
 */
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Pets;

/// <summary>Holds a ginkgo nut in both hands and has forgotten where the others are.</summary>
public static class Squirrel
{
    /// <summary>
    /// These follow the order of the Joint calls in Make, which start at 5. Tail is also passed as
    /// the parent of TailTip, so it must be added first.
    /// </summary>
    const int Tail = 5, TailTip = 6, Hands = 7;

    /// <summary>
    /// low and high are the corners of the box in which skin and markings are built; it has to hold
    /// the whole animal except the tail, arms and ears.
    /// </summary>
    static readonly Vector3 fur = Hex("94714E"), belly = Hex("D27A48"), pale = Hex("F3E0C0"), low = V(-.12f, -.01f, -.13f), high = V(.12f, .33f, .14f);

    static readonly Field thigh = Fields.Ellipsoid(V(.050f, .045f, .004f), V(.026f, .042f, .048f)), foot = Fields.Ellipsoid(V(.046f, .011f, .050f), V(.016f, .012f, .034f)),
        trunk = Fields.Loft(Vector3.Zero, Vector3.UnitY, Vector3.UnitX,
            new(.010f, .052f, .060f, -.010f), new(.055f, .064f, .066f, -.010f), new(.115f, .052f, .054f, 0), new(.165f, .038f, .040f, .006f)),
        legs = Creature.Mirrored(p => SoftMin(thigh(p), foot(p), .010f)), skull = Fields.Ellipsoid(V(0, .222f, .012f), V(.057f, .050f, .052f)),
        cheek = Fields.Ellipsoid(V(.026f, .200f, .030f), V(.030f, .025f, .032f)), snout = Fields.Ellipsoid(V(0, .200f, .060f), V(.019f, .016f, .020f)),
        head = Creature.Mirrored(p => SoftMin(SoftMin(skull(p), cheek(p), .022f), snout(p), .014f)),
        body = p => MathF.Max(SoftMin(trunk(p), legs(p), .014f), -p.Y), all = p => SoftMin(body(p), head(p), .014f);

    public static Creature Make(float coarse)
    {
        var squirrel = new Creature(coarse, V(0, .170f, .008f), neck: .170f);
        squirrel.Joint("Tail", V(0, .040f, -.060f));
        squirrel.Joint("TailTip", V(0, .230f, -.110f), Tail);
        squirrel.Joint("Hands", V(0, .135f, .030f));

        var on = all.On();
        Vector3 At(float x, float y) => Creature.Front(all, x, y);
        // The skin covers body and head in one piece, so it runs on across the neck. Each marking
        // is bounded by the smallest of several distances, positive inside. The belly patch is
        // .030 to each side, but narrows below y = .03: at y = .01 only .010 is left.
        squirrel.OnSkin(draft => draft.Append(Creature.Skin(draft.Coarse, all, low, high, p => fur * Lerp(.84f, 1.05f, Smooth(.02f, .26f, p.Y)), .0095f))
            .Append(Creature.Marking(draft.Coarse, body, p => MathF.Min(MathF.Min(p.Z - .02f, .155f - p.Y), .030f - MathF.Abs(p.X) + MathF.Min(0, p.Y - .03f)), low, high, belly))
            .Append(Creature.Marking(draft.Coarse, head, p => MathF.Min(p.Z - .035f, .205f - p.Y - MathF.Abs(p.X) * .2f), low with { Y = .15f }, high, pale)));

        foreach (float x in Creature.Sides)
        {
            squirrel.On(Creature.Head, draft => Creature.Ear(draft, V(x * .032f, .256f, .010f), V(x * .044f, .312f, .002f), V(x * .2f, 0, 1), .018f, fur, Hex("E9A88C")));
            // The arms end at z = .080, inside the nut's edge, and share the Hands joint with it,
            // so nut and arms move together.
            squirrel.On(Hands, draft => draft.Tube([V(x * .044f, .130f, .020f), V(x * .050f, .100f, .050f), V(x * .020f, .104f, .080f)], t => Lerp(.0155f, .0105f, t) * Creature.Tip(t) * Creature.Tip(1 - t), fur * .92f, 8, 16));
        }
        squirrel.On(Hands, draft => draft.Bead(V(0, .106f, .088f), V(.0215f, .0250f, .0215f), Hex("F0D8A0"), 16));
        squirrel.On(Creature.Head, draft => draft.Bead(At(0, .207f), V(.0068f, .0050f, .0050f), Creature.Ink, 10).Bead(At(0, .1905f) + V(0, -.002f, 0), V(.0052f, .0062f, .0030f), Creature.White, 8));
        squirrel.Smile(on, At(0, .196f), .0095f, Creature.Ink, cheeks: .034f);
        squirrel.Eyes(on, x => At(x * .031f, .226f), .0135f);

        // The function shares the tail between its two joints by height: up to y = .16 it follows
        // Tail, from .26 on TailTip, and at .21 both equally. The curled end stays above .26 and
        // so moves with the tip.
        squirrel.Bent(Tail, TailTip, p => Smooth(.16f, .26f, p.Y), draft => draft.Tube([V(0, .020f, -.050f), V(0, .030f, -.105f), V(0, .110f, -.135f), V(0, .200f, -.115f), V(0, .268f, -.120f), V(0, .290f, -.165f), V(0, .262f, -.190f)],
            t => Lerp(.016f, .044f, Smooth(0, .55f, t)) * Creature.Tip(t, .72f), fur, 18, 44, .8f, t => Vector3.Lerp(fur * .86f, Hex("CDB08A"), Smooth(.45f, .9f, t))));
        return squirrel;
    }

    public static void Move(Gait gait)
    {
        gait.Turn(Creature.Head, 3 * gait.Wave(3), 9 * gait.Wave(1), 4 * gait.Wave(2));
        // The quick wave is multiplied by Once, which limits the nibbling to one part of the clip.
        gait.Turn(Hands, pitch: 5 * gait.Wave(8) * gait.Once(.4f, .12f));
        gait.Turn(Tail, 3 * gait.Wave(2));
        // The tip hangs on Tail and adds its own swing to it; the phase of .15 keeps the two out
        // of step.
        gait.Turn(TailTip, 10 * gait.Wave(2, .15f));
    }
}
