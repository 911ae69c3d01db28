/*
 * Writes a folder of tables for one test, packs it and, if asked, loads the result. The
 * constructor fills the folder, Pack reads it, and Dispose deletes it, so callers hold the object
 * in a using.
 */
using Game;
using Packer;
using Packer.Tables;

namespace Data.Tests;

/// <summary>All tables of the game, empty but for those that a test writes.</summary>
sealed class SmallTables : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tables").FullName;

    public SmallTables(params (string Name, string Text)[] tables)
    {
        // Each shipped table gets an empty file first; the texts of the test then overwrite
        // theirs.
        foreach (var file in Directory.EnumerateFiles(Path.Combine(Assets, "tables"), "*.tsv"))
            File.WriteAllText(Path.Combine(folder, Path.GetFileName(file)), "");
        foreach (var (name, text) in tables)
            File.WriteAllText(Path.Combine(folder, name + ".tsv"), text.Replace(" · ", "\t"));
    }

    public static string Assets { get; } = FindAssets();

    /// <summary>Packs the tables; the only sprite that there is, is called "cup".</summary>
    public (DataManager? Store, string[] Faults) Pack(bool load = true)
    {
        var faults = new FaultList();
        var tables = new TablePacker(folder, new HashSet<string> { "cup" }, faults).Pack();
        // Without the folder, which differs at each run, a fault reads "ItemData.tsv:3:1: ..." and
        // can be compared.
        var told = faults.InOrder.Select(fault => fault.ToString().Replace(folder, "").TrimStart('/', '\\'));
        return (load ? new(new(tables.Files.GetValueOrDefault)) : null, [.. told]);
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// Climbs from the folder of the running program until a parent holds assets/tables.
    /// </summary>
    static string FindAssets()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            if (Directory.Exists(Path.Combine(folder.FullName, "assets", "tables")))
                return Path.Combine(folder.FullName, "assets");
        throw new DirectoryNotFoundException("The tests run inside the repository, where assets/tables lies.");
    }
}
