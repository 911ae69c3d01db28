using Packer.Figures.Body;
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Head;

/// <summary>The hairdos of the house: each is an edge, a volume and a few strokes.</summary>
public static class HairStyles
{
    public static readonly Dictionary<string, Action<HairDresser>> All = new()
    {
        ["bun"] = Bun, ["knot"] = Knot, ["wave"] = Wave, ["bob"] = Bob, ["long"] = Long, ["plait"] = Plait, ["twin"] = Twin, ["crown"] = Crown,
        ["slick"] = Slick, ["neat"] = Neat, ["tuft"] = Tuft, ["curls"] = Curls, ["crop"] = Crop, ["short"] = Short, ["loose"] = Loose, ["comb"] = Comb,
        ["half"] = d => (d.IsFemale ? (Action<HairDresser>)HalfUp : ShoulderLong)(d),
    };

    static Vector2 P(float u, float t) => new(u, t);

    static HairEdge[] Nape(Side side) => HairDresser.Nape(side);

    static void Bun(HairDresser d)
    {
        var m = SwiftFringe(d, 4.2f);
        d.Stroke(m, .45f, P(8.4f, .92f), P(7.4f, .86f), P(6.4f, .84f));
        d.Stroke(m, .8f, P(8.2f, .62f), P(7.0f, .60f), P(5.8f, .62f));
        d.Coil(d.Head.At(9.6f, 3.0f, -9.6f), V(5.0f, 5.2f, 4.6f), V(.75f, .05f, .45f));
    }

    /// <summary>Combed from a parting over the figure's right eye to the other side and back behind the ears.</summary>
    static HairMass SwiftFringe(HairDresser d, float crown)
    {
        var m = d.Mass(180, 80, crown, Nape,
        [
            d.OnFace(-9.5f, 15.5f, 1.8f), d.OnFace(-8.4f, 19.5f, 2.2f), d.OnFace(-5.8f, 22, 2.5f), d.OnFace(-3, 23.2f, 2.5f),
            d.OnFace(1, 22.4f, 2.7f), d.OnFace(5.2f, 20.4f, 2.7f), d.OnFace(8.2f, 17.3f, 2.4f), d.OnFace(9.5f, 13.6f, 1.9f),
        ]);
        d.Add(m, 5, 16);
        d.Shadow(m, 5.5f, 13.5f);
        d.Stroke(m, .55f, P(10.2f, .93f), P(11.2f, .86f), P(12.4f, .80f), P(13.6f, .76f));
        d.Stroke(m, .55f, P(10.0f, .74f), P(11.4f, .66f), P(12.8f, .62f), P(14.4f, .62f));
        d.Earrings();
        return m;
    }

    static void Knot(HairDresser d)
    {
        CombedBack(d);
        d.Coil(d.Head.Skull(180, 66, 4.8f), V(4.6f, 3.9f, 4.4f), V(0, .35f, 1));
    }

    static HairMass CombedBack(HairDresser d)
    {
        var m = d.Mass(180, 84, 2.8f, Nape,
        [
            d.OnFace(-9.4f, 16, 1.5f), d.OnFace(-8.2f, 19.8f, 1.8f), d.OnFace(-5, 22.4f, 2), d.OnFace(0, 23.4f, 2),
            d.OnFace(5, 22.4f, 2), d.OnFace(8.2f, 19.8f, 1.8f), d.OnFace(9.4f, 16, 1.5f),
        ]);
        d.Add(m, 5, 15);
        d.Shadow(m, 5.5f, 12.5f);
        foreach (float u in (float[])[7.2f, 8.2f, 9, 9.8f, 10.8f])
            d.Stroke(m, .42f, P(u, .90f), P(u, .66f), P(u, .44f));
        if (d.IsFemale)
            d.Earrings();
        return m;
    }

