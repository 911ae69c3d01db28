using Packer.Figures.Body;
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Clothes;

/// <summary>Skirts and trousers.</summary>
static class Bottoms
{
    /// <summary>Long, in soft pleats, with leaves that gather towards the hem.</summary>
    public static void Skirt(Tailor t)
    {
        var m = t.Measures;
        var skirt = new Drape(t.Mannequin, new(.088f, .240f, .200f), new(m.Knee, .182f, .160f), new(m.Hip - .06f, .145f, .122f, -.004f),
            new(m.Pelvis + .010f, .134f, .106f, -.007f), new(m.Spine - .010f, .104f, .084f, .002f))
        { Pleats = 20, PleatDepth = .085f };
        skirt.Build(t, 18);
        var on = skirt.Trim(t);
        foreach (var (angle, y, size, turn) in (ReadOnlySpan<(float, float, float, float)>)
            [(-34, .235f, .056f, 24), (-12, .205f, .044f, -14), (14, .26f, .036f, 30), (33, .225f, .058f, -26), (52, .20f, .040f, 38),
             (-20, .38f, .030f, 60), (22, .44f, .026f, -64), (-62, .22f, .046f, -30)])
            on.Leaf(skirt.At(angle, y), size, turn);
        Waistband(t, skirt);
    }

    /// <summary>Long and smooth, a little wider towards the hem.</summary>
    public static void PlainSkirt(Tailor t)
    {
        var m = t.Measures;
        var skirt = new Drape(t.Mannequin, new(.165f, .196f, .166f), new(m.Knee, .166f, .146f), new(m.Hip - .06f, .143f, .120f, -.004f),
            new(m.Pelvis + .010f, .132f, .105f, -.007f), new(m.Spine - .010f, .104f, .084f, .002f))
        { Pleats = 7, PleatDepth = .045f };
        skirt.Build(t, 16, 8);
        Waistband(t, skirt);
    }

    static void Waistband(Tailor t, Drape skirt) =>
        skirt.Trim(t).Cord(.0075f, Paint.Main, .86f, [.. Enumerable.Range(0, 25).Select(i => skirt.At(i * 15 - 180, skirt.Top - .004f))]);

    public static void Trousers(Tailor t) => Trousers(t, t.Measures.Ankle - .018f, 1);

    public static void Shorts(Tailor t) => Trousers(t, t.Measures.Knee + .050f, 1.10f);

    public static void WideTrousers(Tailor t) => Trousers(t, t.Measures.Ankle - .010f, 1.12f, 1.75f);

    /// <summary>Straight legs with a crease and a waistband.</summary>
    static void Trousers(Tailor t, float hem, float thigh, float flare = 1)
    {
        var m = t.Measures;
        float w = m.Girth * thigh, top = m.Pelvis + .045f, knee = (m.Hip - m.Knee) / (m.Hip - m.Ankle), f = m.Girth * flare;
        var legs = t.Joints.Sides.Select(joints => Fields.Loft(joints.Thigh.Rest, joints.Foot.Rest, Vector3.UnitX,
            new(-.03f, .078f * w, .094f * w, -.002f), new(.10f, .080f * w, .093f * w, -.002f), new(.30f, .074f * w, .083f * w),
            new(knee, .064f * Lerp(w, f, .5f), .071f * Lerp(w, f, .5f)), new(.80f, .057f * f, .065f * f), new(1.06f, .054f * f, .066f * f))).ToArray();
        Field field = p =>
        {
            int s = Side.Of(p).Index;
            return SoftMin(t.Mannequin.Shape.Trunk(p) - Lerp(.009f, .016f, Smooth(m.Hip + .02f, top - .02f, p.Y)), SoftMin(legs[s](p), legs[1 - s](p), .004f), .035f);
        };
        var cloth = t.Sew(field, p => MathF.Min(p.Y - hem + .010f * Smooth(0, .06f, p.Z), top - p.Y), (V(-.26f, hem - .03f, -.2f), V(.26f, top + .03f, .2f)),
            cell: .0165f);
        t.Hem(cloth, field, .030f, .0070f, new(.78f), Paint.Main, only: p => p.Y > m.Hip);
        var on = t.On(field);
        foreach (float x in (float[])[1, -1])
        {
            on.Fold(.0042f, [V(x * m.HipX * 1.06f, m.Hip - .05f, .14f), V(x * m.HipX * .98f, Lerp(m.Hip, hem, .55f), .12f), V(x * m.HipX * .90f, hem + .03f, .10f)], Paint.Bright);
            on.Fold(.0046f, [V(x * .030f, m.Hip - .035f, .13f), V(x * .062f, m.Hip - .020f, .13f), V(x * .100f, m.Hip + .005f, .12f)]);
        }
    }
}
