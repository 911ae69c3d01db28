/*
 * Shapes men's hair on a HairDresser that the caller hands in; a hairdo is what its calls leave on
 * d. The usual course is to build one mass from side edges and a row of hairline points, add and
 * shadow it, then lay locks, a fringe or curls over it. Comb and ShoulderLong instead pass their
 * numbers to a shared routine. Points are in head units, with positive x on the figure's left.
 * HeadSkin drops the skin above height 24.8 and at the back, so the hair has to cover both.
 */
using Packer.Figures.Body;
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;
using static Packer.Figures.Head.HairStrokes;

namespace Packer.Figures.Head;

/// <summary>The hairdos of men.</summary>
static class MensHair
{
    /// <summary>Combed back in full locks, shorter at the sides.</summary>
    public static void Slick(HairDresser d)
    {
        var m = d.Mass(180, 74, 3.0f, s => HairDresser.Nape(s, -48, 1.2f),
        [
            d.OnFace(-9.4f, 16.0f, 1.0f), d.OnFace(-8.3f, 19.4f, 1.5f), d.OnFace(-6.6f, 21.8f, 2.3f), d.OnFace(-3.4f, 22.2f, 3.0f),
            d.OnFace(0, 22.4f, 3.3f), d.OnFace(3.4f, 22.2f, 3.0f), d.OnFace(6.6f, 21.8f, 2.3f), d.OnFace(8.3f, 19.4f, 1.5f), d.OnFace(9.4f, 16.0f, 1.0f),
        ], round: 1.6f, relief: .34f);
        d.Add(m, 6, 16);
        d.Shadow(m, 6.6f, 13.4f, .9f);
        d.Soften(m, 6.2f, 13.8f);
        // Outer pairs come first, the middle lock last. Each runs from the forehead over the top,
        // where 30.6 is 2.2 above the skull's Height of 28.4, and down behind. The shrinking
        // factors draw the locks together: x = 6.2 ends at 4.96.
        foreach (float x in (float[])[-6.2f, 6.2f, -3.2f, 3.2f, 0])
            d.Lock(5.2f, .75f, 1.8f, d.Before(x, 22.6f, 1.6f), d.Before(x, 23.7f, 3.2f), d.Head.At(x * .98f, 28.9f, 4.6f), d.Head.At(x * .9f, 30.6f, -2.5f), d.Head.At(x * .8f, 27.0f, -9));
    }

    /// <summary>Parted on the figure's left, combed over to the other side in a soft wave.</summary>
    public static void Neat(HairDresser d)
    {
        // The hairline peaks at 22.4 by x = 4.6, where the parting lies; the lift is greatest,
        // 3.5, at x = -2.8, on the side the hair is combed to.
        var m = d.Mass(165, 78, 3.8f, s => HairDresser.Nape(s, -48, 1.5f),
        [
            d.OnFace(-9.3f, 16.2f, 1.2f), d.OnFace(-8.4f, 19.0f, 2.1f), d.OnFace(-6.2f, 20.6f, 3.0f), d.OnFace(-2.8f, 21.4f, 3.5f),
            d.OnFace(1.2f, 21.9f, 3.4f), d.OnFace(4.6f, 22.4f, 2.4f), d.OnFace(6.8f, 21.2f, 1.9f), d.OnFace(8.4f, 18.8f, 1.5f), d.OnFace(9.3f, 16.2f, 1.3f),
        ], round: 1.5f, full: 1.3f);
        d.Add(m, 6, 16);
        d.Shadow(m, 6.6f, 13.4f, 1.4f);
        // The first two points are read from the mass, so the root follows when the mass is
        // reshaped. The rest have their own numbers and must be checked against a changed
        // hairline; they cross the forehead from x = 1.4 to -8.2 while sinking from 22.2 to 18.6.
        d.Lock(5.4f, 1.1f, 1.7f, m.At(11.2f, .40f), m.At(10.8f, .74f) + Lift(d, 11, .5f), d.Before(1.4f, 22.2f, 4.0f), d.Before(-3.6f, 21.3f, 4.1f), d.Before(-8.2f, 18.6f, 2.6f));
        d.Lock(5.0f, 1.0f, 1.7f, m.At(10.4f, .30f), m.At(9.8f, .62f) + Lift(d, 10, .5f), d.Before(-2.2f, 23.4f, 4.6f), d.Before(-6.6f, 21.4f, 4.0f), d.Before(-9.4f, 17.0f, 1.8f));
        d.Lock(3.4f, .7f, 1.6f, m.At(11.5f, .45f), m.At(12.0f, .78f), d.Before(7.0f, 21.4f, 2.4f), d.Before(9.2f, 17.6f, 1.6f));
    }

