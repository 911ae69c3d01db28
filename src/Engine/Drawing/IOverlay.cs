using System.Numerics;

namespace Ginkgo;

/// <summary>Something that is no canvas and yet has its place between canvases: bursts, things in 3D.</summary>
public interface IOverlay
{
    /// <summary>Higher numbers lie on top; at the same number a canvas lies below.</summary>
    int SortingOrder { get; }

    /// <param name="view">From the world to the window, as canvases are seen: without perspective.</param>
    void Draw(GraphicsDevice device, in Matrix4x4 view);
}
