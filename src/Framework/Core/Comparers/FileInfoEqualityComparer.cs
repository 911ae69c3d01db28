namespace Quorvel.Core.Comparers;

/// <summary>Files are equal when their paths are, whatever the letter case.</summary>
public sealed class FileInfoEqualityComparer : IEqualityComparer<FileInfo>
{
    public bool Equals(FileInfo? x, FileInfo? y) => StringComparer.OrdinalIgnoreCase.Equals(x!.FullName, y!.FullName);

    public int GetHashCode(FileInfo obj) => StringComparer.OrdinalIgnoreCase.GetHashCode(obj.FullName);
}
