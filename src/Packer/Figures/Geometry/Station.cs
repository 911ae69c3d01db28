namespace Packer.Figures.Geometry;

/// <summary>One cross-section of a limb: where it lies along the axis, its half width, its half depth, and how far it is moved forward.</summary>
public readonly record struct Station(float At, float Width, float Depth, float Forward = 0);
