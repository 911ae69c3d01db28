/*
 * Looks assets up by name in memory, changes the list and writes it back. The constructor fills
 * three dictionaries through Init, either from a given manifest or, by way of Read, from the
 * folder's file. GetAssetData answers from them, the AddOrUpdate methods change them, and Save
 * builds a new AssetManifest out of them. Assets of no archive lie under the root key, which is
 * there from the start; another archive must come from the manifest or be begun with
 * AddOrUpdateBundle before anything is put in it. The dictionaries have no lock, so callers must
 * not change them during other calls.
 */
namespace Quorvel.Stage.Core.Asset;

using Quorvel.Core.IO;
using Quorvel.Core.Logging;
using Quorvel.Core.Serialization;
using Quorvel.Core.Tasks;
using Quorvel.Stage.Core.Asset.Models.Data;

/// <summary>Keeps the list of all assets of a folder: tells which archive holds what, and writes the list for whoever packs them.</summary>
public class ManifestManager
{
    const string ManifestFilename = "manifest";

    readonly string _path;
    /// <summary>
    /// From archive to asset name to entry. The root key is the folder's path in small letters.
    /// </summary>
    readonly Dictionary<string, Dictionary<string, AssetDataSetUnion>> _assetDictionary = [];
    /// <summary>
    /// Save looks up every archive but the root here, so each needs an entry, if only a null one.
    /// </summary>
    readonly Dictionary<string, string?> _bundleHashDictionary = [];
    /// <summary>
    /// From sprite to atlas. Init rebuilds it from the sprite lists of the atlases, since the
    /// manifest has no such table.
    /// </summary>
    readonly Dictionary<string, string> _spriteAtlasDictionary = [];

    /// <param name="path">The folder.</param>
    /// <param name="assetManifest">A list to begin with; without one the folder's own is read.</param>
    public ManifestManager(string path, AssetManifest? assetManifest = null)
    {
        // Must be set first: Read finds the file by it and Init makes the root key of it.
        _path = path;
        // If Init fails on a given manifest, the caller gets the exception; Read catches it and
        // starts with an empty list.
        if (assetManifest == null)
            AssetManifest = Read();
        else
            Init(AssetManifest = assetManifest);
        if (Logger.Takes(LogLevel.Info))
            PrintManifest();
    }

    public delegate ManifestManager Factory(string path);

    public AssetManifest AssetManifest { get; private set; }

    /// <summary>Finds an asset, whatever the letter case of the name.</summary>
    public AssetLoadData GetAssetData(string asset)
    {
        Logger.Debug($"MainfestManager GetAssetData {asset}");
        var name = NormalizeName(asset);
        // The first archive that has the name wins. The root is reported as a null BundleName, and
        // AtlasName is null unless the name is a known sprite.
        foreach (var (bundle, assets) in _assetDictionary)
        {
            if (assets.TryGetValue(name, out var union))
            {
                return new()
                {
                    BundleName = bundle == GetRootBundleName() ? null : bundle,
                    AssetData = GetAssetBaseDataFromUnion(union),
                    AtlasName = _spriteAtlasDictionary.GetValueOrDefault(name),
                };
            }
        }
        throw new ArgumentException($"{name} not found");
    }

    public AssetBaseData GetAssetBaseDataFromUnion(AssetDataSetUnion union) =>
        (union.Kind == AssetDataSetUnion.ItemKind.AtlasAssetData ? union.AtlasAssetData.AssetData : union.NormalAssetData.AssetData)!;

    /// <summary>Begins an archive anew: it holds nothing then.</summary>
    public void AddOrUpdateBundle(string? name = null, string hash = "")
    {
        // Without a name it is the root that is emptied.
        var bundle = NormalizeBundle(name);
        _assetDictionary[bundle] = [];
        _bundleHashDictionary[bundle] = hash;
    }

