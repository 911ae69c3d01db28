using System.Collections.Concurrent;
using Ginkgo;
using Quorvel.Core.Extensions;

namespace Quorvel.Stage.Core.Asset.Models;

/// <summary>Keeps what it has loaded, and loads each name once, however many ask for it.</summary>
public abstract class AssetLoader(SmartObjectManager smartObjectManager) : IAssetLoader
{
    readonly ConcurrentDictionary<string, SmartObject[]> _assetCache = new();
    readonly ConcurrentDictionary<string, SemaphoreSlim> _assetSemaphores = new();

    public async Task<T> LoadAssetTaskAsync<T>(string name) where T : SmartObject => (await LoadAssetsTaskAsync(name)).OfType<T>().First();

    public async Task<SmartObject[]> LoadAssetsTaskAsync(string name)
    {
        name = Normalize(name);
        using (await _assetSemaphores.GetOrAdd(name, _ => new(1, 1)).LockAsync())
            return _assetCache.TryGetValue(name, out var known) ? known : _assetCache[name] = await Load(name);
    }

    protected abstract string Normalize(string name);

    protected abstract Task<SmartObject[]> Load(string name);

    /// <summary>What a template holds is an object that sleeps; it is built where the scene is.</summary>
    protected SmartObject Wrap(IAsset asset) =>
        smartObjectManager.Create(asset is Template template ? ServiceLocator.Dispatcher.Invoke(() => template.Source) : asset)!;
}
