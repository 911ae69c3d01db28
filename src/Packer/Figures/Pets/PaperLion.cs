/*
 * Builds a lion of paper shapes and gives it its idle movement. Make creates the Creature, adds
 * the joints, then hangs drawing functions on them: Drum on the body, Leg on the root and the
 * paws, Head on the skull, Mouth on the jaw. The head's skin, trimmings and eyes are all placed on
 * the one field skull, so a change to its shape carries them along. Move poses a Gait and reaches
 * the lion's own joints through the number constants, which have to agree with the order in which
 * Make adds them.
 */
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Pets;

/// <summary>The lion of the New Year's dance, folded from what paper was left: a drum in scallops, a fleecy head, four fringed legs.</summary>
public static class PaperLion
{
    /// <summary>
    /// Joints are numbered in the order of the Joint calls in Make, and the first of those calls
    /// gets 5. A joint put in between shifts all later numbers, and left before right requires
    /// Creature.Sides to give its positive side first.
    /// </summary>
    const int Jaw = 5, Tail = 6, EarLeft = 7, EarRight = 8, PawLeft = 9, PawRight = 10;

    static readonly Vector3 red = Hex("D2452C"), darkRed = Hex("8E2418"), cream = Hex("FBF2DE"), gold = Hex("E8B24A"), jade = Hex("3F9A84"), plum = Hex("4A2430");

    /// <summary>
    /// The second, lower ellipsoid forms the muzzle: it reaches z = .112 + .038 = .150, while the
    /// upper one ends at .140.
    /// </summary>
    static readonly Field skull = Fields.Melt(.022f, Fields.Ellipsoid(V(0, .222f, .086f), V(.066f, .060f, .054f)), Fields.Ellipsoid(V(0, .196f, .112f), V(.050f, .024f, .038f)));

    public static Creature Make(float coarse)
    {
        var lion = new Creature(coarse, V(0, .175f, .075f), neck: 1);
        lion.Joint("Jaw", V(0, .165f, .085f), Creature.Head);
        lion.Joint("Tail", V(0, .195f, -.125f));
        foreach (float x in Creature.Sides)
            lion.Joint(x > 0 ? "EarLeft" : "EarRight", V(x * .050f, .262f, .070f), Creature.Head);
        foreach (float x in Creature.Sides)
            lion.Joint(x > 0 ? "PawLeft" : "PawRight", V(x * .044f, .100f, .050f));

        lion.On(Creature.Body, Drum);
        foreach (float x in Creature.Sides)
        {
            // Front legs hang on the paw joints, so that Move can lift one of them; the hind legs
            // belong to Root and follow no paw.
            lion.On(x > 0 ? PawLeft : PawRight, draft => Leg(draft, x * .044f, .046f));
            lion.On(Creature.Root, draft => Leg(draft, x * .044f, -.090f));
        }
        Head(lion);
        lion.On(Jaw, Mouth);
        lion.On(Tail, draft =>
        {
            draft.Tube([V(0, .185f, -.110f), V(0, .205f, -.150f), V(0, .250f, -.165f), V(0, .275f, -.158f)], .0085f, red, 8, 10);
            // Five leaves fan out in steps of 34 degrees, from -68 to 68; the middle one, i = 2,
            // points straight up to y = .272 + .064 = .336.
            for (int i = 0; i < 5; i++)
            {
                var (outside, inside) = i switch { 1 => (red, cream), 3 => (gold, cream), _ => (cream, gold) };
                Creature.Ear(draft, V(0, .270f, -.158f), V(MathF.Sin(Rad((i - 2) * 34)) * .050f, .272f + MathF.Cos(Rad((i - 2) * 34)) * .064f, -.166f), V(0, .1f, 1), .0125f,
                    outside, inside, .1f);
            }
        });
        return lion;
    }

