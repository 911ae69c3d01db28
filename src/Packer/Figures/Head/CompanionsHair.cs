using Packer.Figures.Body;
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;
using static Packer.Figures.Head.HairStrokes;

namespace Packer.Figures.Head;

/// <summary>Hair that only the house's companions have, as on their portraits.</summary>
static class CompanionsHair
{
    /// <summary>A bald crown; what is left stands in tufts over the ears.</summary>
    public static void Bald(HairDresser d)
    {
        // The edge runs once around the band of hair, so its azimuths go on counting behind the head.
        HairEdge[] Low(Side s) => [.. HairDresser.Nape(s, -46, 1.2f).Select(e => s == Side.Left ? e with { Azimuth = e.Azimuth - 360 } : e)];
        var m = d.Mass(180, 4, 1.3f, Low,
        [
            new(-74, 3, 0, .9f), new(-84, 15, 0, 1.3f), new(-108, 18, 0, 1.4f), new(-140, 16, 0, 1.3f), new(-180, 14, 0, 1.2f),
            new(-220, 16, 0, 1.3f), new(-252, 18, 0, 1.4f), new(-276, 15, 0, 1.3f), new(-286, 3, 0, .9f),
        ], round: 1.2f, full: .2f);
        d.Add(m, 5, 12);
        // Above and behind each ear it stands off in soft tufts, melted together.
        var tufts = new List<Field>();
        foreach (float x in (float[])[1, -1])
            foreach (var (y, z, r) in (ReadOnlySpan<(float, float, float)>)[(16.2f, 1.0f, 2.0f), (13.6f, -2.8f, 2.9f), (17.2f, -2.6f, 2.5f), (10.2f, -5.0f, 2.6f), (14.6f, -6.6f, 2.9f), (18.0f, -6.4f, 2.2f)])
                tufts.Add(Fields.Ellipsoid(d.Head.At(x * (10.9f - .045f * z * z), y, z), V(r * .72f, r * 1.2f, r) * d.Head.Unit, Quaternion.Identity));
        d.AddNet(p => tufts.Aggregate(1f, (distance, tuft) => SoftMin(distance, tuft(p), .007f)), p => d.Head.Distance(p) + .3f * d.Head.Unit);
    }

    /// <summary>Two standing loops on the crown, a middle parting, and the rest long down the back: hair for the stage.</summary>
    public static void Cloud(HairDresser d)
    {
        d.CoversEars = true;
        HairEdge[] Side(Side s) =>
        [
            new(s.Sign * 180, -8, 34, 1.9f), new(s.Sign * 152, -8, 33, 2.1f), new(s.Sign * 130, -8, 28, 2.4f), new(s.Sign * 112, -7, 16, 2.5f),
            new(s.Sign * 96, -6, 8.5f, 2.7f), new(s.Sign * 82, -4, 7.0f, 2.7f), new(s.Sign * 70, 1, 4.5f, 2.4f),
        ];
        Curtain(d, Side, 1.6f);
        foreach (float x in (float[])[1, -1])
        {
            Vector3 foot = d.Head.At(x * 1.6f, 30.5f, -1.2f);
            Vector3[] loop = [foot, d.Head.At(x * 1.2f, 35.0f, -1.2f), d.Head.At(x * 3.4f, 39.2f, -1.4f), d.Head.At(x * 6.8f, 38.6f, -1.6f), d.Head.At(x * 7.6f, 34.4f, -1.6f), d.Head.At(x * 5.4f, 30.4f, -1.4f)];
            d.Add(new Draft(d.Coarse).Tube(loop, t => (1.55f + .25f * MathF.Sin(t * 3.14f)) * d.Head.Unit, Vector3.One, 9, 26, .8f));
        }
        d.Coil(d.Head.At(0, 31.2f, -1.0f), V(3.2f, 2.0f, 2.8f), V(0, .4f, 1), 1);
    }

    /// <summary>The same thirty years later: the forehead has grown at the temples, and the sides are grey.</summary>
    public static void Receding(HairDresser d)
    {
        MensHair.CombedFrom(d, 25.2f, 24.2f);
        d.Grey(q => MathF.Abs(q.X) > 8.4f && q.Y < 18.4f + 1.5f * MathF.Sin(MathF.Atan2(q.X, q.Z) * 34));
    }
}