    static void Wave(HairDresser d)
    {
        d.CoversEars = true;
        HairEdge[] Side(Side s) =>
        [
            new(s.Sign * 180, -8, 12.5f, 3.0f), new(s.Sign * 140, -8, 12.5f, 3.2f), new(s.Sign * 108, -6, 12.0f, 3.6f),
            new(s.Sign * 84, -4, 11.2f, 3.7f), new(s.Sign * 70, -2, 9.4f, 3.4f), new(s.Sign * 62, 4, 5.0f, 2.8f),
        ];
        var m = d.Mass(150, 80, 4.0f, Side,
        [
            d.OnFace(-9.0f, 14.5f, 2.2f), d.OnFace(-7.6f, 18.4f, 2.8f), d.OnFace(-4.2f, 20.4f, 3.0f), d.OnFace(0, 21.6f, 3.0f),
            d.OnFace(3.6f, 23.4f, 2.6f), d.OnFace(6.4f, 21.6f, 2.4f), d.OnFace(8.6f, 18, 2.4f), d.OnFace(9.4f, 13.5f, 2.2f),
        ], curl: 2.6f, wave: (u, t) => .55f * MathF.Sin(t * 17 + MathF.Abs(u - 9.5f) * .25f) * Smooth(.45f, .75f, t));
        d.Add(m, 6, 22);
        d.Shadow(m, 6.2f, 13.2f);
        d.Stroke(m, .6f, P(9.6f, .90f), P(8.0f, .84f), P(6.2f, .80f), P(5.0f, .72f), P(4.5f, .84f));
        d.Stroke(m, .5f, P(9.4f, .70f), P(7.4f, .66f), P(5.4f, .62f), P(4.2f, .66f), P(3.6f, .82f));
        d.Stroke(m, .5f, P(10.6f, .86f), P(12.2f, .80f), P(13.8f, .68f), P(14.6f, .80f));
        d.Stroke(m, .45f, P(11.2f, .62f), P(13.2f, .58f), P(15.2f, .64f), P(15.8f, .82f));
    }

    static void Bob(HairDresser d)
    {
        d.CoversEars = true;
        HairEdge[] Side(Side s) =>
        [
            new(s.Sign * 180, -8, 11.5f, 2.6f), new(s.Sign * 140, -8, 11.5f, 2.8f), new(s.Sign * 108, -6, 11.5f, 3.0f),
            new(s.Sign * 84, -4, 11.5f, 3.0f), new(s.Sign * 70, -2, 10.5f, 2.8f), new(s.Sign * 61, 4, 6.0f, 2.4f),
        ];
        var m = d.Mass(180, 84, 3.6f, Side,
        [
            d.OnFace(-8.8f, 15, 2), d.OnFace(-7.2f, 17.6f, 2), d.OnFace(-4, 18.2f, 2.2f), d.OnFace(0, 18.4f, 2.2f),
            d.OnFace(4, 18.2f, 2.2f), d.OnFace(7.2f, 17.6f, 2), d.OnFace(8.8f, 15, 2),
        ], curl: 2.2f);
        d.Add(m, 6, 20);
        d.Shadow(m, 6.4f, 11.6f);
        foreach (float u in (float[])[7.4f, 8.6f, 9.6f, 10.6f])
            d.Stroke(m, .4f, P(u, .92f), P(u, .72f), P(u, .56f));
        foreach (float u in (float[])[3.0f, 4.2f, 13.8f, 15.0f])
            d.Stroke(m, .4f, P(u, .90f), P(u, .72f), P(u, .56f));
    }

    static HairEdge[] ToTheWaist(Side s) =>
    [
        new(s.Sign * 180, -8, 37, 2.0f), new(s.Sign * 152, -8, 36, 2.2f), new(s.Sign * 130, -8, 33, 2.6f), new(s.Sign * 112, -7, 24, 2.9f),
        new(s.Sign * 96, -6, 18, 3.3f), new(s.Sign * 82, -4, 15.5f, 3.4f), new(s.Sign * 70, 1, 9, 2.8f),
    ];

    static void Long(HairDresser d)
    {
        d.CoversEars = true;
        var m = Curtain(d, ToTheWaist, 1);
        foreach (float u in (float[])[1.0f, 2.2f, 3.4f, 4.4f, 17.6f, 18.6f, 19.8f, 21.0f])
            d.Stroke(m, .42f, P(u, .90f), P(u, .66f), P(u, .42f));
    }

