using System.Numerics;

namespace Ginkgo;

/// <summary>A component, for instance a mask, that decides where the pointer reaches the graphics on and below its object.</summary>
public interface IRaycastFilter
{
    /// <param name="point">A place in the object's own space.</param>
    bool LetsThrough(Vector2 point);
}
