/*
 * Adds nothing to AssetStoreManager but a Factory that needs only the path; the constructor hands
 * its lazily made helpers straight on to the base.
 */
using Quorvel.Stage.Core.Asset.Models;

namespace Quorvel.Stage.Core.Asset;

/// <inheritdoc/>
public sealed class GeneralAssetStoreManager(
    string path, Lazy<AssetManager> assetManager, Lazy<ResourceAssetLoader> smartResource,
    Lazy<AssetBundleLoader.Factory> smartAssetBundleFactory, Lazy<ManifestManager.Factory> manifestManagerFactory)
    : AssetStoreManager(path, assetManager, smartResource, smartAssetBundleFactory, manifestManagerFactory)
{
    public delegate GeneralAssetStoreManager Factory(string path);
}