    /// <summary>The upper half is tied behind, the rest falls down the back.</summary>
    static void HalfUp(HairDresser d)
    {
        d.CoversEars = true;
        var m = d.Mass(180, 82, 3.8f, ToTheWaist,
        [
            d.OnFace(-9.2f, 14.5f, 2), d.OnFace(-8.0f, 18.8f, 2.3f), d.OnFace(-5.2f, 21.6f, 2.5f), d.OnFace(-2.6f, 23.2f, 2.5f),
            d.OnFace(1.4f, 22.2f, 2.7f), d.OnFace(5.4f, 20, 2.7f), d.OnFace(8.2f, 16.6f, 2.4f), d.OnFace(9.3f, 12.6f, 2.0f),
        ], curl: 1);
        d.Add(m, 5, 28);
        d.Shadow(m, 7.4f, 14.4f);
        d.Stroke(m, .55f, P(11.4f, .90f), P(12.6f, .78f), P(14.2f, .56f));
        d.Stroke(m, .5f, P(11.2f, .70f), P(12.8f, .56f), P(15.2f, .42f));
        d.Stroke(m, .45f, P(9.4f, .90f), P(8.2f, .78f), P(7.0f, .60f));
        foreach (float u in (float[])[1.0f, 2.2f, 3.4f, 4.4f, 16.8f, 17.8f, 19.2f, 20.4f])
            d.Stroke(m, .42f, P(u, .90f), P(u, .66f), P(u, .42f));
        d.Coil(d.Head.Skull(180, 22, 2.6f), V(2.6f, 2.2f, 2.0f), V(0, .2f, -1), 1);
        d.Clip(3.9f);
    }

    /// <summary>One plait that comes forward over the shoulder.</summary>
    static void Plait(HairDresser d)
    {
        SwiftFringe(d, 3.6f);
        d.Plait([d.Head.At(5.5f, 2.5f, -9.5f), d.Head.At(11.5f, -5, -6), d.Head.At(12.5f, -14, 3), d.Head.At(11.5f, -26, 9.5f), d.Head.At(11, -36, 10)], 2.9f, 17);
    }

    /// <summary>A plait laid around the head.</summary>
    static void Crown(HairDresser d)
    {
        CombedBack(d);
        var ring = Enumerable.Range(0, 26).Select(i => d.Head.Skull(i * 360f / 26 - 180, 46 + 15 * MathF.Cos(Rad(i * 360f / 26 - 180)), 2.7f)).ToArray();
        d.Wreath(ring, 2.1f);
    }

    static void Twin(HairDresser d)
    {
        CombedBack(d);
        foreach (float x in (float[])[1, -1])
            d.Coil(d.Head.Skull(x * 118, 44, 3.4f), V(3.9f, 3.9f, 3.9f), V(x * .7f, .3f, .65f), 1.3f);
    }

    static void Slick(HairDresser d)
    {
        var m = d.Mass(180, 74, 3.0f, s => HairDresser.Nape(s, -48, 1.2f),
        [
            d.OnFace(-9.3f, 16.5f, 1.1f), d.OnFace(-8.0f, 20.0f, 1.6f), d.OnFace(-6.4f, 22.4f, 2.4f), d.OnFace(-3.4f, 23.0f, 3.0f),
            d.OnFace(0, 23.4f, 3.2f), d.OnFace(3.4f, 23.0f, 3.0f), d.OnFace(6.4f, 22.4f, 2.4f), d.OnFace(8.0f, 20.0f, 1.6f), d.OnFace(9.3f, 16.5f, 1.1f),
        ], round: 2.6f);
        d.Add(m, 5, 15);
        d.Shadow(m, 6.6f, 13.4f, 1.0f);
        foreach (float u in (float[])[7.8f, 8.9f, 10, 11.1f, 12.2f])
            d.Stroke(m, .42f, P(u, .88f), P(u + (u - 10) * .12f, .66f), P(u + (u - 10) * .16f, .42f));
        foreach (float side in (float[])[1, -1])
            d.Stroke(m, .4f, P(10 + side * 4.8f, .90f), P(10 + side * 5.5f, .74f), P(10 + side * 6.1f, .60f));
    }

