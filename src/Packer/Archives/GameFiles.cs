using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Ginkgo;

namespace Packer;

/// <summary>Divides the assets among the archives of the game, and writes these with their manifest and their index.</summary>
public sealed class GameFiles
{
    /// <summary>The archive that lies beside the program and holds what shows before any download.</summary>
    public const string Boot = "Boot";

    const string Manifest = "Data";
    const string Index = "Version2.json";

    const string Templates = "globle_template.swf";
    const string Pictures = "globle_ui.swf";
    const string People = "role.swf";
    const string Activities = "activityimg.swf";
    const string Rest = "asset.swf";

    static readonly string[] archives = [Templates, Pictures, People, Activities, Rest];

    readonly string folder;

    GameFiles(string folder) => this.folder = Directory.CreateDirectory(folder).FullName;

    public static void RefuseDoubles(IEnumerable<PackedAsset> assets, FaultList faults)
    {
        foreach (var same in assets.GroupBy(asset => (asset.Kind, asset.Path.ToLowerInvariant())).Where(group => group.Count() > 1))
            faults.Add(same.First().Path, 0, $"{same.Count()} assets of the kind {same.Key.Kind} have this name");
    }

    /// <param name="boot">What has to show before any download; it may also be among the others.</param>
    public static void Write(string folder, IReadOnlyCollection<PackedAsset> assets, IReadOnlyCollection<PackedAsset> boot)
    {
        var files = new GameFiles(folder);
        files.Write(Boot, boot);
        var names = Encoding.UTF8.GetBytes(string.Join('\n', archives));
        files.Write(Manifest, [new(AssetKind.Text, "manifest", names, names.Length)]);
        var byKind = AssetNames.ByKind(assets);
        foreach (var archive in archives)
            files.Write(archive, assets.Where(asset => ArchiveOf(asset) == archive), byKind);
        files.WriteIndex();
        files.WriteTables(assets.Where(asset => asset.Kind == AssetKind.Text));
    }

    static string ArchiveOf(PackedAsset asset) => asset switch
    {
        _ when asset.Path.StartsWith("people/") || asset.Path.StartsWith("figures/") => People,
        { Kind: AssetKind.Template or AssetKind.Clip } => Templates,
        _ when asset.Path.StartsWith("acts/") => Activities,
        { Kind: AssetKind.Sprite or AssetKind.Atlas or AssetKind.Texture or AssetKind.HalfTexture or AssetKind.Style } => Pictures,
        _ => Rest,
    };

    void Write(string archive, IReadOnlyCollection<PackedAsset> assets) => Write(archive, assets, AssetNames.ByKind(assets));

    void Write(string archive, IEnumerable<PackedAsset> assets, Dictionary<AssetKind, AssetNames> names) =>
        ArchiveWriter.Write(Path.Combine(folder, archive), assets, asset => names[asset.Kind].HasShortName(asset.Path));

    /// <summary>The practice server reads tables, too, and needs nothing else of the archives.</summary>
    void WriteTables(IEnumerable<PackedAsset> tables)
    {
        var tableFolder = Directory.CreateDirectory(Path.Combine(folder, "tables")).FullName;
        foreach (var table in tables)
            File.WriteAllBytes(Path.Combine(tableFolder, table.Name), table.Unpack());
    }

    /// <summary>The list by which clients see what they have to download.</summary>
    void WriteIndex()
    {
        var index = new FileInfo(Path.Combine(folder, Index));
        var known = index.Exists ? JsonSerializer.Deserialize<FileList>(File.ReadAllText(index.FullName))!.Files : [];
        var files = archives.Prepend(Manifest).Select(name =>
        {
            var file = new FileInfo(Path.Combine(folder, name));
            // What is older than the index is what the index tells of.
            return file.LastWriteTimeUtc < index.LastWriteTimeUtc && Array.Find(known, entry => entry.name == name && entry.size == file.Length) is { } same
                ? same
                : new ListedFile(name, "/" + name, Digest(file), file.Length);
        });
        File.WriteAllText(index.FullName, JsonSerializer.Serialize(new FileList([.. files])));
    }

    static string Digest(FileInfo file)
    {
        using var content = file.OpenRead();
        return Convert.ToHexStringLower(MD5.HashData(content));
    }

    sealed record FileList(ListedFile[] Files);

    sealed record ListedFile(string name, string url, string md5, long size);
}
