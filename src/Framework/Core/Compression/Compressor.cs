namespace Quorvel.Core.Compression;

/// <summary>The ready compressors.</summary>
public static class Compressor
{
    public static GZipCompressor GZip { get; } = new();
}