    /// <summary>Full on top; the fringe falls in points to one side.</summary>
    public static void Tuft(HairDresser d)
    {
        var m = d.Mass(172, 78, 4.6f, s => HairDresser.Nape(s, -46, 1.8f),
        [
            d.OnFace(-9.4f, 15.4f, 1.6f), d.OnFace(-8.6f, 18.6f, 2.6f), d.OnFace(-6.2f, 20.8f, 3.2f), d.OnFace(-3.0f, 21.4f, 3.4f), d.OnFace(0, 21.6f, 3.5f),
            d.OnFace(3.0f, 21.4f, 3.4f), d.OnFace(6.2f, 20.8f, 3.2f), d.OnFace(8.6f, 18.6f, 2.6f), d.OnFace(9.4f, 15.4f, 1.6f),
        ], round: 1.1f, full: 2.8f);
        d.Add(m, 6, 16);
        d.Shadow(m, 6.4f, 13.6f, 2.2f);
        // In each tuple the first number grows with the second, whatever the order of the list:
        // 6.6 goes with -9.4, 13.1 with 9.6. Keep that pairing when adding a strand.
        Fringe(d, m, (7.4f, -5.2f, 19.6f, 4.6f), (8.8f, -.6f, 19.8f, 4.8f), (10.4f, 4.0f, 19.7f, 4.8f),
            (13.1f, 9.6f, 13.4f, 3.8f), (6.6f, -9.4f, 13.6f, 4.2f), (12.2f, 9.0f, 16.4f, 5.6f), (7.2f, -6.6f, 17.6f, 6.0f), (11.3f, 7.0f, 17.9f, 6.2f), (8.4f, -2.2f, 18.1f, 6.4f), (9.8f, 2.6f, 17.8f, 6.8f));
    }

    /// <summary>Cut short; on top it stands up a little in front.</summary>
    public static void Crop(HairDresser d)
    {
        var m = d.Mass(180, 82, 2.3f, s => HairDresser.Nape(s, -42, .7f),
        [
            d.OnFace(-9.3f, 16.4f, .7f), d.OnFace(-8.3f, 19.6f, 1.3f), d.OnFace(-5.6f, 21.2f, 2.2f), d.OnFace(-2, 21.4f, 2.6f),
            d.OnFace(2, 21.4f, 2.6f), d.OnFace(5.6f, 21.2f, 2.2f), d.OnFace(8.3f, 19.6f, 1.3f), d.OnFace(9.3f, 16.4f, .7f),
        ], round: 1.0f, full: 1.0f, relief: .26f);
        d.Add(m, 7, 14);
        d.Shadow(m, 6.4f, 12.6f, 1.0f);
        // Brushed up from the forehead.
        foreach (var (x, wide) in (ReadOnlySpan<(float, float)>)[(-6.2f, 3.4f), (6.2f, 3.4f), (-3.6f, 4.0f), (3.8f, 4.0f), (-1.2f, 4.2f), (1.4f, 4.4f)])
            d.Lock(wide, .8f, 1.2f, d.Before(x, 21.9f, 1.4f), d.Before(x * .98f, 22.8f, 3.0f), d.Before(x * .9f + .5f, 24.2f, 4.0f), d.Head.At(x * .8f + 1.2f, 30.0f, 5.2f), d.Head.At(x * .7f + 1.6f, 31.4f, 2.0f));
    }

