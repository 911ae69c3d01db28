using System.IO.Compression;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Packer;

/// <summary>A picture as it was drawn, at twice its design size, cut down to what can be seen of it.</summary>
/// <param name="Left">Where the cut begins in the whole drawing, in pixels.</param>
public sealed record Painting(Picture Picture, SKBitmap Pixels, int Left, int Top, int Width, int Height) : IDisposable
{
    const int HeaderLength = 4 * sizeof(int);

    /// <summary>How far the cut reaches beyond the body, in design units.</summary>
    public Borders Margin => new(
        Picture.Margin.Left - Left / Painter.Scale,
        Picture.Margin.Top - Top / Painter.Scale,
        (Left + Width) / Painter.Scale - Picture.Margin.Left - Picture.Size.X,
        (Top + Height) / Painter.Scale - Picture.Margin.Top - Picture.Size.Y);

    /// <summary>The painting as the cache keeps it.</summary>
    public PackedAsset ToAsset()
    {
        var content = new byte[HeaderLength + Pixels.ByteCount];
        ((ReadOnlySpan<int>)[Left, Top, Width, Height]).CopyTo(MemoryMarshal.Cast<byte, int>(content.AsSpan(0, HeaderLength)));
        Pixels.GetPixelSpan().CopyTo(content.AsSpan(HeaderLength));
        return PackedAsset.Compress(AssetKind.Texture, Picture.Name, content, CompressionLevel.Fastest);
    }

    public static Painting From(Picture picture, PackedAsset asset)
    {
        var content = asset.Unpack();
        var numbers = MemoryMarshal.Cast<byte, int>(content.AsSpan(0, HeaderLength));
        var pixels = new SKBitmap(new SKImageInfo(numbers[2], numbers[3], SKColorType.Rgba8888, SKAlphaType.Premul));
        Marshal.Copy(content, HeaderLength, pixels.GetPixels(), pixels.ByteCount);
        return new(picture, pixels, numbers[0], numbers[1], numbers[2], numbers[3]);
    }

    public void Dispose() => Pixels.Dispose();
}
