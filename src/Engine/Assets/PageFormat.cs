namespace Ginkgo;

/// <summary>
/// How textures lie in archives: width, height, and the pixels as <see cref="Pixels"/> describes them.
/// A copy of half the size lies beside each, for windows that show no more.
/// </summary>
public static class PageFormat
{
    /// <summary>Raised when pages are to be packed anew, though their pictures are the same.</summary>
    public const int Version = 2;

    const int HeaderLength = 2 * sizeof(int);

    public static byte[] Write(Pixels pixels) =>
        [.. BitConverter.GetBytes(pixels.Width), .. BitConverter.GetBytes(pixels.Height), .. pixels.Bytes];

    /// <summary>Reads the size; the pixels follow on a worker when somebody needs them.</summary>
    internal static Texture2D Read(Archive archive, ArchiveEntry entry)
    {
        using var reader = new BinaryReader(archive.OpenStart(entry));
        var (width, height) = (reader.ReadInt32(), reader.ReadInt32());
        return entry.Size == HeaderLength + width * height * 4L
            ? new(entry.Name, width, height, halvings => ReadPixels(archive, entry, width, height, halvings))
            : throw new InvalidDataException("its size is wrong");
    }

    static Pixels ReadPixels(Archive archive, ArchiveEntry entry, int width, int height, int halvings)
    {
        var half = halvings > 0 ? archive.Find(AssetKind.HalfTexture, entry.Path) : null;
        var pixels = half == null
            ? ReadPixels(archive, entry, width, height)
            : ReadPixels(archive, half, Math.Max(width / 2, 1), Math.Max(height / 2, 1));
        for (var done = half == null ? 0 : 1; done < halvings; done++)
            pixels = pixels.Halve();
        return pixels;
    }

    static Pixels ReadPixels(Archive archive, ArchiveEntry entry, int width, int height)
    {
        var pixels = GC.AllocateUninitializedArray<byte>(width * height * 4);
        try
        {
            using var stream = archive.Open(entry);
            stream.ReadExactly(stackalloc byte[HeaderLength]);
            stream.ReadExactly(pixels);
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException)
        {
            Array.Clear(pixels);
            archive.Report(entry, exception);
        }
        return new(width, height, pixels);
    }
}
