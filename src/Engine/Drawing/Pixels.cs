using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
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

    /// <summary>The picture, then a copy of half its size, of half of that, and so on down to a single pixel.</summary>
    public Pixels[] WithSmallerCopies()
    {
        var copies = new List<Pixels> { this };
        while (copies[^1] is { Width: > 1 } or { Height: > 1 })
            copies.Add(copies[^1].Halve());
        return [.. copies];
    }

    /// <summary>A copy of half the size.</summary>
    // It has the most to do when the program starts: nobody can wait for the compiler to notice.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Pixels Halve()
    {
        var (halfWidth, halfHeight) = (Math.Max(width / 2, 1), Math.Max(height / 2, 1));
        var half = new Pixels(halfWidth, halfHeight, GC.AllocateUninitializedArray<byte>(halfWidth * halfHeight * 4));
        var from = MemoryMarshal.Cast<byte, uint>(bytes.AsSpan());
        var to = MemoryMarshal.Cast<byte, uint>(half.Bytes.AsSpan());
        var (right, below) = (Math.Min(width - 1, 1), height > 1 ? width : 0);
        for (var row = 0; row < half.Height; row++)
        {
            var upper = from[(2 * row * width)..];
            for (var column = 0; column < half.Width; column++)
            {
                var at = 2 * column;
                to[row * half.Width + column] = Mean(upper[at], upper[at + right], upper[at + below], upper[at + below + right]);
            }
        }
        return half;
    }

    /// <summary>Mixes four pixels. Two of their four colours are reckoned at once, each with room for its sum.</summary>
    static uint Mean(uint a, uint b, uint c, uint d)
    {
        const uint Colors = 0x00ff00ff, Round = 0x00020002;
        var even = (a & Colors) + (b & Colors) + (c & Colors) + (d & Colors) + Round >> 2 & Colors;
        var odd = (a >> 8 & Colors) + (b >> 8 & Colors) + (c >> 8 & Colors) + (d >> 8 & Colors) + Round >> 2 & Colors;
        return even | odd << 8;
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
