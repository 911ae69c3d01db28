/*
 * Keeps the latest data of each dragging pointer under its id, in the order in which the drags
 * began.
 */
using System.Numerics;

namespace Quorvel.Stage.Core.UIComponent;

/// <summary>Follows all pointers that drag at the same time.</summary>
public sealed class PointerManager
{
    readonly OrderedDictionary<int, PointerData> pointers = [];

    public PointerData[] Pointers => [.. pointers.Values];

    public void Begin(int pointerId, Vector2 position) => pointers.Add(pointerId, new(pointerId, position, position, default));

    /// <summary>
    /// The way is measured from the place stored last: (1, 1) and then (3, 4) gives (2, 3). An id
    /// without Begin throws.
    /// </summary>
    public void Moved(int pointerId, Vector2 position) =>
        pointers[pointerId] = pointers[pointerId] with { Position = position, Delta = position - pointers[pointerId].Position };

    public void End(int pointerId) => pointers.Remove(pointerId);
}
