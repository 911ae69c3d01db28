using System.Diagnostics;
using Ginkgo;
using Quorvel.Core.Logging;
using Quorvel.Core.Tasks;
using Quorvel.Core.Threading;
using Quorvel.Stage.Core.Asset.Models;

namespace Quorvel.Stage.Core.Asset;

/// <summary>Finds assets in several stores, which are asked one after the other.</summary>
public sealed class AssetManager(List<IAssetStoreManager> managers, Lazy<Dispatcher> dispatcher)
{
    const string SpriteAtlasExt = ".spriteatlas";
    const float _atlasScale = .25f;

    readonly HashSet<IAssetStoreManager> loaded = [];

    /// <summary>Whether the program takes its assets from archives alone.</summary>
    public bool UsingBundle { get; set; }

    public void AddAssetStoreManager(IAssetStoreManager manager) => managers.Add(manager);

    /// <summary>Loads the stores that haven't been loaded yet. One that fails is logged, and not tried again.</summary>
    public void LoadAssetStoreManager()
    {
        foreach (var manager in managers.Where(loaded.Add).ToArray())
        {
            try
            {
                manager.Load();
            }
            catch (Exception failure)
            {
                Logger.Exception(failure);
            }
        }
    }

    /// <summary>Answers from now on whoever asks the engine for an atlas.</summary>
    public void RegisterAtlasRequest() => dispatcher.Value.Invoke(() => { SpriteAtlas.Requested += OnAtlasRequested; });

    public async Task<SmartObject[]> GetAssetsAsync(string name)
    {
        var failures = new List<Exception>();
        foreach (var manager in managers)
        {
            try
            {
                var assets = await manager.GetAssetsAsync(name);
                Logger.Debug($"{manager} load {name}");
                return assets;
            }
            catch (Exception failure)
            {
                // The next store may have it: most of them don't have most assets.
                failures.Add(failure);
            }
        }
        failures.ForEach(Logger.Exception);
        Logger.Error($"Cannot find asset: {name}");
        throw Missing(name);
    }

    /// <summary>The first handle of this class.</summary>
    public async Task<T> GetAssetAsync<T>(string name) where T : SmartObject
    {
        try
        {
            return (await GetAssetsAsync(name)).OfType<T>().FirstOrDefault() ?? throw Missing(name);
        }
        catch (Exception failure)
        {
            Logger.Exception(failure);
            throw;
        }
    }

    void OnAtlasRequested(string tag, Action<SpriteAtlas> callback)
    {
        Logger.Debug($"OnAtlasRequested: {tag}");
        var begin = Stopwatch.GetTimestamp();
        var name = $"Assets/Resources/Bundle/SpriteAtlas/Variant/{(int)(_atlasScale * 1000)}/{tag}{SpriteAtlasExt}";
        GetAssetAsync<SmartSpriteAtlas>(name).Then(atlas => dispatcher.Value.BeginInvoke(() =>
        {
            callback(atlas.Object);
            Logger.Debug($"OnAtlasRequested: {tag} ({(long)Stopwatch.GetElapsedTime(begin).TotalMilliseconds}ms)");
        })).Begin();
    }

    static FileNotFoundException Missing(string name) => new($"Cannot find asset: {name}");
}
