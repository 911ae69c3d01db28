using System.IO.Compression;

namespace Quorvel.Core.Compression;

public sealed class GZipCompressor
{
    /// <summary>Packs the rest of the stream, which stays open.</summary>
    public Stream Compress(Stream stream, CompressionLevel compressionLevel = CompressionLevel.Fastest)
    {
        var packed = new MemoryStream();
        using (var encoder = new GZipStream(packed, compressionLevel, leaveOpen: true))
            stream.CopyTo(encoder, Config.BufferSize);
        packed.Position = 0;
        return packed;
    }

    /// <summary>Unpacks the stream and closes it.</summary>
    public Stream Decompress(Stream stream)
    {
        var unpacked = new MemoryStream();
        using (var decoder = new GZipStream(stream, CompressionMode.Decompress))
            decoder.CopyTo(unpacked, Config.BufferSize);
        unpacked.Position = 0;
        return unpacked;
    }
}
