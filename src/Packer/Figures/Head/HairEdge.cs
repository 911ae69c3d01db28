namespace Packer.Figures.Head;

/// <summary>
/// A point of the hair's edge: azimuth and elevation on the skull, how far the hair hangs down from there (head units), and how thick the mass is above it.
/// </summary>
public readonly record struct HairEdge(float Azimuth, float Elevation, float Drop = 0, float Volume = 2.4f);
