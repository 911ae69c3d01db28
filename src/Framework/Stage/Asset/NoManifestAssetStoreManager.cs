/*
 * Loads assets by name straight through the resource loader, with no manifest read first. A
 * request is logged, its name normalised and, when bundles are in use, checked against the packed
 * folder before the loader gets it.
 */
using Quorvel.Core.Logging;
using Quorvel.Stage.Core.Asset.Models;

namespace Quorvel.Stage.Core.Asset;

/// <summary>What is in the open archives anyway.</summary>
public sealed class NoManifestAssetStoreManager(
    string path, Lazy<AssetManager> assetManager, Lazy<ResourceAssetLoader> smartResource,
    Lazy<AssetBundleLoader.Factory> smartAssetBundleFactory, Lazy<ManifestManager.Factory> manifestManagerFactory)
    : AssetStoreManager(path, assetManager, smartResource, smartAssetBundleFactory, manifestManagerFactory)
{
    /// <summary>
    /// Compared ordinally, so it has to be written in the form that NormalizeName produces.
    /// </summary>
    const string Packed = "assets/resources/packed";

    public delegate NoManifestAssetStoreManager Factory(string path);

    public override void Load() { }

    public override async Task<SmartObject[]> GetAssetsAsync(string name)
    {
        Logger.Debug($"{GetType().Name} GetAssetsAsync: {name}");
        // Rewrites the name in place; the check, the loading and the second log entry all use the
        // new form.
        NormalizeName(ref name);
        // With bundles in use, "assets/resources/packed/a" passes and "assets/resources/b" throws.
        // Without them, no name is refused. The exception reaches the caller when the task is
        // awaited.
        if (AssetManager.Value.UsingBundle && !name.StartsWith(Packed, StringComparison.Ordinal))
            throw new Exception("NoManifestAssetStoreManager only load resources from packed");
        var assets = await SmartResource.Value.LoadAssetsTaskAsync(name);
        LogLoaded(name, assets);
        return assets;
    }
}
