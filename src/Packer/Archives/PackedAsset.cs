using System.IO.Compression;

namespace Packer;

/// <summary>An asset as it will lie in an archive. What the cache holds is only read when an archive is really written.</summary>
/// <param name="Length">Its bytes in the archive.</param>
/// <param name="Size">Its length once it is unpacked; equal to <paramref name="Length"/> if it isn't compressed.</param>
/// <param name="Read">Gives the bytes as they lie in the archive.</param>
public sealed record PackedAsset(AssetKind Kind, string Path, int Length, int Size, uint Checksum, Func<byte[]> Read)
{
    public PackedAsset(AssetKind kind, string path, byte[] stored, int size)
        : this(kind, path, stored.Length, size, ArchiveIndex.Checksum(stored), () => stored) { }

    public string Name => Path[(Path.LastIndexOf('/') + 1)..];

    /// <summary>Compresses the bytes if that makes them shorter.</summary>
    public static PackedAsset Compress(AssetKind kind, string path, byte[] content, CompressionLevel level = CompressionLevel.Optimal)
    {
        using var stream = new MemoryStream();
        using (var deflate = new DeflateStream(stream, level, leaveOpen: true))
            deflate.Write(content);
        return stream.Length < content.Length
            ? new(kind, path, stream.ToArray(), content.Length)
            : new(kind, path, content, content.Length);
    }

    public byte[] Unpack()
    {
        if (Size == Length)
            return Read();
        var content = new byte[Size];
        using var inflated = new DeflateStream(new MemoryStream(Read()), CompressionMode.Decompress);
        inflated.ReadExactly(content);
        return content;
    }
}