    /// <summary>Parted on the figure's left, combed over the forehead.</summary>
    static void Neat(HairDresser d)
    {
        var m = d.Mass(165, 78, 4.2f, s => HairDresser.Nape(s, -48, 1.7f),
        [
            d.OnFace(-9.2f, 16.5f, 1.3f), d.OnFace(-8.3f, 19.2f, 2.2f), d.OnFace(-6.2f, 20.4f, 3.2f), d.OnFace(-2.8f, 21.2f, 3.8f),
            d.OnFace(1.2f, 22.0f, 3.6f), d.OnFace(4.6f, 23.2f, 2.6f), d.OnFace(6.8f, 21.6f, 2.0f), d.OnFace(8.4f, 19.0f, 1.6f), d.OnFace(9.2f, 16.5f, 1.6f),
        ], round: 2.6f, full: 1.5f);
        d.Add(m, 5, 16);
        d.Shadow(m, 6.6f, 13.4f, 1.2f);
        d.Stroke(m, .55f, P(10.6f, .86f), P(9.2f, .76f), P(7.4f, .74f), P(5.8f, .80f));
        d.Stroke(m, .5f, P(10.8f, .66f), P(9.0f, .58f), P(6.8f, .58f), P(4.8f, .66f));
        d.Stroke(m, .45f, P(10.8f, .46f), P(8.6f, .40f), P(5.8f, .44f));
        d.Stroke(m, .42f, P(11.6f, .84f), P(12.8f, .76f), P(14.0f, .78f));
    }

    /// <summary>The fringe falls in three points: an edge with corners.</summary>
    static void Tuft(HairDresser d)
    {
        var m = d.Mass(180, 80, 4.2f, s => HairDresser.Nape(s, -46, 1.8f),
        [
            d.OnFace(-9.3f, 16.5f, 1.8f), d.OnFace(-8.2f, 18.0f, 2.4f), d.OnFace(-5.4f, 17.6f, 2.8f), d.OnFace(-2.6f, 17.9f, 3),
            d.OnFace(-1.2f, 20.4f, 3), d.OnFace(.4f, 18.2f, 3), d.OnFace(2.2f, 17.9f, 3), d.OnFace(3.4f, 20.2f, 2.8f),
            d.OnFace(5.2f, 18.4f, 2.6f), d.OnFace(7.4f, 18.8f, 2.2f), d.OnFace(9.3f, 16.5f, 1.8f),
        ], round: 1.9f, full: 1.7f);
        d.Add(m, 8, 16);
        d.Shadow(m, 6.6f, 15.4f, 1.1f);
        d.Stroke(m, .5f, P(6.8f, .80f), P(7.4f, .62f), P(8.6f, .44f));
        d.Stroke(m, .5f, P(9.0f, .86f), P(9.6f, .64f), P(10.2f, .40f));
        d.Stroke(m, .5f, P(12.0f, .84f), P(12.0f, .62f), P(11.4f, .40f));
        d.Stroke(m, .5f, P(14.2f, .84f), P(13.8f, .62f), P(12.6f, .42f));
    }

    static void Crop(HairDresser d)
    {
        var m = d.Mass(180, 82, 2.4f, s => HairDresser.Nape(s, -42, .9f),
        [
            d.OnFace(-9.2f, 16.8f, .9f), d.OnFace(-8.1f, 19.6f, 1.6f), d.OnFace(-5.6f, 20.8f, 2.3f), d.OnFace(-2, 21.0f, 2.6f),
            d.OnFace(2, 21.0f, 2.6f), d.OnFace(5.6f, 20.8f, 2.3f), d.OnFace(8.1f, 19.6f, 1.6f), d.OnFace(9.2f, 16.8f, .9f),
        ], round: 1.7f, full: 1.0f);
        d.Add(m, 5, 14);
        d.Shadow(m, 6.4f, 12.6f, 1.0f);
        foreach (float u in (float[])[7.4f, 8.4f, 9.5f, 10.6f, 11.6f])
            d.Stroke(m, .36f, P(u, .88f), P(u + .15f, .74f), P(u + .3f, .62f));
    }

