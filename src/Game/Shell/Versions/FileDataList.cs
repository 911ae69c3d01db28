namespace Quorvel;

/// <summary>An index of files: what the server offers, or what is here.</summary>
public sealed class FileDataList
{
    public List<FileData> Files { get; set; } = [];

    /// <summary>Files that the program has brought along, and that can't be used.</summary>
    public List<FileData> Refused { get; set; } = [];
}
