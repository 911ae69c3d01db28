namespace Packer;

/// <summary>The names of all assets of one kind, in any letter case: whole paths, and last parts that only one of them has.</summary>
public sealed class AssetNames
{
    readonly Dictionary<string, string?> paths = new(StringComparer.OrdinalIgnoreCase);

    public AssetNames(IEnumerable<string> all)
    {
        var whole = all.ToArray();
        foreach (var path in whole.Where(path => path.Contains('/')))
        {
            var name = path[(path.LastIndexOf('/') + 1)..];
            if (!paths.TryAdd(name, path))
                paths[name] = null;
        }
        foreach (var path in whole)
            paths[path] = path;
    }

    /// <summary>Every name by which an asset can be found.</summary>
    public IReadOnlySet<string> All => paths.Where(path => path.Value != null).Select(path => path.Key).ToHashSet();

    /// <summary>The path of the asset that goes by this name; null if there is none, or more than one.</summary>
    public string? Find(string name) => paths.GetValueOrDefault(name);

    public bool HasShortName(string path) => path.Contains('/') && Find(path[(path.LastIndexOf('/') + 1)..]) == path;

    public static Dictionary<AssetKind, AssetNames> ByKind(IEnumerable<PackedAsset> assets) =>
        assets.GroupBy(asset => asset.Kind).ToDictionary(group => group.Key, group => new AssetNames(group.Select(asset => asset.Path)));
}
