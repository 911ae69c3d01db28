using System.Numerics;

namespace Ginkgo;

/// <summary>The pointer moves during a drag that began here.</summary>
public interface IDrag
{
    void OnDrag(PointerEvent pointer);

    /// <summary>Whether a drag that begins in this direction is meant for it. If not, the next one upwards is asked.</summary>
    bool TakesDrag(Vector2 way) => true;
}
