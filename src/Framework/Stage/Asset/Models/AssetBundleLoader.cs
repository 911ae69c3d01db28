/*
 * Serves the assets of one archive by name. The base class normalizes the name, asks its cache and
 * calls Load only for what is missing. Load gets the shared archive from Open, reads the asset
 * with its sub-assets and wraps each in a handle.
 */
using System.Diagnostics;
using Ginkgo;
using Quorvel.Core.Extensions;
using Quorvel.Core.Logging;

namespace Quorvel.Stage.Core.Asset.Models;

/// <summary>Loads assets of one archive, which it opens when the first is asked for.</summary>
public sealed class AssetBundleLoader(string path, SmartObjectManager smartObjectManager) : AssetLoader(smartObjectManager)
{
    /// <summary>
    /// The base locks per name only, so loads of two names can reach Open together; this lets one
    /// of them open the archive.
    /// </summary>
    readonly SemaphoreSlim _semaphore = new(1, 1);
    Archive? _assetBundle;
    int loadedCount;

    public delegate AssetBundleLoader Factory(string path);

    protected override string Normalize(string name) => name.ToLowerInvariant();

    protected override async Task<SmartObject[]> Load(string name)
    {
        var archive = await Open();
        var begin = Stopwatch.GetTimestamp();
        var assets = await archive.LoadAssetWithSubAssetsTaskAsync(name);
        // Throwing keeps the empty result out of the base's cache, so a later request tries again.
        if (assets.Length == 0)
            throw new InvalidOperationException($"No assets can be found in {name}.");
        var milliseconds = (long)Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        Logger.Info($"加載資源: {name} {assets.Length} ({milliseconds}ms) LoadedCount: {Interlocked.Increment(ref loadedCount)}");
        Logger.Debug($"{name} contains {assets.Length} types.");
        return [.. assets.Select(Wrap)];
    }

    async Task<Archive> Open()
    {
        using var turn = await _semaphore.LockAsync();
        // An archive that was closed meanwhile is opened anew.
        if (_assetBundle is { IsClosed: false })
            return _assetBundle;
        using (Quorvel.Core.Diagnostics.Stopwatch.Start(milliseconds => $"Loaded AssetBundle {path}: {milliseconds}ms"))
            return _assetBundle = await StageEx.LoadFromFileAsync(path);
    }
}
