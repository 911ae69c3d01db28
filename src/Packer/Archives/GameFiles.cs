using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Game;

namespace Packer;

/// <summary>Divides the assets among the archives of the game, and writes these with their manifest and their index.</summary>
public sealed class GameFiles
{
    /// <summary>The archive that lies beside the program and holds what shows before any download.</summary>
    public const string Boot = "Boot";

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
        // Other programs look for a name alone, and would find just one of them.
        foreach (var same in assets.Where(asset => asset.Kind != AssetKind.Atlas).GroupBy(asset => asset.Path.ToLowerInvariant()))
        {
            if (same.Select(ArchiveOf).Distinct().ToArray() is { Length: > 1 } apart)
                faults.Add(same.First().Path, 0, $"{string.Join(" and ", apart)} both hold something of this name");
        }
    }

    /// <param name="boot">What has to show before any download; it may also be among the others.</param>
    /// <param name="secondNames">Names of sprites that have another one already.</param>
    public static void Write(
        string folder, IReadOnlyCollection<PackedAsset> assets, IReadOnlyCollection<PackedAsset> boot, IReadOnlySet<string> secondNames)
    {
        var files = new GameFiles(folder);
        files.Write(Boot, boot);
        var names = Encoding.UTF8.GetBytes(string.Join('\n', archives));
        files.Write(AssetManage.Manifest, [new(AssetKind.Text, "manifest", names, names.Length)]);
        var byKind = AssetNames.ByKind(assets);
        foreach (var archive in archives)
            files.Write(archive, assets.Where(asset => ArchiveOf(asset) == archive), byKind);
        var hashes = files.WriteIndex().ToDictionary(file => file.name, file => file.md5);
        var contents = archives.Select(archive => (archive, hashes[archive], assets.Where(asset => ArchiveOf(asset) == archive)));
        AssetList.Write(files.folder, contents, secondNames);
        files.WriteTables(assets.Where(asset => asset.Kind == AssetKind.Text));
    }

    /// <summary>An atlas lies where its pictures are, whatever its name.</summary>
    static string ArchiveOf(PackedAsset asset) => asset switch
    {
        _ when AssetList.FolderOf(asset).Split('/')[0] is "people" or "figures" => People,
        { Kind: AssetKind.Template or AssetKind.Clip } => Templates,
        _ when AssetList.FolderOf(asset).Split('/')[0] == "acts" => Activities,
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
    ListedFile[] WriteIndex()
    {
        var index = new FileInfo(Path.Combine(folder, Index));
        var known = index.Exists ? JsonSerializer.Deserialize<FileList>(File.ReadAllText(index.FullName))!.Files : [];
        var files = archives.Prepend(AssetManage.Manifest).Select(name =>
        {
            var file = new FileInfo(Path.Combine(folder, name));
            // An archive that is older than the index is the one that the index tells of.
            var isOlder = file.LastWriteTimeUtc < index.LastWriteTimeUtc;
            return isOlder && Array.Find(known, entry => entry.name == name && entry.size == file.Length) is { } same
                ? same
                : new ListedFile(name, "/" + name, Digest(file), file.Length);
        }).ToArray();
        File.WriteAllText(index.FullName, JsonSerializer.Serialize(new FileList(files)));
        return files;
    }

    static string Digest(FileInfo file)
    {
        using var content = file.OpenRead();
        return Convert.ToHexStringLower(MD5.HashData(content));
    }

    sealed record FileList(ListedFile[] Files);

    sealed record ListedFile(string name, string url, string md5, long size);
}
