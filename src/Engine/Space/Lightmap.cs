using System.Numerics;

namespace Ginkgo;

/// <summary>Light that was worked out beforehand for a surface, and dims and tints what the light of the scene makes of it.</summary>
/// <param name="Color">White where nothing is dimmed. It lies where the mesh has its material's picture.</param>
/// <param name="Direction">Where that light came from. It is only kept: the tones of a surface follow the lantern of the scene.</param>
/// <param name="Place">The part of the picture that belongs to the surface: its size, then its corner.</param>
public sealed record Lightmap(Texture Color, Texture? Direction, Vector4 Place);
