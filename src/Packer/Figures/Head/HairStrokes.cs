using Packer.Figures.Body;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Head;

/// <summary>What several hairdos have in common.</summary>
static class HairStrokes
{
    public static HairEdge[] Nape(Side side) => HairDresser.Nape(side);

    public static HairMass CombedBack(HairDresser d)
    {
        float low = d.IsFemale ? 1.1f : 0;
        var m = d.Mass(180, 84, 2.8f, Nape,
        [
            d.OnFace(-9.5f, 15.4f, 1.4f), d.OnFace(-8.3f, 19.4f - low, 1.8f), d.OnFace(-5, 22.2f - low, 2.1f), d.OnFace(0, 23.4f - low, 2.2f),
            d.OnFace(5, 22.2f - low, 2.1f), d.OnFace(8.3f, 19.4f - low, 1.8f), d.OnFace(9.5f, 15.4f, 1.4f),
        ], round: 1.7f, relief: .24f);
        d.Add(m, 6, 15);
        d.Shadow(m, 5.5f, 12.5f, .9f);
        d.Soften(m, 5.6f, 12.4f);
        if (d.IsFemale)
            d.Earrings();
        return m;
    }

    /// <summary>Hair that hangs to both sides of a parting in the middle.</summary>
    public static HairMass Curtain(HairDresser d, Func<Side, HairEdge[]> side, float curl)
    {
        float low = d.IsFemale ? 1.2f : .6f;
        var m = d.Mass(180, 82, 3.6f, side,
        [
            d.OnFace(-9.2f, 14.0f, 2), d.OnFace(-8.0f, 18.2f - low, 2.3f), d.OnFace(-5.4f, 21.2f - low, 2.5f), d.OnFace(-2.2f, 23.0f - low, 2.4f), d.OnFace(0, 23.6f - low, 2.0f),
            d.OnFace(2.2f, 23.0f - low, 2.4f), d.OnFace(5.4f, 21.2f - low, 2.5f), d.OnFace(8.0f, 18.2f - low, 2.3f), d.OnFace(9.2f, 14.0f, 2),
        ], curl: curl, round: 1.5f, full: .2f);
        d.Add(m, 6, 26);
        float middle = side(Packer.Figures.Body.Side.Left).Length + 4;
        d.Shadow(m, middle - 3.4f, middle + 3.4f);
        foreach (float x in (float[])[1, -1])
            d.Lock(4.8f, .7f, 1.9f, d.Before(-x * .5f, 23.9f - low, 1.6f), d.Before(x * 2.4f, 23.2f - low, 2.7f), d.Before(x * 5.4f, 21.4f - low, 2.9f), d.Before(x * 8.2f, 17.8f - low, 2.6f), d.Before(x * 9.6f, 13.0f, 2.0f));
        return m;
    }

    /// <summary>
    /// Locks that fall from the mass over the forehead: each starts at a place on the edge (u) and ends in a point at (x, y) on the face.
    /// The later ones lie over the earlier ones.
    /// </summary>
    public static void Fringe(HairDresser d, HairMass m, params ReadOnlySpan<(float U, float X, float Y, float Wide)> locks)
    {
        foreach (var (u, x, y, wide) in locks)
        {
            Vector3 edge = d.Head.InUnits(m.At(u, .97f)), o = Vector3.Normalize(m.At(u, .62f) - d.Head.Centre) * d.Head.Unit;
            float over = MathF.Max(edge.Y, y + 1.2f), thick = d.Head.Distance(m.At(u, .80f)) / d.Head.Unit; // it has to stay outside of the mass
            d.Lock(wide, .80f, 1.1f, m.At(u - .30f, .20f), m.At(u - .2f, .42f) + o * .08f, m.At(u - .1f, .66f) + o * .20f,
                d.Before(Lerp(edge.X, x, .22f), Lerp(over, y, .08f), thick + .25f), d.Before(Lerp(edge.X, x, .66f), Lerp(over, y, .62f), thick * .55f + .3f), d.Before(x, y, .45f));
        }
    }

    /// <summary>A step off the mass at a place of its edge, in head units.</summary>
    public static Vector3 Lift(HairDresser d, float u, float by) => Direction((u - 10) * 12, 50) * (by * d.Head.Unit);
}
