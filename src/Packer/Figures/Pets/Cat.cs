/*
 * Builds the cat as a Creature and moves it. Two fields carry the shape, the head alone and the
 * head melted into the sitting body; skin, markings and drawn features are all laid on their
 * surfaces, each lifted a little so that it shows above what lies below. Make adds the joints
 * first and then hangs drafts on them by number, and Move turns the same joints by the same
 * numbers.
 */
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Pets;

/// <summary>The tortoiseshell cat of the house: black, ginger and white, with a bell.</summary>
public static class Cat
{
    /// <summary>
    /// These are places in the creature's list of joints: its constructor takes 0 to 4, so the
    /// first joint added in Make is 5. The right ear has no name here and is EarLeft + 1. Adding or
    /// moving a joint in Make shifts them.
    /// </summary>
    const int Tail = 5, TailTip = 6, EarLeft = 7;

    static readonly Vector3 ginger = Hex("DE8A3C"), dark = Hex("46343C"), cream = Hex("FFF6E6"), ink = Creature.Ink, low = V(-.13f, -.01f, -.13f), high = V(.13f, .36f, .14f);

    /// <summary>
    /// Pairs of height and half the width of the white on the face. The last width is below zero,
    /// which closes the blaze on the forehead.
    /// </summary>
    static readonly Curve mask = new((.196f, .026f), (.212f, .046f), (.232f, .060f), (.250f, .050f), (.264f, .022f), (.292f, .0035f), (.302f, -.004f));

    /// <summary>
    /// Only the left cheek is described; Mirrored looks up every point at its positive x, so the
    /// right one comes by itself.
    /// </summary>
    static readonly Field skull = Fields.Ellipsoid(V(0, .272f, .008f), V(.076f, .062f, .062f)), cheek = Fields.Ellipsoid(V(.038f, .243f, .020f), V(.045f, .037f, .043f)),
        muzzle = Fields.Ellipsoid(V(0, .2315f, .060f), V(.031f, .021f, .022f)),
        head = Creature.Mirrored(p => SoftMin(SoftMin(skull(p), cheek(p), .03f), muzzle(p), .014f)), all = p => SoftMin(Sitting.Body(p), head(p), .014f);

