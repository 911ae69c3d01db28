namespace Quorvel;

/// <summary>The version file: what each version of the program that is still about has to do.</summary>
public sealed class VersionConfig
{
    public List<VersionInfo> versions { get; } = [];

    /// <summary>The page from which a newer program can be had.</summary>
    public string url { get; set; } = "";
}
