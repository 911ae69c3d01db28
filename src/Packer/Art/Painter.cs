using System.Xml;
using SkiaSharp;
using Svg.Skia;

namespace Packer;

/// <summary>Draws SVG pictures at twice their design size.</summary>
public sealed class Painter(HouseFonts fonts, FaultList faults)
{
    public const float Scale = 2;

    /// <summary>Pages are also shown at half and a quarter of their size; on this grid no picture runs into its neighbour there.</summary>
    public const int Grid = 4;

    /// <summary>A larger picture has a page to itself.</summary>
    public const int LargestShared = 1000;

    public Painting? Draw(Picture picture)
    {
        var width = (int)MathF.Ceiling(picture.Canvas.X * Scale);
        var height = (int)MathF.Ceiling(picture.Canvas.Y * Scale);
        // A clear rim gives turned and moving pictures soft edges. Large ones are clamped at theirs.
        var rim = IsLarge(picture) ? 0 : Grid;
        using var pixels = new SKBitmap(new SKImageInfo(width + 2 * rim, height + 2 * rim, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(pixels);
        canvas.Clear(SKColors.Transparent);
        canvas.Translate(rim, rim);
        canvas.Scale(Scale * picture.Zoom);
        if (!Draw(picture, canvas))
            return null;

        var seen = picture.Slice == default ? Seen(picture, pixels, rim) : new SKRectI(0, 0, pixels.Width, pixels.Height);
        using var cut = new SKBitmap();
        pixels.ExtractSubset(cut, seen);
        return new(picture, cut.Copy(), seen.Left - rim, seen.Top - rim, seen.Width, seen.Height);
    }

    public static bool IsLarge(Picture picture) => MathF.Max(picture.Canvas.X, picture.Canvas.Y) * Scale > LargestShared;

    bool Draw(Picture picture, SKCanvas canvas)
    {
        try
        {
            using var svg = new SKSvg();
            svg.Settings.TypefaceProviders!.Insert(0, fonts);
            if (svg.Load(new MemoryStream(picture.Svg)) is { } drawing)
            {
                canvas.DrawPicture(drawing);
                return true;
            }
            faults.Add(picture.File, 1, "this is no SVG picture");
        }
        catch (XmlException exception)
        {
            faults.Add(picture.File, exception.LineNumber, exception.Message);
        }
        return false;
    }

    /// <summary>The part of the drawing in which something shows, with a rim, on the grid that begins at the body's corner.</summary>
    static SKRectI Seen(Picture picture, SKBitmap pixels, int rim)
    {
        var left = pixels.Width;
        var top = pixels.Height;
        var right = 0;
        var bottom = 0;
        var colors = pixels.GetPixelSpan();
        for (var y = 0; y < pixels.Height; y++)
        {
            var row = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(colors.Slice(y * pixels.RowBytes, pixels.Width * 4));
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
            top = Math.Min(top, y);
            bottom = y + 1;
        }
        if (right == 0)
            return new(0, 0, Grid, Grid);
        var x = (int)(picture.Margin.Left * Scale) + rim;
        var y0 = (int)(picture.Margin.Top * Scale) + rim;
        return new(
            Math.Max(0, Down(left, x) - rim), Math.Max(0, Down(top, y0) - rim),
            Math.Min(pixels.Width, Up(right, x) + rim), Math.Min(pixels.Height, Up(bottom, y0) + rim));

        static int Down(int value, int from) => from + (int)MathF.Floor((value - from) / (float)Grid) * Grid;
        static int Up(int value, int from) => from + (int)MathF.Ceiling((value - from) / (float)Grid) * Grid;
    }
}
