using System.Security.Cryptography;
using Ginkgo;
using Quorvel.Stage.Core.Asset;

namespace Packer.Tests;

/// <summary>A small set of sources in a folder of its own: a picture, a colour, a few controls.</summary>
sealed class Workshop : IDisposable
{
    public const string Picture =
        """
        <svg xmlns="http://www.w3.org/2000/svg" width="48" height="32" viewBox="0 0 48 32">
        <!-- size 48x32; margin 4 4 4 8; a plate with a shadow -->
        <rect x="4" y="4" width="40" height="20" fill="#3F8A7B"/><rect x="6" y="24" width="36" height="6" fill="#000" fill-opacity=".4"/>
        </svg>
        """;

    readonly string folder = Directory.CreateTempSubdirectory("packer").FullName;

    public Workshop()
    {
        Put("art/plate.svg", Picture);
        Put("art/names.tsv", "name\tsprite\nframe_1\tplate\n");
        Put("styles/all.xml",
            """
            <styles>
              <color name="jade" value="#3F8A7B"/>
              <control name="image"><add class="Image"/></control>
              <control name="button" size="100 40">
                <add class="Image"/><add class="Button" style="{look}"/>
                <image when="{icon}" name="Icon" sprite="{icon}"/>
              </control>
              <button name="plain" sprite="plate"><pressed scale=".9"/></button>
            </styles>
            """);
        Put("templates/shop/Shelf.xml", """<template name="Shelf"><image name="Plate" sprite="plate"/></template>""");
        Directory.CreateDirectory(Path.Combine(folder, "tables"));
        Directory.CreateDirectory(Path.Combine(folder, "materials"));
    }

    public void Put(string file, string content)
    {
        var path = Path.Combine(folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, content);
    }

    /// <summary>Packs everything; each output has a cache of its own, so that nothing is taken over from another one.</summary>
    public string[] Pack(string output = "game")
    {
        var packer = new GamePacker(
            folder, Path.Combine(folder, output), Path.Combine(folder, output + "-cache"), Path.Combine(folder, "code"));
        return [.. packer.Pack().InOrder
            .Select(fault => fault.ToString().Replace(folder + Path.DirectorySeparatorChar, "").Replace('\\', '/'))];
    }

    /// <summary>The digests of the files that were packed.</summary>
    public Dictionary<string, string> Read(string output = "game") =>
        Directory.GetFiles(Path.Combine(folder, output))
            .ToDictionary(file => Path.GetFileName(file), file => Convert.ToHexString(MD5.HashData(File.ReadAllBytes(file))));

    public string Packed => Path.Combine(folder, "game");

    public ManifestManager ReadManifest() => new(Packed);

    public string ReadText(string file) => File.ReadAllText(Path.Combine(Packed, file));

    public IEnumerable<Archive> Open(params string[] archives) =>
        archives.Select(archive => ArchiveTable.Open(Path.Combine(Packed, archive))!);

    public void Dispose()
    {
        // Windows deletes no file that is open. Other tests have archives of the same names, and only their paths tell them apart.
        var names = ArchiveTable.All.Select(archive => archive.Name).Distinct();
        foreach (var archive in Open([.. names.Where(name => File.Exists(Path.Combine(Packed, name)))]))
            ArchiveTable.Close(archive);
        Directory.Delete(folder, recursive: true);
    }
}
