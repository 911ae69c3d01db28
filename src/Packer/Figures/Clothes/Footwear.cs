/*
 * Dresses the two feet one after the other, as side 0 and side 1. Shoes and laced shoes get their
 * body from Upper, which swells the foot's field, sews it and adds the sole; boots blend in a
 * shaft of their own, and clogs have only a sole and a band. The field that was sewn is used again
 * for hems, straps and laces, so that these lie on the same surface as the cloth.
 */
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Clothes;

/// <summary>Shoes, grown from the foot itself, on soles that follow its outline.</summary>
static class Footwear
{
    /// <summary>Low cloth shoes on a pale sole; women's have a strap.</summary>
    public static void Shoes(Tailor t)
    {
        for (int s = 0; s < 2; s++)
        {
            var (upper, cloth, x) = Upper(t, s, .054f);
            if (t.Measures.Female)
            {
                t.Hem(cloth, upper, .0045f, .0045f, Palette.Gold, stuff: Stuff.Gold);
                // The strap climbs from .050 beside the foot to .085 over its middle and down
                // again, laid on the upper's field.
                t.On(upper).Cord(.0038f, Paint.Main, 1, V(x - .04f, .050f, .030f), V(x, .085f, .032f), V(x + .04f, .050f, .030f));
            }
            else
            {
                t.Hem(cloth, upper, .0045f, .0045f, Vector3.One, Paint.Second);
            }
        }
    }

    /// <summary>Up to the ankle, with laces and a cap of the second colour.</summary>
    public static void Laced(Tailor t)
    {
        for (int s = 0; s < 2; s++)
        {
            var (upper, cloth, x) = Upper(t, s, .068f);
            t.Hem(cloth, upper, .0050f, .0050f, new(.78f), Paint.Main);
            var on = t.On(upper);
            // Each lace lies 10 mm lower and 13 mm further forward than the last: the middles go
            // from y .086, z .046 to y .066, z .072.
            for (int i = 0; i < 3; i++)
                on.Cord(.0016f, Paint.None, .93f, V(x - .016f, .078f - i * .010f, .046f + i * .013f), V(x, .086f - i * .010f, .046f + i * .013f), V(x + .016f, .078f - i * .010f, .046f + i * .013f));
            on.Fold(.0042f, [V(x - .036f, .020f, .098f), V(x, .070f, .090f), V(x + .036f, .020f, .098f)]);
        }
    }

    /// <summary>Rubber boots to half the calf.</summary>
    public static void Boots(Tailor t)
    {
        var m = t.Measures;
        float top = Lerp(m.Ankle, m.Knee, .52f);
        for (int s = 0; s < 2; s++)
        {
            var ankle = t.Joints.Sides[s].Foot.Rest;
            // A for loop shares one s between its rounds, so the field captures this copy, which
            // keeps its value.
            int side = s;
            // The cone ends 5 cm above the top line, so the cut runs through its wall and leaves
            // an open edge for the hem.
            var shaft = Fields.Cone(ankle + V(0, .03f, -.004f), V(ankle.X * 1.10f, top + .05f, -.004f), .044f * m.Girth, .053f * m.Girth);
            // SoftMin joins leg and shaft; SoftMax then cuts the boot off below y = .010, where
            // the sole takes over.
            Field field = p => SoftMax(SoftMin(t.Mannequin.Shape.LegAndFoot(side, p) - .007f, shaft(p), .02f), .010f - p.Y, .004f);
            var cloth = t.Sew(field, p => top - p.Y, (V(ankle.X - .085f, -.008f, -.11f), V(ankle.X + .085f, top + .03f, .20f)), cell: .0115f, shade: .5f);
            t.Hem(cloth, field, .0100f, .0050f, Vector3.One, Paint.Second);
            Sole(t, t.Mannequin.Shape.Foot[s], V(ankle.X, .024f, .030f), 1);
        }
    }

    /// <summary>A wooden sole on two bars, held by one band.</summary>
    public static void Clogs(Tailor t)
    {
        for (int s = 0; s < 2; s++)
        {
            var foot = t.Mannequin.Shape.Foot[s];
            float x = t.Joints.Sides[s].Foot.Rest.X;
            Sole(t, foot, V(x, .024f, .030f), .75f);
            t.On(p => foot(p) - .004f).Cord(.0085f, Paint.Main, 1, V(x - .042f, .012f, .060f), V(x - .020f, .055f, .066f), V(x + .020f, .055f, .066f), V(x + .042f, .012f, .060f));
        }
    }

    /// <summary>
    /// Sews the upper and also trims its sole, so callers add only the finish. The edge rises by 12
    /// mm towards the heel: with high = .054 it lies at .054 in front of the ankle and at .066 from
    /// 5 cm behind it.
    /// </summary>
    static (Field, Draft, float X) Upper(Tailor t, int side, float high)
    {
        var ankle = t.Joints.Sides[side].Foot.Rest;
        var foot = t.Mannequin.Shape.Foot[side];
        Field upper = p => SoftMax(foot(p) - .0055f, .010f - p.Y, .004f);
        var cloth = t.Sew(upper, p => high - p.Y + .012f * Smooth(ankle.Z, ankle.Z - .05f, p.Z),
            (V(ankle.X - .070f, -.008f, -.10f), V(ankle.X + .070f, t.Measures.Ankle + .05f, .20f)), cell: .0105f, shade: .5f);
        Sole(t, foot, V(ankle.X, .024f, .030f), 1);
        return (upper, cloth, ankle.X);
    }

    /// <summary>
    /// The outline comes from the bare foot: at its widest the sole stands out 9 mm, against 5.5 mm
    /// for an upper. Only the heights scale with high, so a clog's .75 ends at about .014 instead
    /// of .0185.
    /// </summary>
    static void Sole(Tailor t, Field foot, Vector3 middle, float high)
    {
        (float Out, float Up)[] profile = [(-.004f, 0), (.0070f, .001f), (.0090f, .008f), (.0080f, .0165f), (-.002f, .0185f)];
        var sole = t.Draft();
        sole.Grid(sole.Steps(40, 20), profile.Length - 1, (a, v) =>
        {
            var d = Direction(a * 360);
            var (outward, up) = profile[(int)MathF.Round(v * (profile.Length - 1))];
            // The search starts outside and runs back to the middle, which therefore has to lie
            // within the foot's outline.
            var edge = foot.Meet(middle + d * .16f, -d, .16f) + d * outward;
            return sole.Add(edge with { Y = up * high }, Vector3.UnitY, Vector3.One, Paint.Second);
        }, closed: true);
        t.Trim(Stuff.Cloth, sole.SmoothNormals().Away(middle));
    }
}
