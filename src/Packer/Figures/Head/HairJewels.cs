using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Head;

/// <summary>What belongs to a hairdo without being hair.</summary>
static class HairJewels
{
    /// <summary>A drop of jade on a golden bead at each ear.</summary>
    public static void Earrings(this HairDresser d)
    {
        // Earrings count as if they lay at the chin, where no hat presses them.
        var chin = d.Head.At(0, 2, 7);
        foreach (var side in d.Joints.Sides)
        {
            var lobe = d.Head.At(side.Side.Sign * 10.6f, 7.7f, -.4f);
            d.Wear(Stuff.Gold, new Draft(d.Coarse).Bead(lobe, new(.0046f), Palette.Gold), chin, side.Ear);
            d.Wear(Stuff.Cloth, new Draft(d.Coarse).Bead(lobe - V(0, .0155f, 0), V(.0054f, .0115f, .0054f), Palette.Jade), chin, side.Ear);
        }
    }

    /// <summary>A barrette of jade with a golden flower, above the left temple, at some height over the skull.</summary>
    public static void Clip(this HairDresser d, float height)
    {
        Vector3 a = d.Head.Skull(40, 43, height), b = d.Head.Skull(50, 26, height - .3f), middle = Vector3.Lerp(a, b, .5f) + Direction(45, 34) * .0025f;
        d.Wear(Stuff.Cloth, new Draft(d.Coarse).Tube([a, middle, b], t => .0074f * MathF.Sqrt(MathF.Max(.05f, 1 - Sq(2 * t - 1))), Palette.Jade, 10, 10), d.UnderHats, d.Joints.Head);
        var flower = new Draft(d.Coarse).Bead(middle + Direction(45, 34) * .0076f, new(.0030f), Palette.Gold, 8);
        var (along, outward) = (Vector3.Normalize(b - a), Direction(45, 34));
        var across = Vector3.Cross(along, outward);
        for (int i = 0; i < 5; i++)
            flower.Bead(middle + outward * .0068f + (along * MathF.Cos(i * 1.2566f) + across * MathF.Sin(i * 1.2566f)) * .0048f, new(.0028f), Palette.Gold, 7);
        d.Wear(Stuff.Gold, flower, d.UnderHats, d.Joints.Head);
    }
}
