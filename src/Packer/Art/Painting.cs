using System.Numerics;
using Ginkgo;
using SkiaSharp;

namespace Packer;

/// <summary>A picture as it was drawn, at twice its design size, cut down to what can be seen of it.</summary>
/// <param name="Left">Where the cut begins in the whole drawing, in pixels.</param>
public sealed record Painting(Picture Picture, SKBitmap Pixels, int Left, int Top, int Width, int Height)
{
    /// <summary>How far the cut reaches beyond the body, in design units.</summary>
    public Borders Margin => new(
        Picture.Margin.Left - Left / Painter.Scale,
        Picture.Margin.Top - Top / Painter.Scale,
        (Left + Width) / Painter.Scale - Picture.Margin.Left - Picture.Size.X,
        (Top + Height) / Painter.Scale - Picture.Margin.Top - Picture.Size.Y);
}
