using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures;

/// <summary>What the house sews with, whatever the garment's own colours.</summary>
static class Palette
{
    public static readonly Vector3 Gold = Hex("E9BE6E"), Red = Hex("C8371F"), Jade = Hex("5FC7AD"), Linen = Hex("F3E6C8");
}
