using SkiaSharp;

namespace Ginkgo;

/// <summary>A decoded picture: four bytes a pixel (red, green, blue, alpha), colours multiplied by alpha, upper row first.</summary>
public sealed class Pixels(int width, int height, byte[] bytes)
{
    public int Width => width;
    public int Height => height;
    public byte[] Bytes => bytes;

    /// <summary>Reads a PNG, JPEG or WebP picture; any thread may do it. Nothing comes back from bytes that are no picture.</summary>
    public static Pixels? Decode(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec is null)
            return null;
        var info = Info(codec.Info.Width, codec.Info.Height);
        var bytes = new byte[info.BytesSize];
        unsafe
        {
            fixed (byte* start = bytes)
                if (codec.GetPixels(info, (nint)start) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
                    return null;
        }
        return new(info.Width, info.Height, bytes);
    }

    /// <summary>A part of the picture, counted from the upper left corner.</summary>
    public Pixels Cut(int left, int top, int partWidth, int partHeight)
    {
        var part = new byte[partWidth * partHeight * 4];
        for (var row = 0; row < partHeight; row++)
            Array.Copy(bytes, ((top + row) * width + left) * 4, part, row * partWidth * 4, partWidth * 4);
        return new(partWidth, partHeight, part);
    }

    /// <summary>Lays another picture over this one, at a distance from the upper left corner.</summary>
    public void Paste(Pixels part, int left, int top)
    {
        for (var row = 0; row < part.Height; row++)
            Array.Copy(part.Bytes, row * part.Width * 4, bytes, ((top + row) * width + left) * 4, part.Width * 4);
    }

    public byte[] ToPng()
    {
        unsafe
        {
            fixed (byte* start = bytes)
            {
                using var map = new SKPixmap(Info(width, height), (nint)start);
                using var data = map.Encode(SKEncodedImageFormat.Png, 100)
                    ?? throw new InvalidOperationException("The picture can't be written");
                return data.ToArray();
            }
        }
    }

    static SKImageInfo Info(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
}