    /// <summary>
    /// The archive must exist, or the indexer throws KeyNotFoundException. An entry of the same
    /// name is replaced: "Icon.PNG" in "UI" goes to ["ui"]["icon.png"].
    /// </summary>
    public void AddOrUpdateAsset(string name, string? hash, IList<string>? dependencies = null, string? bundle = null) =>
        _assetDictionary[NormalizeBundle(bundle)][NormalizeName(name)] =
            new(new NormalAssetData { AssetData = Describe(name, hash, dependencies) });

    /// <summary>Adds an atlas without sprites.</summary>
    public Task AddOrUpdateAtlas(string name, string? hash, IList<string>? dependencies = null, string? bundle = null) => TaskEx.Run(() =>
        _assetDictionary[NormalizeBundle(bundle)][NormalizeName(name)] =
            new(new AtlasAssetData { AssetData = Describe(name, hash, dependencies), Sprites = [] }),
        TaskRunStrategy.Direct);

    /// <summary>Adds sprites to an atlas that was added before. They can be found by their own names, too.</summary>
    public Task AddOrUpdateAtlasSprite(string name, string[] sprites, string? bundle = null) => TaskEx.Run(() =>
    {
        var atlas = NormalizeName(name);
        foreach (var sprite in sprites.Select(NormalizeName))
        {
            var assets = _assetDictionary[NormalizeBundle(bundle)];
            // The atlas must be in this same archive; one that lies in another is not found, and
            // the lookup throws.
            var inAtlas = assets[atlas].AtlasAssetData.Sprites!;
            if (!inAtlas.Any(present => present.Name == sprite))
                inAtlas.Add(new() { Name = sprite });
            // Here the atlas added last wins, while Init keeps the first it meets.
            _spriteAtlasDictionary[sprite] = atlas;
            // Replaces whatever the archive had under this name. Exists is not set and so stays
            // false.
            assets[sprite] = new(new NormalAssetData { AssetData = new() { Name = sprite, Dependencies = [] } });
        }
    }, TaskRunStrategy.Direct);

    public void AddOrUpdateAtlasSprite(string name, string sprite, string? bundle = null) =>
        AddOrUpdateAtlasSprite(name, [sprite], bundle).GetAwaiter().GetResult();

    /// <summary>Writes the list. If that fails, the file stays as it was.</summary>
    public void Save()
    {
        var root = GetRootBundleName();
        // The property holds the new list from here on, even if writing it fails.
        AssetManifest = new()
        {
            Assets = ListOf(_assetDictionary[root]),
            Bundles = [.. _assetDictionary.Where(bundle => bundle.Key != root).Select(bundle => new BundleData
            {
                Name = NormalizeName(bundle.Key),
                Hash = _bundleHashDictionary[NormalizeName(bundle.Key)],
                Assets = ListOf(bundle.Value),
            })],
        };

        // Done before a file is touched, so a failure here leaves no draft behind.
        using var content = Serializer.FlatBuffer.Serialize(AssetManifest);
        var file = Path.Combine(_path, ManifestFilename);
        // The process number keeps two processes from writing to one draft, and as it lies beside
        // the target, the move need not cross volumes.
        var draft = $"{file}.{Environment.ProcessId}";
        try
        {
            using (var stream = File.Create(draft))
                content.CopyTo(stream);
            File.Move(draft, file, overwrite: true);
        }
        finally
        {
            // After a successful move there is no draft left and this does nothing; after a
            // failure it clears away the remains.
            File.Delete(draft);
        }
    }

    AssetManifest Read()
    {
        var file = Path.GetFullPath(Path.Combine(_path, ManifestFilename));
        try
        {
            using var stream = SmartReader.GetStream(file);
            var manifest = Serializer.FlatBuffer.Deserialize<AssetManifest>(stream);
            // Damage shows only when something is looked at, so all is looked at here.
            _ = new AssetManifest(manifest);
            // Stays inside the try: a manifest that can be read but not indexed, such as one with
            // a nameless asset, also ends in the empty list.
            Init(manifest);
            return manifest;
        }
        catch (Exception failure)
        {
            Logger.Info($"Cannot load manifest in {file}, create now");
            Logger.Info(failure.ToString());
            var manifest = new AssetManifest { Assets = [], Bundles = [] };
            Init(manifest);
            return manifest;
        }
    }

