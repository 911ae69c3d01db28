using System.IO.Compression;
using Ginkgo;

namespace Packer;

/// <summary>An asset as it will lie in an archive.</summary>
/// <param name="Size">Its length once it is unpacked; equal to that of <paramref name="Stored"/> if it isn't compressed.</param>
public sealed record PackedAsset(AssetKind Kind, string Path, byte[] Stored, int Size)
{
    public string Name => Path[(Path.LastIndexOf('/') + 1)..];

    public uint Checksum { get; } = ArchiveIndex.Checksum(Stored);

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
        if (Size == Stored.Length)
            return Stored;
        var content = new byte[Size];
        using var inflated = new DeflateStream(new MemoryStream(Stored), CompressionMode.Decompress);
        inflated.ReadExactly(content);
        return content;
    }
}