    /// <summary>Soft and even, a little longer in front.</summary>
    static void Short(HairDresser d)
    {
        var m = d.Mass(176, 80, 3.6f, s => HairDresser.Nape(s, -46, 1.5f),
        [
            d.OnFace(-9.2f, 16.4f, 1.4f), d.OnFace(-8.0f, 18.6f, 2.2f), d.OnFace(-5.2f, 19.2f, 3.0f), d.OnFace(-1.6f, 19.8f, 3.3f),
            d.OnFace(2.2f, 20.6f, 3.2f), d.OnFace(5.6f, 20.8f, 2.7f), d.OnFace(8.1f, 19.2f, 2.0f), d.OnFace(9.2f, 16.4f, 1.4f),
        ], round: 2.2f, full: 1.4f);
        d.Add(m, 6, 16);
        d.Shadow(m, 6.4f, 12.8f, 1.1f);
        d.Stroke(m, .5f, P(7.4f, .88f), P(8.0f, .70f), P(9.0f, .50f));
        d.Stroke(m, .5f, P(9.2f, .90f), P(9.8f, .70f), P(10.4f, .48f));
        d.Stroke(m, .45f, P(11.2f, .88f), P(11.6f, .70f), P(11.6f, .50f));
    }

    /// <summary>Long enough to cover the tops of the ears, falling as it likes.</summary>
    static void Loose(HairDresser d)
    {
        HairEdge[] Side(Side s) =>
        [
            new(s.Sign * 180, -40, 3.5f, 2.2f), new(s.Sign * 146, -38, 3.5f, 2.4f), new(s.Sign * 118, -22, 3.0f, 2.7f), new(s.Sign * 98, -4, 2.6f, 2.8f),
            new(s.Sign * 84, 2, 2.4f, 2.7f), new(s.Sign * 72, 3, 2.2f, 2.3f),
        ];
        var m = d.Mass(170, 80, 4.4f, Side,
        [
            d.OnFace(-8.8f, 16.2f, 2.2f), d.OnFace(-7.0f, 17.2f, 2.9f), d.OnFace(-4.4f, 18.6f, 3.2f), d.OnFace(-1.4f, 17.8f, 3.4f), d.OnFace(1.6f, 20.2f, 3.4f),
            d.OnFace(4.8f, 21.4f, 3.0f), d.OnFace(7.4f, 19.2f, 2.7f), d.OnFace(8.9f, 16.0f, 2.2f),
        ], full: 1.6f, curl: 1.6f, wave: (u, t) => .30f * MathF.Sin(t * 13 + u * 1.7f) * Smooth(.3f, .7f, t));
        d.Add(m, 7, 18);
        d.Shadow(m, 6.4f, 13.4f, 1.2f);
        d.Stroke(m, .55f, P(10.2f, .88f), P(9.0f, .76f), P(7.4f, .70f), P(6.0f, .78f));
        d.Stroke(m, .5f, P(10.6f, .66f), P(8.8f, .58f), P(6.6f, .56f), P(4.6f, .68f));
        d.Stroke(m, .5f, P(11.4f, .86f), P(12.8f, .74f), P(14.4f, .70f));
    }

    /// <summary>Thin on top, each strand in its place.</summary>
    static void Comb(HairDresser d)
    {
        var m = CombedBack(d);
        foreach (float u in (float[])[6.6f, 7.7f, 8.6f, 9.4f, 10.3f, 11.3f])
            d.Stroke(m, .5f, P(u, .94f), P(u, .70f), P(u, .30f));
    }

