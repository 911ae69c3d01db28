using System.Text;
using Quorvel.Stage.Core.Asset;
using Quorvel.Stage.Core.Asset.Models.Data;

namespace Packer;

/// <summary>Writes the file by which programs other than the game find every asset: its name, its archive, its checksum.</summary>
public static class AssetList
{
    /// <param name="secondNames">Names of sprites that belong to no atlas.</param>
    public static void Write(
        string folder,
        IEnumerable<(string Archive, string Hash, IEnumerable<PackedAsset> Assets)> archives,
        IReadOnlySet<string> secondNames)
    {
        var manifest = new ManifestManager(folder, new AssetManifest());
        foreach (var (archive, hash, assets) in archives)
        {
            manifest.AddOrUpdateBundle(archive, hash);
            // Assets come out of parallel work in any order.
            var inOrder = assets.OrderBy(asset => asset.Path, StringComparer.Ordinal).ThenBy(asset => asset.Kind);
            Add(manifest, archive, [.. inOrder], secondNames);
        }
        manifest.Save();
    }

    static void Add(ManifestManager manifest, string archive, PackedAsset[] assets, IReadOnlySet<string> secondNames)
    {
        var sprites = assets.Where(asset => asset.Kind == AssetKind.Sprite && !secondNames.Contains(asset.Path))
            .ToLookup(FolderOf, asset => asset.Path);
        var inAtlas = new HashSet<string>();
        // Each atlas also goes by its folder alone, which is no name to find it by: a template may have the same.
        foreach (var atlas in assets.Where(asset => asset.Kind == AssetKind.Atlas && asset.Path != FolderOf(asset)))
        {
            string[] names = [.. sprites[FolderOf(atlas)]];
            inAtlas.UnionWith(names);
            manifest.AddOrUpdateAtlas(atlas.Path, Sum([atlas]), bundle: archive).GetAwaiter().GetResult();
            manifest.AddOrUpdateAtlasSprite(atlas.Path, names, archive).GetAwaiter().GetResult();
        }
        var others = assets.Where(asset => asset.Kind != AssetKind.Atlas && !inAtlas.Contains(asset.Path));
        foreach (var parts in others.GroupBy(asset => asset.Path.ToLowerInvariant()))
            manifest.AddOrUpdateAsset(parts.Key, Sum(parts), bundle: archive);
    }

    static string Sum(IEnumerable<PackedAsset> parts) => string.Concat(parts.Select(part => part.Checksum.ToString("x8")));

    /// <summary>The folder whose pictures an atlas gives, or in which an asset lies.</summary>
    public static string FolderOf(PackedAsset asset) =>
        asset.Kind == AssetKind.Atlas ? Encoding.UTF8.GetString(asset.Unpack()) : asset.Path[..Math.Max(0, asset.Path.LastIndexOf('/'))];
}
