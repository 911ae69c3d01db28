using System.Runtime.InteropServices;
using SkiaSharp;

namespace Packer;

/// <summary>How much of each cell of a picture's body is covered: what a click needs to know.</summary>
public static class AlphaMap
{
    const int CellSize = 4;
    const int MostCells = 32;
    const byte Opaque = 250;

    public static SpriteData AddTo(SpriteData sprite, Painting painting)
    {
        var columns = Cells(sprite.Size.X);
        var rows = Cells(sprite.Size.Y);
        var alphas = new byte[columns * rows];
        var left = sprite.Margin.Left * Painter.Scale;
        var top = sprite.Margin.Top * Painter.Scale;
        var width = sprite.Size.X * Painter.Scale / columns;
        var height = sprite.Size.Y * Painter.Scale / rows;
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < columns; column++)
                alphas[row * columns + column] = Highest(painting.Pixels, left + column * width, top + row * height, width, height);
        }
        return alphas.AsSpan().IndexOfAnyInRange((byte)0, (byte)(Opaque - 1)) < 0
            ? sprite with { IsOpaque = IsOpaque(sprite, painting) }
            : sprite with { Alphas = alphas, AlphaColumns = columns };
    }

    static bool IsOpaque(SpriteData sprite, Painting painting) =>
        sprite.Margin == default && MemoryMarshal.Cast<byte, uint>(painting.Pixels.GetPixelSpan()).IndexOfAnyInRange(0u, 0xfeffffffu) < 0;

    static int Cells(float length) => Math.Clamp((int)MathF.Ceiling(length / CellSize), 1, MostCells);

    static byte Highest(SKBitmap pixels, float left, float top, float width, float height)
    {
        var x = Math.Clamp((int)left, 0, pixels.Width);
        var end = Math.Clamp((int)MathF.Ceiling(left + width), 0, pixels.Width);
        var bottom = Math.Min(pixels.Height, top + height);
        var highest = 0u;
        for (var y = Math.Max(0, (int)top); y < bottom; y++)
        {
            // The upper byte of a pixel is its alpha, so that the highest number is the one that covers most.
            foreach (var pixel in MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan()).Slice(y * pixels.Width + x, Math.Max(0, end - x)))
                highest = Math.Max(highest, pixel);
        }
        return (byte)(highest >> 24);
    }
}