    /// <summary>A point of the drum, which lies along z: an angle of 0 is its back, 90 its side.</summary>
    static Vector3 OnDrum(float z, float angle, float lift)
    {
        // t runs from 0 to 1 over z = -.125 to .060. With no lift the radius is .080 in the middle
        // and about .054 at both ends. The floor of .05 is not reached within that range; it keeps
        // the square root real for a z further out.
        float t = (z + .125f) / .185f, r = .070f * MathF.Sqrt(MathF.Max(.05f, 1 - Sq((t - .5f) * 1.55f))) + .010f + lift, a = Rad(angle);
        return V(MathF.Sin(a) * r, .150f + MathF.Cos(a) * r * 1.04f, z);
    }

    /// <summary>Bands of paper, each a little over the next, cut in scallops, the last two in fringes.</summary>
    static void Drum(Draft draft)
    {
        // The dark lining lies .003 below the drum's surface, so it shows through wherever the
        // paper bands leave a gap, as along the belly.
        var drum = draft.Fresh();
        drum.Grid(16, 24, (u, v) => drum.Add(OnDrum(Lerp(-.125f, .060f, u), v * 360 - 180, -.003f), Vector3.UnitY, darkRed));
        // The flattened bead closes the open rear end: at z = -.125 it is still about .058 wide,
        // against the lining's .051.
        draft.Append(drum.SmoothNormals().Away(V(0, .15f, 0))).Bead(V(0, .150f, -.118f), V(.060f, .062f, .026f), darkRed, 18);

        Vector3[] colours = [gold, cream, jade, gold, cream, red, gold, cream];
        // Angles down from the back where the bands begin. Band k needs edges[k] and edges[k + 1],
        // so this list must be one longer than colours.
        float[] edges = [0, 24, 46, 66, 85, 103, 118, 134, 152];
        for (int k = colours.Length - 1; k >= 0; k--)
        {
            bool isFringe = k >= 6;
            foreach (float side in Creature.Sides)
            {
                var band = draft.Fresh();
                band.Grid(isFringe ? 54 : 56, 3, (u, v) =>
                {
                    // Degrees taken off the band's lower edge. Scallops lose 0 to 6, with eight
                    // arcs along the drum; fringes lose 0 to 11, with thirteen notches.
                    float cut = isFringe ? Zigzag(u, 13) * 11 : 6 * (1 - MathF.Abs(MathF.Sin(u * MathF.PI * 8)));
                    // The 8 added degrees make the bands overlap: band 0 ends between 26 and 32
                    // while band 1 begins at 24. A fringe notch can fall 3 short of the next edge.
                    // Lift grows towards the lower edge and is larger for smaller k, so band 0
                    // ends at .0113, above the .0057 where band 1 starts.
                    return band.Add(OnDrum(Lerp(-.122f, .058f, u), side * Lerp(edges[k], edges[k + 1] + 8 - cut, v), .0015f + .0050f * v + (colours.Length - k) * .0006f),
                        Vector3.UnitY, colours[k] * Lerp(.86f, 1.04f, v), line: .35f);
                });
                draft.Append(band.SmoothNormals().Away(V(0, .15f, -.03f)));
            }
        }
    }

    /// <summary>
    /// Gives 1 where u * points is whole and 0 halfway between, in straight lines. With a whole
    /// number of points, u = 0 and u = 1 agree, which the closed ring in Leg needs to join up.
    /// </summary>
    static float Zigzag(float u, int points) => MathF.Abs(u * points - MathF.Floor(u * points) - .5f) * 2;

