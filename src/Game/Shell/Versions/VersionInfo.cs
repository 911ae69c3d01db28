using Newtonsoft.Json;

namespace Quorvel;

/// <summary>Where one version of the program finds its servers, and whether it has to be replaced. Null is as good as missing.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class VersionInfo
{
    public const int OfferedUpdate = 1;
    public const int ForcedUpdate = 2;

    public string version { get; set; } = "";
    public int updateType { get; set; }
    public string assetBasePath { get; set; } = "";
    public string gatewayUrl { get; set; } = "";
    public string patchUrl { get; set; } = "";
}
