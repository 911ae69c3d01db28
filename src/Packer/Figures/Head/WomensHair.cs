/*
 * Shapes women's hair on a HairDresser that the caller hands in. Wave, Bob and HalfUp build their
 * own mass; Bun and Plait start from SwiftFringe, Knot, Crown and Twin from CombedBack, and Long
 * from Curtain. Coils, plaits, a wreath or loose locks are then laid on top, placed in head units
 * with positive x on the figure's left. Long and HalfUp share ToTheWaist and LocksBehind, which
 * must agree on the number of edges. HeadSkin drops the skin of crown and back, so the hair has to
 * cover both.
 */
using Packer.Figures.Body;
using static Packer.Figures.Geometry.Numbers;
using static Packer.Figures.Head.HairStrokes;

namespace Packer.Figures.Head;

/// <summary>The hairdos of women.</summary>
static class WomensHair
{
    public static void Bun(HairDresser d)
    {
        SwiftFringe(d, 4.0f);
        d.Coil(d.Head.At(9.4f, 3.2f, -9.6f), V(5.0f, 5.2f, 4.6f), V(.75f, .05f, .45f));
    }

    public static void Knot(HairDresser d)
    {
        CombedBack(d);
        // The place comes from HighKnot, 4 units above the skull's top of 28.4, so the knot cannot
        // drift from what else is placed by that point.
        d.Coil(HighKnot(d.Head), V(4.9f, 4.3f, 4.6f), V(.1f, .25f, 1));
    }

    /// <summary>Where the high knot sits: a little to the left, as on the portraits. Pins go through it.</summary>
    public static Vector3 HighKnot(HeadShape head) => head.At(4.4f, 32.4f, -4.5f);

    public static void Wave(HairDresser d)
    {
        d.CoversEars = true;
        HairEdge[] Side(Side s) =>
        [
            new(s.Sign * 180, -8, 12.5f, 3.0f), new(s.Sign * 140, -8, 12.5f, 3.2f), new(s.Sign * 108, -6, 12.0f, 3.6f),
            new(s.Sign * 84, -4, 11.2f, 3.7f), new(s.Sign * 70, -2, 9.4f, 3.4f), new(s.Sign * 62, 4, 5.0f, 2.8f),
        ];
        // Six edges a side and eight points make columns 0 to 19, so u - 9.5 counts from the
        // middle and both halves wave alike; with another number of points 9.5 must change too.
        // The wave is nil up to t = .40 and has its full .70 from .75 on, which keeps the crown
        // smooth.
        var m = d.Mass(150, 80, 4.0f, Side,
        [
            d.OnFace(-9.0f, 14.0f, 2.2f), d.OnFace(-7.6f, 17.4f, 2.8f), d.OnFace(-4.2f, 19.2f, 3.0f), d.OnFace(0, 20.6f, 3.0f),
            d.OnFace(3.6f, 22.0f, 2.6f), d.OnFace(6.4f, 20.4f, 2.4f), d.OnFace(8.6f, 17, 2.4f), d.OnFace(9.4f, 13.0f, 2.2f),
        ], curl: 2.6f, wave: (u, t) => .70f * MathF.Sin(t * 17 + MathF.Abs(u - 9.5f) * .25f) * Smooth(.40f, .75f, t), round: 1.6f);
        d.Add(m, 6, 24);
        d.Shadow(m, 6.2f, 13.2f);
        // One deep wave over the brow, as from the hairdresser's iron.
        d.Lock(6.0f, .9f, 1.6f, m.At(9.9f, .52f), m.At(9.2f, .84f) + Lift(d, 9, .3f), d.Before(-3.0f, 20.0f, 3.0f), d.Before(-7.4f, 17.0f, 3.2f), d.Head.At(-10.6f, 13.0f, 6.6f), d.Head.At(-11.0f, 8.2f, 6.4f));
        d.Lock(3.8f, .8f, 1.5f, m.At(10.4f, .55f), m.At(10.9f, .84f), d.Before(7.2f, 19.6f, 2.8f), d.Head.At(10.6f, 14.5f, 6.4f), d.Head.At(11.0f, 9.5f, 6.6f));
    }

