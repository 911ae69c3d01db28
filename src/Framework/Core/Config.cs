namespace Quorvel.Core;

/// <summary>The library's constants.</summary>
public static class Config
{
    /// <summary>Bytes in one chunk of a file copy, a download or a whole-stream read.</summary>
    public const int BufferSize = 81920;

    public static int MaxConcurrentCount => SystemInfo.ProcessorCount / 2;
}
