namespace Ginkgo;

/// <summary>A picture that the graphics card can draw: an atlas page, a page of glyphs, what a camera sees.</summary>
public abstract class Texture(string name, int width, int height) : IAsset, IDisposable
{
    public string Name => name;
    public int Width { get; private protected set; } = width;
    public int Height { get; private protected set; } = height;

    /// <summary>Whether the first row is the lowest, as in everything that the graphics card has drawn itself.</summary>
    internal virtual bool IsBottomUp => false;

    /// <summary>Brings the picture to the graphics card if it isn't there yet, and gives its OpenGL name.</summary>
    internal abstract uint Prepare(GraphicsDevice device);

    public abstract void Dispose();
}