    /// <summary>
    /// Draws one leg standing at x and z: a dark tube, two fringed cuffs around it, and a paw with
    /// two claws.
    /// </summary>
    static void Leg(Draft draft, float x, float z)
    {
        draft.Tube([V(x * .9f, .110f, z), V(x, .060f, z), V(x, .022f, z + .002f)], t => Lerp(.0290f, .0225f, t), darkRed, 10, 6);
        for (int row = 0; row < 2; row++)
        {
            draft.Grid(40, 2, (u, v) =>
            {
                var outward = Direction(u * 360);
                // The cream cuff, row 0, starts at .074 and ends between .040 and .052, reaching
                // over the top of the gold one at .050. It is also .002 wider, so the two don't
                // cut into each other there.
                float y = .074f - row * .024f - v * (.034f - .012f * Zigzag(u, 10)), r = .0270f + .0055f * v + .002f * (1 - row);
                return draft.Add(V(x, y, z) + outward * r, Vector3.Normalize(outward + V(0, .2f, 0)), (row == 0 ? cream : gold) * Lerp(.88f, 1.03f, v), line: .35f);
            }, closed: true, flip: true);
        }
        var paw = V(x, .0150f, z + .010f);
        draft.Bead(paw, V(.0270f, .0165f, .0330f), plum, 14);
        // The claws are drawn on an ellipsoid with the same centre and radii as the paw bead;
        // change both together, or the claws leave the paw.
        foreach (float claw in (float[])[-.009f, .009f])
            draft.Stroke(Fields.Ellipsoid(paw, V(.0270f, .0165f, .0330f)).On(), .0030f, gold, V(x + claw, .024f, z + .036f), V(x + claw, .014f, z + .044f), V(x + claw, .008f, z + .043f));
    }

    static void Head(Creature lion)
    {
        var on = skull.On();
        // Finds the point on the front of the skull for a given x and y, so trimmings need no
        // depth of their own.
        Vector3 At(float x, float y) => Creature.Front(skull, x, y);
        lion.On(Creature.Head, draft =>
        {
            // The box has to enclose the whole skull, which spans .162 to .282 in y and .032 to
            // .150 in z.
            draft.Append(Creature.Skin(draft.Coarse, skull, V(-.09f, .13f, 0), V(.09f, .30f, .18f), p => red * Lerp(.86f, 1.06f, Smooth(.17f, .27f, p.Y))));
            for (int i = 0; i < 19; i++)
            {
                // Nineteen steps of about 14 degrees from -128 to 128 leave the ring of fleece
                // open at the bottom, where the jaw hangs. Each second bead is turned by .1 radian
                // and set further back, which fills the gaps between the first ones.
                float a = Rad(-128 + i * 256f / 18);
                draft.Bead(V(MathF.Sin(a) * .075f, .212f + MathF.Cos(a) * .072f, .062f), new(.0185f), cream, 9)
                    .Bead(V(MathF.Sin(a + .1f) * .070f, .210f + MathF.Cos(a + .1f) * .066f, .042f), new(.0190f), cream * .93f, 8);
            }

            foreach (float x in Creature.Sides)
            {
                for (int i = 0; i < 6; i++)
                    draft.Bead(At(x * (.030f + MathF.Sin(Rad(-80 + i * 32)) * .0235f), .234f + MathF.Cos(Rad(-80 + i * 32)) * .0215f), new(.0068f), cream, 8);
                // This gold disc lies behind the eye, so its point must stay the same as the one
                // handed to Eyes below. Adding to z turns the disc more to the front than the
                // skull's own curve would.
                draft.Disc(on, At(x * .030f, .233f), Vector3.Normalize(on.NormalAt(At(x * .030f, .233f)) + V(0, 0, .8f)), .0205f, .0200f, gold, .0014f);
                draft.Bead(V(x * .034f, .306f, .090f), new(.0105f), red, 10).Tube([V(x * .026f, .270f, .096f), V(x * .031f, .286f, .094f), V(x * .034f, .300f, .090f)], .0018f, gold, 4, 5);
            }

            var nose = At(0, .2060f);
            draft.Bead(nose + V(0, 0, .004f), V(.0250f, .0130f, .0125f), gold, 14);
            foreach (float x in Creature.Sides)
                draft.Bead(nose + V(x * .0088f, .001f, .0158f), new(.0026f), darkRed, 8);

            var plate = At(0, .266f);
            var up = on.NormalAt(plate);
            draft.Disc(on, plate, up, .0290f, .0150f, gold, .0026f).Disc(on, plate, up, .0092f, .0092f, Hex("DDEFF0"), .0050f);
            // The horn is jade with two gold rings, at t from .16 to .28 and from .42 to .54.
            draft.Tube([V(0, .276f, .076f), V(0, .300f, .072f), V(0, .328f, .064f)], t => Lerp(.0135f, .0012f, t), jade, 9, 8, paint: t => MathF.Abs(t - .22f) < .06f || MathF.Abs(t - .48f) < .06f ? gold : jade);
            for (int i = 0; i < 11; i++)
                draft.Bead(V(MathF.Sin(Rad(-88 + i * 17.6f)) * .050f, .1850f, .106f + MathF.Cos(Rad(-88 + i * 17.6f)) * .044f), V(.0080f, .0062f, .0080f), cream, 8);
        });

        foreach (float x in Creature.Sides)
            lion.On(x > 0 ? EarLeft : EarRight, draft => Creature.Ear(draft, V(x * .046f, .262f, .066f), V(x * .112f, .300f, .050f), V(x * .1f, 0, 1), .0260f, cream, red, .3f));
        lion.Eyes(on, x => At(x * .030f, .233f), .0120f, white: Creature.White, lid: cream);
    }

