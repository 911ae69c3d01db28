/*
 * Lays scarf, bow, watch and necklace over whatever else is worn. Nothing here is sewn: each
 * method takes a field only as a surface to find points on, builds a draft around those points and
 * hands it to Trim, which hides nothing below. Scarf, bow and necklace share the field from Chest,
 * while the watch uses the one from Coats.OverAll. Angles around the neck are in degrees, with 0
 * at the throat and positive ones on the side of positive x.
 */
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Clothes;

/// <summary>What is worn around the neck and on the chest. It has to lie on any garment, so it keeps a finger's width off the body.</summary>
static class SmallThings
{
    /// <summary>
    /// A thickness without a hang shape, so it follows the body at .024 and takes no account of the
    /// garment really worn.
    /// </summary>
    static Field Chest(Tailor t) => t.Sleeveless(.024f);

    /// <summary>Laid once around the neck, its ends hang down in front.</summary>
    public static void Scarf(Tailor t)
    {
        var m = t.Measures;
        var field = Chest(t);
        var neck = t.Mannequin.NeckLine;
        Vector3[] around = [.. Enumerable.Range(0, 24).Select(i =>
        {
            // The angles run from -180 to 165. front is 1 at the throat and fades to 0 at 80
            // degrees to either side, so only the front of the ring sinks and comes forward.
            float angle = i * 15 - 180, front = MathF.Max(0, 1 - MathF.Abs(angle) / 80);
            return neck.Collar(field, angle, .45f, .030f, .020f, 0) + V(0, -.012f * front, .010f * front);
        })];
        // Wool has no corners where the neck goes over into the shoulders.
        for (int pass = 0; pass < 3; pass++)
            around = [.. around.Select((p, i) => p * .5f + (around[(i + 1) % around.Length] + around[(i + around.Length - 1) % around.Length]) * .25f)];
        // The second ring lies .016 higher, thinner and a little darker, which reads as another
        // turn of the wool.
        var scarf = t.Draft().Ring(around, .0210f, Vector3.One, 9, 44).Ring([.. around.Select(p => p + V(0, .016f, 0))], .0165f, new(.94f), 8, 40);
        // Index 12 of 24 is angle 0, the throat, so both ends start at the height that the
        // smoothed ring has there.
        float top = around[around.Length / 2].Y;
        foreach (var (x, length, turn) in (ReadOnlySpan<(float, float, float)>)[(.030f, .270f, .010f), (-.004f, .200f, -.012f)])
        {
            // The end drifts sideways by turn over its whole length: the first goes from x = .030
            // to .040.
            Vector3 At(float down) => field.Front(x + turn * down / length, top - down) + V(0, 0, .008f);
            // The last 2 % shrink to .8 of the radius to round the end off. Beyond .88 stripes of
            // 1/60 alternate as a fringe: s = .91 gives 54 and is dark, s = .93 gives 55 and is
            // light.
            scarf.Tube([At(0), At(length * .33f), At(length * .66f), At(length)], s => .0235f * (s > .98f ? .8f : 1), Vector3.One, 9, 12, .32f,
                s => s > .88f && (int)(s * 60) % 2 == 0 ? new(.82f) : Vector3.One);
        }
        t.Trim(Stuff.Cloth, scarf.Each((ref v) => v.Paint = Paint.Main));
    }

    public static void Bow(Tailor t)
    {
        var m = t.Measures;
        var at = Chest(t).Front(0, m.Neck - .010f) + V(0, 0, .006f);
        var bow = t.Draft();
        foreach (float x in (float[])[1, -1])
            bow.Tube([at, at + V(x * .014f, .002f, .003f), at + V(x * .032f, .002f, -.002f)],
                s => Lerp(.004f, .0135f, Smooth(0, .8f, s)) * (s > .98f ? .8f : 1), Vector3.One, 8, 6, .8f);
        // The bead covers the spot where both loops start. Bound to the chest joint alone, the bow
        // moves as one stiff piece and doesn't bend with the skin.
        t.Trim(Stuff.Cloth, bow.Bead(at + V(0, 0, .002f), V(.006f, .0080f, .006f), new(.9f), 8).Each((ref v) => v.Paint = Paint.Main), t.Joints.Chest);
    }

    /// <summary>A round watch on a chain that hangs in an arc over the chest.</summary>
    public static void Watch(Tailor t)
    {
        var m = t.Measures;
        var field = Coats.OverAll(t);
        var on = t.On(field);
        Vector3 a = field.Front(.012f, m.Chest + .030f), b = field.Front(.040f, m.Chest - .010f), c = field.Front(.074f, m.Chest + .012f);
        on.Cord(.0014f, a, b, c);
        var n = field.Normal(c);
        t.Trim(Stuff.Gold, t.Draft().Disc(on.Surface, c - V(0, .014f, 0), n, .0150f, .0150f, Palette.Gold, .0040f).Bead(c, new(.0042f), Palette.Gold, 8));
        // A part has one stuff, so the face is a trim of its own. Its radius of .0115 within .0150
        // leaves a gold rim of .0035.
        t.Trim(Stuff.Cloth, t.Draft().Disc(on.Surface, c - V(0, .014f, 0), n, .0115f, .0115f, Palette.Linen, .0052f));
    }

    /// <summary>Beads that follow the neck behind and hang down in front.</summary>
    public static void Necklace(Tailor t)
    {
        var field = Chest(t);
        var neck = t.Mannequin.NeckLine;
        float y = t.Measures.Neck;
        // Angles from 84 to 276 lead over the back to the side of negative x, where the front
        // points begin. This order matters: turn one half around and the string crosses itself.
        var behind = Enumerable.Range(0, 5).Select(i => neck.Collar(field, 84 + i * 48, .78f, .030f, .0150f, 0));
        (float X, float Down)[] inFront = [(-.060f, .016f), (-.049f, .046f), (-.025f, .070f), (0, .077f), (.025f, .070f), (.049f, .046f), (.060f, .016f)];
        Vector3[] way = [.. behind, .. inFront.Select(p => field.Front(p.X, y - p.Down))];
        var beads = t.Draft();
        // The way is sampled densely as a closed curve first, then spread to 34 even places; its
        // own points are spaced unevenly and would bunch the beads.
        foreach (var p in Enumerable.Range(0, 120).Select(i => way.Around(i / 120f)).ToArray().Spread(34))
            beads.Bead(field.Above(p, .0015f), new(.0062f + .0024f * Smooth(y - .02f, y - .07f, p.Y)), Vector3.One, 8);
        t.Trim(Stuff.Cloth, beads.Each((ref v) => v.Paint = Paint.Main));
    }
}
