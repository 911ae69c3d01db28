namespace Ginkgo;

/// <summary>A picture that the graphics card can draw: an atlas page, a page of glyphs, what a camera sees.</summary>
public abstract class Texture(int width, int height)
{
    public int Width { get; protected set; } = width;
    public int Height { get; protected set; } = height;
}