    /// <summary>The lower jaw hangs open: dark inside, a tongue, a fleecy lip and a beard of paper.</summary>
    static void Mouth(Draft draft)
    {
        // Both the dark mouth and the tongue belong to the jaw joint, so they open with it while
        // the skull stays.
        draft.Append(Creature.Skin(draft.Coarse, Fields.Ellipsoid(V(0, .170f, .100f), V(.047f, .024f, .042f)), V(-.07f, .13f, .04f), V(.07f, .21f, .16f), _ => Hex("6E1812")))
            .Bead(V(0, .1660f, .1300f), V(.0230f, .0078f, .0175f), Hex("EE8A7E"), 12);
        for (int i = 0; i < 13; i++)
            draft.Bead(V(MathF.Sin(Rad(-96 + i * 16)) * .049f, .1540f, .098f + MathF.Cos(Rad(-96 + i * 16)) * .042f), V(.0098f, .0085f, .0098f), cream, 8);
        var beard = draft.Fresh();
        beard.Grid(44, 2, (u, v) =>
        {
            float a = Rad(-92 + u * 184);
            // The beard is longest in the middle: .052 at a point and .032 at a notch. Towards the
            // sides the cosine shrinks it to about .6 of that.
            return beard.Add(V(MathF.Sin(a) * (.046f - .012f * v), .1500f - v * (.052f - .020f * Zigzag(u, 9)) * (.55f + .45f * MathF.Cos(a * .9f)), .094f + MathF.Cos(a) * (.040f - .006f * v)),
                V(MathF.Sin(a), .1f, MathF.Cos(a)), cream * Lerp(.90f, 1.02f, v), line: .4f);
        });
        draft.Append(beard.SmoothNormals().Away(V(0, .14f, .05f)));
    }

    public static void Move(Gait gait)
    {
        gait.Turn(Creature.Head, 5 * gait.Wave(3), 9 * gait.Wave(1), 7 * gait.Wave(2));
        // The constant 5 shifts the swing, so the jaw spends most of its time on the open side.
        gait.Turn(Jaw, 5 + 7 * gait.Wave(6));
        gait.Turn(Tail, roll: 12 * gait.Wave(4));
        gait.Turn(EarLeft, roll: 8 * gait.Wave(3));
        // The opposite sign to the left ear makes the two ears mirror each other.
        gait.Turn(EarRight, roll: -8 * gait.Wave(3));
        // Max cuts off the negative half of the wave, so the paw lifts, comes back and rests
        // before it lifts again.
        gait.Turn(PawRight, -28 * MathF.Max(0, gait.Wave(2)));
    }
}
