using System.Numerics;
using SkiaSharp;

namespace Ginkgo;

/// <summary>
/// A new picture made of others that lie on one another.
/// Any thread may put it together; all measures are its pixels, y points down.
/// </summary>
public sealed class Collage : IDisposable
{
    readonly SKBitmap bitmap;
    readonly SKCanvas canvas;

    public Collage(int width, int height)
    {
        bitmap = new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        canvas = new(bitmap);
        canvas.Clear();
    }

    /// <summary>Whatever comes next is cut off outside of a rectangle with round corners.</summary>
    public void Frame(Rect place, float upperCorners, float lowerCorners)
    {
        using var frame = new SKRoundRect();
        var upper = new SKPoint(upperCorners, upperCorners);
        var lower = new SKPoint(lowerCorners, lowerCorners);
        frame.SetRectRadii(new(place.X, place.Y, place.Right, place.Top), [upper, upper, lower, lower]);
        canvas.ClipRoundRect(frame, antialias: true);
    }

    /// <param name="corner">The upper left corner of the picture's body.</param>
    /// <param name="scale">Pixels to a design unit.</param>
    /// <param name="dye">A factor on each of its colours, which may be above 1.</param>
    public void Lay(Sprite picture, Vector2 corner, float scale, Color dye)
    {
        using var colors = SKColorFilter.CreateColorMatrix([dye.R, 0, 0, 0, 0, 0, dye.G, 0, 0, 0, 0, 0, dye.B, 0, 0, 0, 0, 0, 1, 0]);
        using var paint = new SKPaint { ColorFilter = colors, IsAntialias = true };
        var (pixels, margin) = (picture.ReadPixels(), picture.Margin);
        var place = SKRect.Create(
            corner.X - margin.Left * scale, corner.Y - margin.Top * scale,
            (picture.Size.X + margin.Width) * scale, (picture.Size.Y + margin.Height) * scale);
        unsafe
        {
            fixed (byte* start = pixels.Bytes)
            {
                var info = new SKImageInfo(pixels.Width, pixels.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
                using var image = SKImage.FromPixels(info, (nint)start);
                canvas.DrawImage(image, place, new SKSamplingOptions(SKFilterMode.Linear), paint);
            }
        }
    }

    public Pixels Finish()
    {
        canvas.Flush();
        return new(bitmap.Width, bitmap.Height, bitmap.Bytes);
    }

    public void Dispose()
    {
        canvas.Dispose();
        bitmap.Dispose();
    }
}
