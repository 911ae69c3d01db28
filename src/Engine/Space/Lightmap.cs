using System.Numerics;

namespace Ginkgo;

/// <summary>Light that was worked out beforehand for a surface. The shaders here light everything anew, so it is only kept.</summary>
/// <param name="Place">The part of the picture that belongs to the surface: its size, then its corner.</param>
public sealed record Lightmap(Texture Color, Texture? Direction, Vector4 Place);
