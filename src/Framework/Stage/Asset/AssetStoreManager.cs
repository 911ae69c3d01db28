using System.Collections.Concurrent;
using Ginkgo;
using Quorvel.Core.Linq;
using Quorvel.Core.Logging;
using Quorvel.Core.Tasks;
using Quorvel.Stage.Core.Asset.Models;

namespace Quorvel.Stage.Core.Asset;

/// <summary>A folder with archives, and with a manifest that tells what lies in which.</summary>
public abstract class AssetStoreManager(
    string path, Lazy<AssetManager> assetManager, Lazy<ResourceAssetLoader> smartResource,
    Lazy<AssetBundleLoader.Factory> smartAssetBundleFactory, Lazy<ManifestManager.Factory> manifestManagerFactory) : IAssetStoreManager
{
    /// <summary>The names for which this request is made: those that need each other would ask for each other without end.</summary>
    static readonly AsyncLocal<string[]> onTheWay = new();

    readonly ConcurrentDictionary<string, AssetBundleLoader> _bundleCache = new();
    ManifestManager? _manifestManager;

    protected Lazy<AssetManager> AssetManager => assetManager;
    protected Lazy<ResourceAssetLoader> SmartResource => smartResource;

    public virtual void Load()
    {
        LoadManifest();
        // Templates look for their pictures in the archives that are open when they are first used.
        foreach (var bundle in _manifestManager!.AssetManifest.Bundles ?? [])
        {
            try
            {
                ArchiveTable.Open(PathOf(bundle.Name!));
            }
            catch (InvalidDataException refused)
            {
                Logger.Error(refused.Message);
            }
        }
    }

    public virtual async Task<SmartObject[]> GetAssetsAsync(string name)
    {
        Logger.Debug($"{GetType().Name} GetAssetsAsync: {name}");
        NormalizeName(ref name);
        var data = _manifestManager!.GetAssetData(name);
        Logger.Debug($"AssetData {data}");
        var assets = await (data.BundleName is { } bundle ? (IAssetLoader)GetAssetBundle(bundle) : smartResource.Value)
            .LoadAssetsTaskAsync(name);
        LogLoaded(name, assets);
        onTheWay.Value = [.. onTheWay.Value ?? [], name];
        if (data.AtlasName is { } atlas)
        {
            Logger.Info($"{name}: Load {atlas} related atlas.");
            LoadAlso([atlas]);
        }
        if (data.AssetData!.Dependencies is { Count: > 0 } dependencies)
        {
            Logger.Info($"{name}: Load {dependencies.Count} dependencies.");
            LoadAlso(dependencies);
        }
        return assets;
    }

    protected void LoadManifest()
    {
        Logger.Info($"Load Manifest {path}");
        _manifestManager = manifestManagerFactory.Value(path);
    }

    protected AssetBundleLoader GetAssetBundle(string name) =>
        _bundleCache.GetOrAdd(name, _ => smartAssetBundleFactory.Value(PathOf(name)));

    protected static void NormalizeName(ref string name) => name = name.ToLowerInvariant();

    protected static void LogLoaded(string name, SmartObject[] assets) =>
        Logger.Debug($"{name}: Loaded {assets.Length} assets. {assets.Select(asset => asset.GetType().FullName).Join(",")}");

    /// <summary>Nobody waits for these.</summary>
    void LoadAlso(IEnumerable<string> names) =>
        names.Where(name => !onTheWay.Value!.Contains(name.ToLowerInvariant()))
            .Select(assetManager.Value.GetAssetsAsync).ToArray().WhenAll().Begin(nameof(GetAssetsAsync));

    /// <summary>A manifest may have been downloaded: it names files of this folder and no others.</summary>
    string PathOf(string bundle) => bundle is not ("" or "." or "..") && bundle.AsSpan().IndexOfAny('/', '\\', ':') < 0
        ? Path.Combine(path, bundle)
        : throw new InvalidDataException($"\"{bundle}\" is no name of an archive in {path}");
}
