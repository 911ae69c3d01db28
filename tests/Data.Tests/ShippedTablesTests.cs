using Game;
using Packer.Tables;

namespace Data.Tests;

public sealed class ShippedTablesTests
{
    [Fact]
    public void All_tables_of_the_game_pack_without_fault_and_load()
    {
        var assets = FindAssets();
        var tables = TablePacker.Pack(Path.Combine(assets, "tables"), Sprites(Path.Combine(assets, "art")));

        Assert.True(tables.Faults.Count == 0, string.Join('\n', tables.Faults));
        _ = new DataManager(new(tables.Files.GetValueOrDefault));
    }

    static string FindAssets()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            if (Directory.Exists(Path.Combine(folder.FullName, "assets", "tables")))
                return Path.Combine(folder.FullName, "assets");
        throw new DirectoryNotFoundException("The tests run inside the repository, where assets/tables lies.");
    }

    static HashSet<string> Sprites(string art) =>
    [
        .. Directory.EnumerateFiles(art, "*.svg", SearchOption.AllDirectories)
            .SelectMany(file => new[] { Path.ChangeExtension(Path.GetRelativePath(art, file), null).Replace('\\', '/'), Path.GetFileNameWithoutExtension(file) }),
        .. File.ReadLines(Path.Combine(art, "names.tsv")).Skip(1).Select(line => line.Split('\t')[0]),
    ];
}
