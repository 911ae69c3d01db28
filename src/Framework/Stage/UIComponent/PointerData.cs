using System.Numerics;

namespace Quorvel.Stage.Core.UIComponent;

/// <summary>A pointer that drags.</summary>
/// <param name="Delta">The way since its previous place.</param>
public readonly record struct PointerData(int Id, Vector2 StartPosition, Vector2 Position, Vector2 Delta);
