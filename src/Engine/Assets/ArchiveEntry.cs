namespace Ginkgo;

/// <summary>Where one asset lies in its archive, and what it is called.</summary>
/// <param name="Path">Its whole name, "icons/back". The last part alone serves too where <paramref name="HasShortName"/> says so.</param>
/// <param name="Offset">Counted from the first byte after the index.</param>
/// <param name="Length">Bytes in the archive; fewer than <paramref name="Size"/> if they are compressed.</param>
public sealed record ArchiveEntry(AssetKind Kind, string Path, bool HasShortName, long Offset, int Length, int Size, uint Checksum)
{
    public string Name { get; } = Path[(Path.LastIndexOf('/') + 1)..];

    public bool IsCompressed => Length != Size;
}
