using System.Numerics;
using SkiaSharp;

namespace Ginkgo;

/// <summary>A texture that fills with letters, in rows of about their height.</summary>
sealed class GlyphPage : IDisposable
{
    const int Side = 1024;
    const int Gap = 1;

    readonly SKBitmap pixels = new(new SKImageInfo(Side, Side, SKColorType.Alpha8, SKAlphaType.Premul));
    readonly SKCanvas canvas;
    readonly List<(int Top, int Height, int End)> rows = [];
    SKRectI changed;
    int bottom;

    public GlyphPage(int number)
    {
        canvas = new(pixels);
        canvas.Clear();
        Texture = Texture2D.CreateMask($"letters {number}", Side, Side);
    }

    public Texture2D Texture { get; }

    /// <summary>Draws a letter where there is room; nothing comes back from a full page.</summary>
    public Glyph? Add(SKTextBlob letter, SKRectI bounds, SKPaint paint)
    {
        if (FindRoom(bounds.Width + Gap, bounds.Height + Gap) is not var (x, y))
            return null;
        canvas.DrawText(letter, x - bounds.Left, y - bounds.Top, paint);

        var place = SKRectI.Create(x, y, bounds.Width, bounds.Height);
        changed = changed.IsEmpty ? place : SKRectI.Union(changed, place);
        return new(this, new(bounds.Left, -bounds.Bottom, bounds.Width, bounds.Height),
            new Vector2(place.Left, place.Bottom) / Side, new Vector2(place.Right, place.Top) / Side);
    }

    (int X, int Y)? FindRoom(int width, int height)
    {
        for (var i = 0; i < rows.Count; i++)
        {
            var (top, rowHeight, end) = rows[i];
            if (height > rowHeight || height < rowHeight * 3 / 4 || end + width > Side)
                continue;
            rows[i] = (top, rowHeight, end + width);
            return (end, top);
        }
        if (bottom + height > Side || width > Side)
            return null;
        rows.Add((bottom, height, width));
        bottom += height;
        return (0, bottom - height);
    }

    /// <summary>Brings new letters to the graphics card.</summary>
    public unsafe void Send(GraphicsDevice device)
    {
        if (changed.IsEmpty)
            return;
        var start = (byte*)pixels.GetPixels() + changed.Top * pixels.RowBytes + changed.Left;
        Texture.Update(device, changed.Left, changed.Top, changed.Width, changed.Height, start, pixels.RowBytes);
        changed = SKRectI.Empty;
    }

    public void Dispose()
    {
        Texture.Dispose();
        canvas.Dispose();
        pixels.Dispose();
    }
}