    /// <summary>Parted in the middle and put behind the ears; behind it falls to the shoulders.</summary>
    static void ShoulderLong(HairDresser d)
    {
        HairEdge[] Side(Side s) =>
        [
            new(s.Sign * 180, -10, 13.0f, 1.9f), new(s.Sign * 148, -10, 12.5f, 2.1f), new(s.Sign * 126, -14, 10.0f, 2.2f), new(s.Sign * 110, -12, 4.0f, 2.0f),
            new(s.Sign * 98, 2, 0, 1.7f), new(s.Sign * 88, 5, 0, 1.5f), new(s.Sign * 79, -6, 0, 1.0f),
        ];
        Curtain(d, Side, 1.4f);
    }

    /// <summary>Hair that hangs to both sides of a parting in the middle.</summary>
    static HairMass Curtain(HairDresser d, Func<Side, HairEdge[]> side, float curl)
    {
        var m = d.Mass(180, 82, 3.6f, side,
        [
            d.OnFace(-9.2f, 14.5f, 2), d.OnFace(-8.0f, 18.6f, 2.3f), d.OnFace(-5.4f, 21.4f, 2.5f), d.OnFace(-2.2f, 23.0f, 2.4f), d.OnFace(0, 23.6f, 2.0f),
            d.OnFace(2.2f, 23.0f, 2.4f), d.OnFace(5.4f, 21.4f, 2.5f), d.OnFace(8.0f, 18.6f, 2.3f), d.OnFace(9.2f, 14.5f, 2),
        ], curl: curl);
        d.Add(m, 5, 24);
        float middle = side(Packer.Figures.Body.Side.Left).Length + 4;
        d.Shadow(m, middle - 3.4f, middle + 3.4f);
        foreach (float x in (float[])[1, -1])
        {
            d.Stroke(m, .55f, P(middle + x * 1.0f, .88f), P(middle + x * 2.2f, .76f), P(middle + x * 3.8f, .56f));
            d.Stroke(m, .5f, P(middle + x * .8f, .66f), P(middle + x * 2.4f, .54f), P(middle + x * 4.8f, .42f));
        }
        return m;
    }

    /// <summary>Curls are shallow cushions on one mass, each with a small arc drawn on it; whole balls look like a berry.</summary>
    static void Curls(HairDresser d)
    {
        var head = d.Head;
        var line = new Curve((0, 27), (30, 25), (50, 14), (66, -4), (76, -14), (86, -2), (100, 0), (114, -22), (130, -44), (180, -50));
        float Edge(float azimuth) => line.At(MathF.Abs(azimuth));
        var cushions = new List<(Vector3 Centre, Vector3 Out, float Radius)>();
        for (int i = 0; i < 96; i++)
        {
            float elevation = Deg(MathF.Asin(1 - 1.62f * (i + .5f) / 96)), azimuth = (i * 137.508f + 180) % 360 - 180;
            if (elevation > Edge(azimuth) + 5)
                cushions.Add((head.Skull(azimuth, elevation, 1.5f + .5f * MathF.Sin(i * 2.7f)), Direction(azimuth, elevation),
                    (2.55f + .35f * MathF.Sin(i * 1.9f)) * head.Unit));
        }
        Field hair = p =>
        {
            float distance = head.Distance(p) - 2.9f * head.Unit;
            foreach (var (centre, _, radius) in cushions)
            {
                float e = (p - centre).Length() - radius;
                if (e < distance + .02f)
                    distance = SoftMin(distance, e, .0075f);
            }
            return distance;
        };
        d.AddNet(hair, p =>
        {
            var o = Vector3.Normalize(p - head.Centre);
            return (Deg(MathF.Asin(o.Y)) - Edge(Deg(MathF.Atan2(o.X, o.Z)))) * .002f;
        });
        var on = hair.On();
        for (int i = 0; i < cushions.Count; i++)
        {
            var (centre, o, radius) = cushions[i];
            var x = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, o));
            var y = Vector3.Cross(o, x);
            Vector3 Arc(int k)
            {
                float a = i * 2.4f + k * .95f;
                return centre + (o + (x * MathF.Cos(a) + y * MathF.Sin(a)) * .46f) * radius;
            }
            d.Stroke(on, .36f, Arc(0), Arc(1), Arc(2), Arc(3), Arc(4));
        }
    }
}