    public static void Bob(HairDresser d)
    {
        d.CoversEars = true;
        HairEdge[] Side(Side s) =>
        [
            new(s.Sign * 180, -8, 11.5f, 2.6f), new(s.Sign * 140, -8, 11.5f, 2.8f), new(s.Sign * 108, -6, 11.5f, 3.0f),
            new(s.Sign * 84, -4, 11.5f, 3.0f), new(s.Sign * 70, -2, 10.5f, 2.8f), new(s.Sign * 61, 4, 6.0f, 2.4f),
        ];
        // Seven points instead of eight put the middle column at 9, and the 6.4 and 11.6 given to
        // Shadow lie evenly about it. The heights stay between 14.6 and 17.0, which makes a nearly
        // straight fringe.
        var m = d.Mass(180, 84, 3.6f, Side,
        [
            d.OnFace(-8.8f, 14.6f, 1.9f), d.OnFace(-7.2f, 16.3f, 1.9f), d.OnFace(-4, 16.8f, 2.1f), d.OnFace(0, 17.0f, 2.1f),
            d.OnFace(4, 16.8f, 2.1f), d.OnFace(7.2f, 16.3f, 1.9f), d.OnFace(8.8f, 14.6f, 1.9f),
        ], curl: 2.2f, round: .6f, relief: .26f);
        d.Add(m, 8, 20);
        d.Shadow(m, 6.4f, 11.6f, 2.0f);
        foreach (float x in (float[])[1, -1])
            d.Lock(3.6f, .7f, 2.2f, d.Head.At(x * 9.6f, 17.5f, 6.4f), d.Head.At(x * 11.0f, 12.5f, 6.6f), d.Head.At(x * 11.4f, 7.0f, 6.0f), d.Head.At(x * 10.4f, 1.6f, 6.6f));
    }

    public static void Long(HairDresser d)
    {
        d.CoversEars = true;
        var m = Curtain(d, ToTheWaist, 1);
        LocksBehind(d, m);
        foreach (float x in (float[])[1, -1])
            FaceLock(d, x, 4.4f, -13);
    }

    /// <summary>The upper half is tied behind, the rest falls down the back.</summary>
    public static void HalfUp(HairDresser d)
    {
        d.CoversEars = true;
        // Seven edges a side and eight points are the 22 columns that LocksBehind counts on; one
        // point more would shift one side's locks by a column.
        var m = d.Mass(180, 82, 4.3f, ToTheWaist,
        [
            d.OnFace(-9.3f, 13.4f, 2), d.OnFace(-8.4f, 17.4f, 2.3f), d.OnFace(-6.6f, 20.4f, 2.5f), d.OnFace(-4.2f, 22.8f, 2.5f),
            d.OnFace(-.6f, 22.0f, 2.7f), d.OnFace(3.4f, 20.2f, 2.9f), d.OnFace(7.0f, 16.8f, 3.0f), d.OnFace(9.2f, 12.0f, 2.6f),
        ], curl: 1, round: 1.5f, full: .5f);
        d.Add(m, 6, 28);
        LocksBehind(d, m);
        d.Shadow(m, 7.4f, 14.4f);
        // From the parting over the right eye one broad lock goes across the forehead and down beside the face, a smaller one to the other side.
        d.Lock(6.6f, .8f, 1.9f, d.Before(-4.9f, 23.9f, 1.9f), d.Before(-1.4f, 23.0f, 2.9f), d.Before(3.0f, 20.8f, 3.1f), d.Before(7.2f, 17.0f, 3.0f), d.Head.At(11.0f, 12.4f, 6.6f),
            d.Head.At(11.9f, 7.5f, 5.4f), d.Head.At(12.0f, 1.0f, 5.8f), d.Head.At(11.2f, -9, 7.4f));
        d.Lock(4.8f, .6f, 1.9f, d.Before(-4.4f, 23.6f, 1.7f), d.Before(-6.9f, 20.8f, 2.5f), d.Head.At(-9.8f, 15.8f, 6.8f),
            d.Head.At(-11.7f, 9.0f, 5.4f), d.Head.At(-12.0f, 1.5f, 5.8f), d.Head.At(-11.2f, -7, 7.4f));
        d.Coil(d.Head.Skull(180, 24, 5.2f), V(3.6f, 2.7f, 2.2f), V(0, .2f, -1), 1, isUnderHats: true);
        d.Clip(4.6f);
    }

    /// <summary>One plait that comes forward over the shoulder.</summary>
    public static void Plait(HairDresser d)
    {
        d.LiesInFront = true;
        SwiftFringe(d, 3.6f);
        // The points run from the nape to the tip on the figure's right. Between the second and
        // third, z goes from -6 to 3: there the plait crosses the shoulder. It ends 36 units below
        // the chin.
        d.Plait([d.Head.At(-5.5f, 2.5f, -9.5f), d.Head.At(-11.5f, -5, -6), d.Head.At(-12.5f, -14, 3), d.Head.At(-11.5f, -26, 9.5f), d.Head.At(-11, -36, 10)], 2.9f, 17);
    }

    /// <summary>A plait laid around the head.</summary>
    public static void Crown(HairDresser d)
    {
        CombedBack(d);
        // The places are 13.8 degrees apart and end at 166.2, as 180 would repeat the first. The
        // cosine tilts the ring: 61 degrees up in front, 31 behind.
        var ring = Enumerable.Range(0, 26).Select(i => d.Head.Skull(i * 360f / 26 - 180, 46 + 15 * MathF.Cos(Rad(i * 360f / 26 - 180)), 2.7f)).ToArray();
        d.Wreath(ring, 2.1f);
    }

    public static void Twin(HairDresser d)
    {
        CombedBack(d);
        foreach (float x in (float[])[1, -1])
            d.Coil(d.Head.Skull(x * 118, 44, 3.4f), V(3.9f, 3.9f, 3.9f), V(x * .7f, .3f, .65f), 1.3f);
    }