    /// <summary>Soft and even, combed a little to the side.</summary>
    public static void Short(HairDresser d)
    {
        var m = d.Mass(176, 80, 3.5f, s => HairDresser.Nape(s, -46, 1.4f),
        [
            d.OnFace(-9.3f, 16.2f, 1.3f), d.OnFace(-8.2f, 18.8f, 2.1f), d.OnFace(-5.2f, 20.2f, 2.9f), d.OnFace(-1.6f, 20.9f, 3.2f),
            d.OnFace(2.2f, 21.4f, 3.1f), d.OnFace(5.6f, 21.2f, 2.6f), d.OnFace(8.2f, 19.2f, 1.9f), d.OnFace(9.3f, 16.2f, 1.3f),
        ], round: 1.2f, full: 1.4f);
        d.Add(m, 6, 16);
        d.Shadow(m, 6.4f, 12.8f, 1.6f);
        Fringe(d, m, (11.8f, 8.4f, 18.2f, 4.2f), (11.0f, 4.2f, 19.4f, 5.4f), (10.2f, -.4f, 19.0f, 5.8f), (9.3f, -4.8f, 18.2f, 5.8f), (8.2f, -8.4f, 16.8f, 4.8f));
    }

    /// <summary>Long enough to cover the tops of the ears, falling as it likes.</summary>
    public static void Loose(HairDresser d)
    {
        // One table serves both sides, as Sign mirrors the angle; it runs from 180 behind forward
        // to 72, where the hairline takes over. In the brackets Side is the type, in the call to
        // Mass it is this function.
        HairEdge[] Side(Side s) =>
        [
            new(s.Sign * 180, -40, 3.5f, 2.2f), new(s.Sign * 146, -38, 3.5f, 2.4f), new(s.Sign * 118, -22, 3.0f, 2.7f), new(s.Sign * 98, -4, 2.6f, 2.8f),
            new(s.Sign * 84, 2, 2.4f, 2.7f), new(s.Sign * 72, 3, 2.2f, 2.3f),
        ];
        var m = d.Mass(170, 80, 4.4f, Side,
        [
            d.OnFace(-8.8f, 16.2f, 2.2f), d.OnFace(-7.0f, 18.4f, 2.8f), d.OnFace(-4.4f, 20.2f, 3.0f), d.OnFace(-1.4f, 21.2f, 3.2f), d.OnFace(1.6f, 21.8f, 3.2f),
            d.OnFace(4.8f, 21.2f, 3.0f), d.OnFace(7.4f, 18.8f, 2.7f), d.OnFace(8.9f, 16.0f, 2.2f),
        ], full: 1.6f, curl: 1.6f, round: 1.2f);
        d.Add(m, 6, 18);
        d.Shadow(m, 6.4f, 13.4f, 1.8f);
        foreach (float x in (float[])[1, -1])
            d.Lock(4.2f, .9f, 1.4f, d.Before(x * 7.6f, 20.0f, 2.8f), d.Head.At(x * 10.4f, 16.0f, 5.6f), d.Head.At(x * 11.6f, 12.0f, 3.6f), d.Head.At(x * 10.6f, 7.6f, 4.0f));
        Fringe(d, m, (11.9f, 8.2f, 15.4f, 5.0f), (11.2f, 5.0f, 17.2f, 5.2f), (8.3f, -8.2f, 15.0f, 5.4f), (9.0f, -5.4f, 16.4f, 6.0f), (9.8f, -1.8f, 17.6f, 5.4f));
    }

    /// <summary>Combed back, each strand in its place.</summary>
    public static void Comb(HairDresser d) => CombedFrom(d, 22.6f, 22.0f);

