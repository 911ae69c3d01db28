/*
 * Makes a koi that swims inside a standing bowl. Fish and tail are one field and one skin, bent
 * between Body and Tail, with fins, eyes and mouth added. Pebbles, weeds, water and glass belong
 * to Root, so Move can turn and shift the fish without stirring the bowl. Glass derives wall,
 * water surface, rim and reflections from one radius function, which keeps them fitted to each
 * other.
 */
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Pets;

/// <summary>Lives in a bowl of glass and swims on the spot.</summary>
public static class Koi
{
    const int Tail = 5;
    /// <summary>
    /// The height of the fish's axis. The box from low to high is written in absolute numbers, .060
    /// to either side of it, and must move along with it.
    /// </summary>
    const float Middle = .150f;

    static readonly Vector3 white = Hex("FFF1E2"), red = Hex("E2502F"), water = Hex("5FB8AE"), low = V(-.05f, .09f, -.10f), high = V(.05f, .21f, .10f);

    static readonly Field all = Fields.Melt(.02f, Fields.Ellipsoid(V(0, Middle, .018f), V(.034f, .036f, .058f)), Fields.Ellipsoid(V(0, Middle + .004f, -.040f), V(.017f, .022f, .046f)));

    public static Creature Make(float coarse)
    {
        var koi = new Creature(coarse, V(0, Middle, .030f), neck: 1);
        koi.Joint("Tail", V(0, Middle, -.045f));
        var on = all.On();
        // The weight passes from Body to Tail between z -.02 and -.07, and is one half at -.045,
        // exactly where the joint sits.
        koi.Bent(Creature.Body, Tail, p => Smooth(-.02f, -.07f, p.Z), draft =>
        {
            draft.Append(Creature.Skin(draft.Coarse, all, low, high, p => white * Lerp(.9f, 1, Smooth(.12f, .16f, p.Y)), .0070f))
                .Append(Creature.Marking(draft.Coarse, all, p => .024f - (p - V(0, Middle + .036f, .040f)).Length(), low, high, red))
                .Append(Creature.Marking(draft.Coarse, all, p => .030f - (p - V(.012f, Middle + .034f, -.014f)).Length(), low, high, red));
            // The middle point of each stroke lies .006 further back than its ends, which curves
            // it like a scale. The points start outside the flank and are laid on the skin.
            for (int row = 0; row < 4; row++)
                foreach (float x in Creature.Sides)
                    draft.Stroke(on, .0022f, Hex("E3B9A0"), .4f, .0016f, V(x * .05f, Middle + .012f, .014f - row * .016f), V(x * .05f, Middle, .008f - row * .016f), V(x * .05f, Middle - .012f, .014f - row * .016f));
        });

        koi.On(Creature.Body, draft =>
        {
            Creature.Ear(draft, V(0, Middle + .028f, .010f), V(0, Middle + .070f, -.040f), Vector3.UnitX, .026f, red, red * 1.1f, 0);
            foreach (float x in Creature.Sides)
                Creature.Ear(draft, V(x * .026f, Middle - .016f, .030f), V(x * .060f, Middle - .046f, .006f), V(0, 1, .2f), .014f, white, white * .94f, 0);
        });
        koi.On(Tail, draft =>
        {
            // The sides serve as up and down here, giving the upper and lower lobe. Both begin
            // inside the tail's end, where the skin follows Tail fully.
            foreach (float y in Creature.Sides)
                Creature.Ear(draft, V(0, Middle + .004f, -.076f), V(0, Middle + .006f + y * .040f, -.132f), Vector3.UnitX, .020f, red, Hex("F2806A"), 0);
        });

        koi.Eyes(on, x => V(x * .030f, Middle + .010f, .052f), .0068f, white: white);
        koi.Smile(on, V(0, Middle - .010f, .075f), .0060f, Hex("B4442E"));

        koi.On(Creature.Root, Pebbles);
        koi.On(Creature.Root, Stuff.Sheer, Glass);
        return koi;
    }

    static void Pebbles(Draft draft)
    {
        string[] tones = ["F3E9D2", "DCCBA6", "B9A27C", "E9DFC8"];
        // Turning by 137.5 degrees and growing with the square root of i scatters the pebbles
        // evenly, without visible spokes.
        for (int i = 0; i < 22; i++)
            draft.Bead(Direction(i * 137.5f) * (.011f + .0155f * MathF.Sqrt(i)) + V(0, .016f + i % 3 * .003f, 0), V(.0165f, .0095f, .0140f), Hex(tones[i % 4]), 9);
        for (int i = 0; i < 3; i++)
            draft.Tube([V(.070f - i * .010f, .02f, -.040f), V(.078f - i * .016f, .08f, -.050f), V(.066f - i * .012f, .135f - i * .02f, -.042f)], t => Lerp(.0050f, .0015f, t), Hex("3F8A5A"), 5, 10);
    }

    /// <summary>Water and glass only tint what lies behind them; rim, surface and two reflections make the bowl.</summary>
    static void Glass(Draft draft)
    {
        // An ellipse round y .118: the radius is .118 there, about .042 at the foot and .070 at
        // the rim. The lower bound keeps the root real for heights beyond the ellipse.
        static float Radius(float y) => .118f * MathF.Sqrt(MathF.Max(.02f, 1 - Sq((y - .118f) / .122f)));
        var bowl = draft.Fresh();
        bowl.Grid(32, 18, (a, t) =>
        {
            float y = Lerp(.004f, .216f, t);
            // The water ends at .178; the surface drawn below uses the same height, so a new level
            // must be set in both.
            return bowl.Add(Direction(a * 360) * Radius(y) + V(0, y, 0), Direction(a * 360), y < .178f ? water : Hex("DDF4EE"), alpha: y < .178f ? .20f : .07f, line: 0);
        }, closed: true);
        draft.Append(bowl.Outward());
        draft.Grid(32, 1, (a, r) => draft.Add(Direction(a * 360) * (Radius(.178f) * r) + V(0, .178f, 0), Vector3.UnitY, Hex("A9E6DC"), alpha: .30f, line: 0), closed: true);
        draft.Ring([.. Enumerable.Range(0, 20).Select(i => Direction(i * 18) * (Radius(.216f) + .002f) + V(0, .216f, 0))], .0034f, Hex("E9FBF6"), 6, 40, line: 0);
        foreach (var (from, to, wide) in (ReadOnlySpan<(float, float, float)>)[(-46, -34, .060f), (-28, -24, .045f)])
        {
            draft.Grid(3, 8, (u, t) =>
            {
                float y = Lerp(.110f - wide, .110f + wide, t);
                var d = Direction(Lerp(from, to, u));
                // Lying .001 outside the glass keeps the reflection from coinciding with it. Alpha
                // is .55 at mid-height and 0 at both ends; Max guards the root against rounding.
                return draft.Add(d * (Radius(y) + .001f) + V(0, y, 0), d, Creature.White, alpha: .55f * MathF.Sqrt(MathF.Max(0, 1 - Sq(2 * t - 1))), line: 0);
            });
        }
    }

    public static void Move(Gait gait)
    {
        // The yaw swings between 36 and 68 degrees, so the fish keeps showing its flank.
        gait.Turn(Creature.Body, 3 * gait.Wave(1), 52 + 16 * gait.Wave(1, .25f), 3 * gait.Wave(2));
        gait.Shift(Creature.Body, V(.006f * gait.Wave(1), .006f * gait.Wave(2), 0));
        gait.Turn(Tail, yaw: 22 * gait.Wave(6));
    }
}