    void Init(AssetManifest manifest)
    {
        // Read may call Init a second time after a failure halfway, so what the first call left
        // has to go.
        _assetDictionary.Clear();
        _bundleHashDictionary.Clear();
        _spriteAtlasDictionary.Clear();

        var rootAssets = manifest.Assets;
        Logger.Info($"ManifestManager init {_path}");
        Logger.Info($"Assets {rootAssets?.Count}");
        _assetDictionary[GetRootBundleName()] = ByName(rootAssets);
        foreach (var bundle in manifest.Bundles ?? [])
        {
            var name = bundle.Name!;
            _assetDictionary[name] = ByName(bundle.Assets);
            _bundleHashDictionary[NormalizeName(name)] = bundle.Hash;
        }

        // Runs only as the loop below asks for items, so that loop must not add to
        // _assetDictionary.
        var atlases = _assetDictionary.Values.SelectMany(assets => assets)
            .Where(asset => asset.Value.Kind == AssetDataSetUnion.ItemKind.AtlasAssetData);
        foreach (var (name, union) in atlases)
        {
            foreach (var sprite in union.AtlasAssetData.Sprites ?? [])
                AddFirst(_spriteAtlasDictionary, sprite.Name!, name);
        }
        if (Logger.Takes(LogLevel.Info))
            Logger.Info($"_spriteAtlasDictionary {string.Join(Environment.NewLine, _spriteAtlasDictionary)}");
    }

    /// <summary>
    /// Prints the manifest first and the dictionary after it, so an item that AddFirst dropped as a
    /// duplicate shows only in the first part.
    /// </summary>
    void PrintManifest()
    {
        foreach (var asset in AssetManifest.Assets ?? [])
            Logger.Info($"Assets in {_path}: {NameOf(asset.asset!)}");
        foreach (var bundle in AssetManifest.Bundles ?? [])
        {
            var name = bundle.Name;
            foreach (var asset in bundle.Assets ?? [])
                Logger.Info($"Assets in bundle {name}: {NameOf(asset.asset!)}");
        }
        foreach (var (bundle, assets) in _assetDictionary)
        {
            foreach (var asset in assets.Keys)
                Logger.Info($"_assetDictionary {bundle} {asset}");
        }
    }

    /// <summary>
    /// Names become keys as they stand. GetAssetData looks for small letters, which is how Describe
    /// writes them.
    /// </summary>
    Dictionary<string, AssetDataSetUnion> ByName(IList<Asset>? assets)
    {
        var byName = new Dictionary<string, AssetDataSetUnion>();
        foreach (var asset in assets ?? [])
        {
            var union = asset.asset!;
            AddFirst(byName, NameOf(union), union);
        }
        return byName;
    }

    static void AddFirst<T>(Dictionary<string, T> byName, string name, T item)
    {
        if (!byName.TryAdd(name, item))
            Logger.Info($"{name} has more than 1 items");
    }

    string NameOf(AssetDataSetUnion union) => GetAssetBaseDataFromUnion(union).Name!;

    /// <summary>
    /// Stores the name in the same form as the dictionary key, so the entry is found again after
    /// Save and Read.
    /// </summary>
    static AssetBaseData Describe(string name, string? hash, IList<string>? dependencies) =>
        new() { Name = NormalizeName(name), Hash = hash, Exists = true, Dependencies = dependencies };

    static List<Asset> ListOf(Dictionary<string, AssetDataSetUnion> assets) =>
        [.. assets.Values.Select(union => new Asset { asset = union })];

    /// <summary>
    /// Invariant, so that keys don't depend on the machine's culture: Turkish rules would turn "I"
    /// into a dotless letter.
    /// </summary>
    static string NormalizeName(string name) => name.ToLowerInvariant();

    /// <summary>
    /// Null stands for the root: with the path "Data/Stage" it gives "data/stage".
    /// </summary>
    string NormalizeBundle(string? bundle) => NormalizeName(bundle ?? _path);

    string GetRootBundleName() => NormalizeBundle(_path);
}
