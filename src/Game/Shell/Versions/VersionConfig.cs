using Newtonsoft.Json;

namespace Quorvel;

/// <summary>The version file: what each version of the program that is still about has to do.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class VersionConfig
{
    public List<VersionInfo> versions { get; } = [];

    /// <summary>The page from which a newer program can be had.</summary>
    public string url { get; set; } = "";
}