    /// <summary>Combed from a parting over the figure's right eye to the other side and back behind the ears; a thin lock has come loose at the temple.</summary>
    static HairMass SwiftFringe(HairDresser d, float crown)
    {
        // The hairline peaks at 22.0 by x = -3.2, where the parting lies, and falls further on the
        // left, to 12.6 against 14.6. The crown value is 4.0 for Bun and 3.6 for Plait.
        var m = d.Mass(180, 80, crown, Nape,
        [
            d.OnFace(-9.6f, 14.6f, 1.7f), d.OnFace(-8.6f, 18.2f, 2.2f), d.OnFace(-6.0f, 20.8f, 2.6f), d.OnFace(-3.2f, 22.0f, 2.5f),
            d.OnFace(1, 21.0f, 2.8f), d.OnFace(5.2f, 18.9f, 2.8f), d.OnFace(8.3f, 15.9f, 2.4f), d.OnFace(9.6f, 12.6f, 1.8f),
        ], round: 1.5f);
        d.Add(m, 6, 17);
        d.Shadow(m, 5.5f, 13.5f);
        // Two locks fall to both sides of the parting.
        d.Lock(6.0f, .75f, 1.8f, d.Before(-4.0f, 23.4f, 1.7f), d.Before(-.4f, 22.3f, 2.9f), d.Before(4.2f, 20.2f, 3.2f), d.Before(8.0f, 17.0f, 2.8f), d.Before(9.8f, 13.2f, 1.5f));
        d.Lock(4.4f, .6f, 1.7f, d.Before(-3.4f, 23.0f, 1.5f), d.Before(-6.2f, 21.0f, 2.6f), d.Before(-8.8f, 17.4f, 2.2f), d.Before(-9.8f, 13.6f, 1.3f));
        d.Lock(1.5f, .5f, 1.1f, d.Head.At(9.9f, 15.5f, 4.0f), d.Head.At(10.6f, 11.5f, 3.6f), d.Head.At(10.5f, 7.5f, 4.2f), d.Head.At(9.7f, 4.4f, 5.0f));
        d.Earrings();
        return m;
    }

    /// <summary>
    /// One side's edges from behind forward, longest at the back: the third number falls from 37 to
    /// 9. The first edges of both sides, at 180 and -180, point the same way.
    /// </summary>
    static HairEdge[] ToTheWaist(Side s) =>
    [
        new(s.Sign * 180, -8, 37, 2.0f), new(s.Sign * 152, -8, 36, 2.2f), new(s.Sign * 130, -8, 33, 2.6f), new(s.Sign * 112, -7, 24, 2.6f),
        new(s.Sign * 96, -6, 18, 2.7f), new(s.Sign * 82, -4, 15.5f, 2.7f), new(s.Sign * 70, 1, 9, 2.4f),
    ];

    /// <summary>Locks that lie on long hair behind, from the crown down; without them it is a curtain.</summary>
    static void LocksBehind(HairDresser d, HairMass m)
    {
        // The last column for seven edges a side and eight face points. It is not read from m, so
        // a mass laid out otherwise would get its mirrored locks in the wrong columns.
        float last = 2 * 7 + 8 - 1;
        foreach (var (u, wide, from) in (ReadOnlySpan<(float, float, float)>)[(2.4f, 5.4f, .50f), (.9f, 6.4f, .33f), (1.9f, 6.0f, .40f), (0, 6.6f, .40f)])
            foreach (float side in (float[])[u, last - u])
            {
                // Columns 0 and 21 both lie straight behind, so without this the middle lock would
                // be laid twice. The comparison is exact, because last - 0 is last.
                if (side == last)
                    continue;
                Vector3 On(float t)
                {
                    // The lock sways by at most .22 of a column. The phase takes u, not side, so a
                    // pair shifts the same way in columns and is not a mirror image.
                    var p = m.At(side + .22f * MathF.Sin(t * 9 + u * 3), t);
                    // Without its height the place is a direction away from the head's upright
                    // axis, along which the lock is lifted off the mass. On the axis itself
                    // Normalize would give NaN, so the locks must start clear of it.
                    var o = d.Head.InUnits(p) with { Y = 0 };
                    return p + Vector3.Normalize(o) * (.38f * d.Head.Unit);
                }
                // Nine points from the start to just short of 1; from .33 they are .082 apart.
                d.Lock(wide, .9f, 1.9f, [.. Enumerable.Range(0, 9).Select(i => On(Lerp(from, .985f, i / 8f)))]);
            }
    }

    /// <summary>A lock that frames the face, from the temple down to a height.</summary>
    static void FaceLock(HairDresser d, float x, float wide, float low) => d.Lock(wide, .8f, 1.7f, d.Before(x * 7.4f, 20.5f, 2.4f), d.Head.At(x * 10.7f, 14.5f, 6.6f),
        d.Head.At(x * 11.9f, 7.5f, 5.8f), d.Head.At(x * 11.8f, 0, 6.0f), d.Head.At(x * 10.9f, low, 7.4f));
}