    public static Creature Make(float coarse)
    {
        // With the neck at .208 the skin passes from body to head between heights .188 and .226.
        var cat = new Creature(coarse, V(0, .215f, .010f), neck: .208f);
        cat.Joint("Tail", V(.060f, .030f, -.050f));
        cat.Joint("TailTip", V(.140f, .060f, -.012f), Tail);
        foreach (float x in Creature.Sides)
            cat.Joint(x > 0 ? "EarLeft" : "EarRight", V(x * .046f, .304f, .010f), Creature.Head);

        var on = all.On();
        Vector3 At(float x, float y) => Creature.Front(all, x, y);
        cat.OnSkin(draft => draft.Append(Creature.Skin(draft.Coarse, all, low, high, p => dark * Lerp(.9f, 1.06f, Smooth(.02f, .3f, p.Y)))));
        // A marking stays where its function is positive: a radius less the distance to a centre
        // gives a ball, so a point .030 from the first centre has .022 left and is kept. The white
        // of the face is lifted .0026 against .0012 for the ginger, so it wins where they overlap.
        cat.OnSkin(draft => draft
            // Patches of ginger, no two alike; the other half of the face stays dark.
            .Append(Creature.Marking(draft.Coarse, all, p => .052f - (p - V(-.066f, .290f, .020f)).Length(), low, high, ginger))
            .Append(Creature.Marking(draft.Coarse, all, p => .046f - (p - V(.080f, .060f, .010f)).Length(), low, high, ginger))
            .Append(Creature.Marking(draft.Coarse, all, p => .050f - (p - V(-.070f, .130f, -.040f)).Length(), low, high, ginger))
            .Append(Creature.Marking(draft.Coarse, all, p => .038f - (p - V(.030f, .325f, -.050f)).Length(), low, high, ginger))
            .Append(Creature.Marking(draft.Coarse, head, p => MathF.Min(p.Z - .022f, mask.At(p.Y) - MathF.Abs(p.X)), low with { Y = .18f }, high, cream, .0026f))
            .Append(Sitting.Bib(draft.Coarse, cream).Each((ref v) => v.Place += v.Normal * .0012f)));
        cat.OnSkin(draft =>
        {
            Sitting.Toes(draft, on, Hex("B99A72"));
            // Both stripes lie on the left of the forehead, the side that stays dark in front, and
            // spread outwards as they come down.
            foreach (float x in (float[])[.018f, .034f])
                draft.Stroke(on, .0075f, ginger * .9f, .35f, .0014f, V(x, .326f, .036f), V(x * 1.05f, .312f, .060f), V(x * 1.1f, .298f, .080f));
        });

        foreach (float x in Creature.Sides)
            cat.On(x > 0 ? EarLeft : EarLeft + 1, draft =>
                Creature.Ear(draft, V(x * .046f, .300f, .012f), V(x * .078f, .392f, .004f), V(x * .25f, 0, 1), .034f, x > 0 ? dark : ginger, Hex("E9A392")));
        // Nose and mouth are lifted .0034 to clear the white below them. Both halves of the mouth
        // start at the same point, so they join.
        cat.On(Creature.Head, Stuff.Drawn, draft =>
        {
            draft.Disc(on, At(0, .2395f), Vector3.UnitZ, .0085f, .0058f, Hex("D9685A"), .0034f);
            foreach (float x in Creature.Sides)
                draft.Stroke(on, .0036f, ink, .3f, .0034f, At(0, .2335f), At(x * .0015f, .2285f), At(x * .009f, .2250f), At(x * .0165f, .2290f));
        });
        cat.Eyes(on, x => At(x * .037f, .266f), .0162f, Hex("B7C24E"), pupil: .72f);
        cat.On(Creature.Head, draft =>
        {
            // The test on y tells the two whiskers of a side apart: the upper one rises to .250 at
            // its end, the lower one sinks to .2285.
            foreach (float x in Creature.Sides)
                foreach (float y in (float[])[.2430f, .2325f])
                    draft.Tube([V(x * .056f, y, .062f), V(x * .080f, y + .002f, .064f), V(x * .108f, y + (y > .24f ? .007f : -.004f), .058f)], t => .0009f * (1 - t * .7f), cream, 4, 5, line: 0);
        });

        cat.On(Creature.Body, draft => Sitting.Collar(draft, Hex("C8371F")));
        // Measured on the body alone, so that the head melted into it can't push the bell forward.
        var bell = Creature.Front(Sitting.Body, 0, .180f) + V(0, -.004f, .010f);
        cat.On(Creature.Body, Stuff.Gold, draft => draft.Bead(bell, new(.0125f), Hex("E9BE6E"), 14));
        // The bell's slit: its middle lies about .0127 from the centre of a bead of radius .0125,
        // so it shows on the front.
        cat.On(Creature.Body, draft => draft.Tube([bell + V(-.006f, -.002f, .0115f), bell + V(0, -.002f, .0125f), bell + V(.006f, -.002f, .0115f)], .0013f, ink, 4, 4));

        Vector3[] way = [V(.045f, .030f, -.055f), V(.092f, .024f, -.046f), V(.135f, .036f, -.020f), V(.158f, .076f, -.006f), V(.148f, .118f, -.004f), V(.134f, .140f, -.002f)];
        // The tail is shared out by height: what lies below .03 follows Tail, what lies above .10
        // follows TailTip, with a soft bend between. Colours go by the way along the tube, with
        // two ginger bands and a cream end from .84 on.
        cat.Bent(Tail, TailTip, p => Smooth(.03f, .10f, p.Y), draft => draft.Tube(way, t => Lerp(.0175f, .0155f, t) * Creature.Tip(t, .88f), dark, 9, 30,
            paint: t => t switch { > .84f => cream, > .66f and < .78f or > .34f and < .50f => ginger, _ => dark }));
        return cat;
    }

    /// <summary>
    /// Turns add up along the joints: the tip rolls on top of the tail's swing, and ears and eyes
    /// go along with the head. Of the ears, only the left one twitches.
    /// </summary>
    public static void Move(Gait gait)
    {
        gait.Turn(Creature.Head, 1.5f * gait.Wave(2), 5 * gait.Wave(1), 4 * gait.Wave(1, .2f));
        gait.Turn(Tail, yaw: 6 * gait.Wave(2));
        gait.Turn(TailTip, roll: 14 * gait.Wave(2, .13f));
        gait.Turn(EarLeft, roll: -14 * gait.Once(.3f, .01f));
    }
}
