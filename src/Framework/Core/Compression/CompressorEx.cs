using System.IO.Compression;

namespace Quorvel.Core.Compression;

public static class CompressorEx
{
    public static Stream CompressGZip(this Stream stream, CompressionLevel compressionLevel = CompressionLevel.Fastest) =>
        Compressor.GZip.Compress(stream, compressionLevel);

    public static Stream DecompressGZip(this Stream stream) => Compressor.GZip.Decompress(stream);
}
