namespace Packer.Figures.Geometry;

/// <summary>Distance from a point to a surface in metres, negative inside. Bodies, clothes and pets are all built from these.</summary>
public delegate float Field(Vector3 point);
