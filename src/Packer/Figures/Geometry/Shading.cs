using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Geometry;

/// <summary>Contact shadows: how much of the sky a vertex sees, by five looks along its normal into a field.</summary>
public static class Shading
{
    public static Draft Shade(this Draft draft, Field f, float strength = 1, float step = .018f) => draft.EachAtOnce((ref v) =>
    {
        float closed = 0, weight = 1;
        for (int k = 1; k <= 5; k++)
        {
            float d = step * k;
            closed += weight * MathF.Max(0, d - f(v.Place + v.Normal * d)) / d;
            weight *= .75f;
        }
        v.Light *= Clamp01(1 - strength * closed * .42f);
    });
}
