using Packer.Figures.Geometry;

namespace Packer.Figures;

/// <summary>A piece of surface of one stuff.</summary>
/// <param name="Hides">Whether what lies well below it can't be seen: cloth does, cords and embroidery don't.</param>
public sealed record Part(Stuff Stuff, Draft Draft, bool Hides = false);
