namespace Quorvel;

/// <summary>Where the bytes of a file lie: inside another file, or a whole one.</summary>
public readonly record struct AssetLocation(string Path, long Offset, long Size);