    /// <summary>
    /// Builds the hairline from two heights, so that it can be shifted without a new table. With
    /// Comb's 22.6 and 22.0 the points from the side inwards lie at 16.0, 18.8, 21.9, 22.6 and
    /// 22.0, a small dip in the middle. Keep temples above 19.8, or the second point sinks below
    /// the fixed end at 16.0, and both heights below 24.8, where the skin is gone.
    /// </summary>
    public static void CombedFrom(HairDresser d, float temples, float middle)
    {
        var m = d.Mass(180, 80, 2.2f, s => HairDresser.Nape(s, -48, 1.3f),
        [
            d.OnFace(-9.5f, 16.0f, 1.0f), d.OnFace(-8.6f, temples - 3.8f, 1.2f), d.OnFace(-6.6f, temples - .7f, 1.5f), d.OnFace(-3.4f, temples, 1.9f),
            d.OnFace(0, middle, 2.1f), d.OnFace(3.4f, temples, 1.9f), d.OnFace(6.6f, temples - .7f, 1.5f), d.OnFace(8.6f, temples - 3.8f, 1.2f), d.OnFace(9.5f, 16.0f, 1.0f),
        ], round: 1.8f, relief: .26f);
        d.Add(m, 6, 16);
        d.Shadow(m, 6.4f, 13.6f, .9f);
        d.Soften(m, 6.2f, 13.8f);
    }

    /// <summary>Parted in the middle and put behind the ears; behind it falls to the shoulders.</summary>
    public static void ShoulderLong(HairDresser d)
    {
        // The third number is 13.0 behind and 0 from 98 forward, so the hair hangs down only
        // behind the ears.
        HairEdge[] Side(Side s) =>
        [
            new(s.Sign * 180, -10, 13.0f, 1.9f), new(s.Sign * 148, -10, 12.5f, 2.1f), new(s.Sign * 126, -14, 10.0f, 2.2f), new(s.Sign * 110, -12, 4.0f, 2.0f),
            new(s.Sign * 98, 2, 0, 1.7f), new(s.Sign * 88, 5, 0, 1.5f), new(s.Sign * 79, -6, 0, 1.0f),
        ];
        Curtain(d, Side, 1.4f);
    }

    /// <summary>Curls are small locks that wind inwards, on one soft mass; they hang over its edge, for no hairline is straight.</summary>
    public static void Curls(HairDresser d)
    {
        var m = d.Mass(180, 80, 2.6f, s => HairDresser.Nape(s, -46, 1.8f),
        [
            d.OnFace(-9.3f, 16.8f, 1.5f), d.OnFace(-8.2f, 19.6f, 1.8f), d.OnFace(-5.2f, 21.8f, 2.0f), d.OnFace(-1.8f, 22.4f, 2.1f),
            d.OnFace(1.8f, 22.4f, 2.1f), d.OnFace(5.2f, 21.8f, 2.0f), d.OnFace(8.2f, 19.6f, 1.8f), d.OnFace(9.3f, 16.8f, 1.5f),
        ], round: 1.4f, full: .3f);
        d.Add(m, 4, 12);
        d.Shadow(m, 6.4f, 12.8f, 2.4f);
        // The lowest elevation at which a curl is set, by the angle from the front: 27 over the
        // forehead, 2 beside the ears, -46 at the nape. One half is enough, since it is read with
        // the absolute azimuth.
        var line = new Curve((0, 27), (26, 25), (46, 15), (62, 4), (74, -4), (86, 2), (100, 2), (114, -20), (130, -40), (180, -46));
        // Counts the places tried, not the curls made, for those below the line are passed over.
        // It also sets the spacing, so another count moves the curls.
        const int Most = 118;
        for (int i = 0; i < Most; i++)
        {
            // A golden-angle spiral: equal steps in the sine give the places equal shares of the
            // sphere, from 83 degrees up down to -41. The azimuth is folded into -180 to 180: i =
            // 2 turns 275.0 into -85.0, where the line is near 2, so its elevation of 75 passes.
            // Lift and size vary with sines of i, not by chance, so each build asks for the same
            // curls.
            float elevation = Deg(MathF.Asin(1 - 1.66f * (i + .5f) / Most)), azimuth = (i * 137.508f + 180) % 360 - 180;
            if (elevation > line.At(MathF.Abs(azimuth)))
                d.Curl(d.Head.Skull(azimuth, elevation, 3.2f + .8f * MathF.Sin(i * 2.7f)), 2.35f + .45f * MathF.Sin(i * 1.9f), i * 2.4f, i % 3 == 0 ? -1 : 1);
        }
    }
}
