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
            var ankle = t.Joints.Sides[s].Foot.Rest;
            var foot = t.Mannequin.Shape.Foot[s];
            Field upper = p => SoftMax(foot(p) - .0055f, .010f - p.Y, .004f);
            float x = ankle.X;
            var cloth = t.Sew(upper, p => .054f - p.Y + .012f * Smooth(ankle.Z, ankle.Z - .05f, p.Z),
                (V(x - .070f, -.008f, -.10f), V(x + .070f, t.Measures.Ankle + .05f, .20f)), cell: .0105f, shade: .5f);
            Sole(t, foot, V(x, .024f, .030f), 1);
            if (t.Measures.Female)
            {
                t.Hem(cloth, upper, .0045f, .0045f, Palette.Gold, stuff: Stuff.Gold);
                t.On(upper).Cord(.0038f, Paint.Main, 1, V(x - .04f, .050f, .030f), V(x, .085f, .032f), V(x + .04f, .050f, .030f));
            }
            else
                t.Hem(cloth, upper, .0045f, .0045f, Vector3.One, Paint.Second);
        }
    }

    static void Sole(Tailor t, Field foot, Vector3 middle, float high)
    {
        (float Out, float Up)[] profile = [(-.004f, 0), (.0070f, .001f), (.0090f, .008f), (.0080f, .0165f), (-.002f, .0185f)];
        var sole = t.Draft();
        sole.Grid(sole.Steps(40, 20), profile.Length - 1, (a, v) =>
        {
            var d = Direction(a * 360);
            var (outward, up) = profile[(int)MathF.Round(v * (profile.Length - 1))];
            var edge = foot.Meet(middle + d * .16f, -d, .16f) + d * outward;
            return sole.Add(edge with { Y = up * high }, Vector3.UnitY, Vector3.One, Paint.Second);
        }, closed: true);
        t.Trim(Stuff.Cloth, sole.SmoothNormals().Away(middle));
    }
}
