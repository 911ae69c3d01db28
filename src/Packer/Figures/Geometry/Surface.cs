namespace Packer.Figures.Geometry;

/// <summary>Anything that ornaments can be laid on: gives the nearest point of it, and the normal there.</summary>
public delegate Vector3 Surface(Vector3 near, out Vector3 normal);
