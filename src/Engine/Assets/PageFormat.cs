namespace Ginkgo;

/// <summary>How textures lie in archives: width, height, and the pixels as <see cref="Pixels"/> describes them.</summary>
public static class PageFormat
{
    const int HeaderLength = 2 * sizeof(int);

    public static byte[] Write(Pixels pixels) =>
        [.. BitConverter.GetBytes(pixels.Width), .. BitConverter.GetBytes(pixels.Height), .. pixels.Bytes];

    /// <summary>Reads the size; the pixels follow on a worker when somebody needs them.</summary>
    internal static Texture2D Read(Archive archive, ArchiveEntry entry)
    {
        using var reader = new BinaryReader(archive.OpenStart(entry));
        var (width, height) = (reader.ReadInt32(), reader.ReadInt32());
        return entry.Size == HeaderLength + width * height * 4L
            ? new(entry.Name, width, height, () => ReadPixels(archive, entry))
            : throw new InvalidDataException("its size is wrong");
    }

    static byte[] ReadPixels(Archive archive, ArchiveEntry entry)
    {
        var pixels = new byte[entry.Size - HeaderLength];
        try
        {
            using var stream = archive.Open(entry);
            stream.ReadExactly(stackalloc byte[HeaderLength]);
            stream.ReadExactly(pixels);
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException)
        {
            archive.Report(entry, exception);
        }
        return pixels;
    }
}
