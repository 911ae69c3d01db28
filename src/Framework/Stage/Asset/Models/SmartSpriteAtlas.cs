/*
 * Looks sprites up in an atlas and keeps one handle for each name asked for. The lock is held from
 * the look into the cache until the new handle is stored, so two callers who ask for the same name
 * at once get the same handle.
 */
using System.Collections.Concurrent;
using Ginkgo;
using Quorvel.Core.Extensions;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

/// <summary>Gives the sprites of an atlas by name.</summary>
[SmartObject(typeof(SpriteAtlas))]
public sealed class SmartSpriteAtlas(SpriteAtlas atlas, SmartSprite.Factory smartSpriteFactory, Dispatcher dispatcher)
    : SmartObject<SpriteAtlas>(atlas, dispatcher)
{
    readonly SemaphoreSlim _spriteLock = new(1, 1);
    readonly ConcurrentDictionary<string, SmartSprite> _spriteAssets = new();

    public new delegate SmartSpriteAtlas Factory(SpriteAtlas atlas);

    /// <param name="name">Its folder and extension don't matter.</param>
    public async Task<SmartSprite> GetSpriteAsync(string name)
    {
        using var turn = await _spriteLock.LockAsync();
        // The key is the name as passed: "a/x.png" and "x" both look for "x" in the atlas but have
        // an entry each.
        if (_spriteAssets.TryGetValue(name, out var known))
            return known;
        // A missing sprite throws before anything is stored, so a later call asks the atlas again.
        var sprite = await Object.GetSpriteAsync(Path.GetFileNameWithoutExtension(name))
            ?? throw new FileNotFoundException($"{Object.Name} has no sprite {name}");
        return _spriteAssets[name] = smartSpriteFactory(sprite);
    }
}
