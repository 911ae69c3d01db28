namespace Quorvel.Core.Drawing;

/// <summary>A colour of four bytes.</summary>
public readonly record struct Color(byte R, byte G, byte B, byte A);
