namespace Quorvel;

/// <summary>An index of files: what the server offers, or what is here.</summary>
public sealed class FileDataList
{
    public List<FileData> Files { get; set; } = [];
}
