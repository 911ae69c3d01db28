using Quorvel.Core.Linq;
using Quorvel.Core.Logging;

namespace Quorvel.Stage.Core.Asset.Models;

/// <summary>Loads whatever the open archives hold under a name. Nothing at all is an answer, too.</summary>
public sealed class ResourceAssetLoader(SmartObjectManager smartObjectManager) : AssetLoader(smartObjectManager)
{
    const string Root = "assets/resources/";

    /// <summary>The name as archives have it: small letters, without the folder of all resources and without an extension.</summary>
    public static void NormalizeName(ref string name)
    {
        name = name.ToLowerInvariant();
        if (name.StartsWith(Root, StringComparison.Ordinal))
            name = name[Root.Length..];
        var dot = name.LastIndexOf('.');
        if (dot > name.LastIndexOf('/') && dot < name.Length - 1)
            name = name[..dot];
    }

    protected override string Normalize(string name)
    {
        NormalizeName(ref name);
        return name;
    }

    protected override async Task<SmartObject[]> Load(string name) =>
        [.. (await StageEx.LoadAllAssetAsync(name)).TrySelect(Wrap, Logger.Exception)];
}
