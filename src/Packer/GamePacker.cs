using System.Reflection;
using Ginkgo;
using Packer.Tables;

namespace Packer;

/// <summary>Packs all that a player sees, hears or reads, from the sources in one folder into the archives in another.</summary>
public sealed class GamePacker(string sources, string output, string cacheFolder)
{
    readonly Cache cache = new(cacheFolder);

    /// <summary>Packs what has changed. Archives are only written when no fault was found.</summary>
    public FaultList Pack()
    {
        // Templates name classes of the game.
        ComponentType.Register(Assembly.Load("Game"));
        var faults = new FaultList();
        var artFolder = Path.Combine(sources, "art");
        var pictures = new PictureTable(artFolder, faults);
        var artPacker = new ArtPacker(artFolder, cache, faults);
        var art = Task.Run(() => artPacker.Pack(pictures));
        var tables = Task.Run(() => PackTables(pictures, faults));

        var styles = new StyleSheet(Path.Combine(sources, "styles"), faults);
        var templates = new TemplatePacker(Path.Combine(sources, "templates"), styles, faults);
        var names = new Dictionary<AssetKind, AssetNames>
        {
            [AssetKind.Sprite] = pictures.Names,
            [AssetKind.Style] = new(styles.Names),
            [AssetKind.Template] = new(templates.Paths),
        };
        var bootReader = new ValueReader(styles.Values, names, faults);
        PackedAsset[] boot = [.. styles.Pack(bootReader), .. MaterialPacker.Pack(Path.Combine(sources, "materials"), bootReader), .. templates.Pack(bootReader, pictures, isForBoot: true)];
        var reader = new ValueReader(styles.Values, names, faults);
        PackedAsset[] game = [.. styles.Pack(reader), .. templates.Pack(reader, pictures, isForBoot: false)];

        new GameFiles(output, faults).Write(
            [.. game, .. art.Result, .. tables.Result],
            [.. boot, .. artPacker.Pack(pictures, bootReader.Used), .. artPacker.PackFonts()]);
        if (faults.IsEmpty)
            cache.Prune();
        return faults;
    }

    IEnumerable<PackedAsset> PackTables(PictureTable pictures, FaultList faults)
    {
        var folder = Path.Combine(sources, "tables");
        var tables = TablePacker.Pack(folder, pictures.Names.All);
        foreach (var fault in tables.Faults)
            faults.Add(Path.Combine(folder, fault.File), fault.Line, fault.Sentence, fault.Column);
        return tables.Files.Select(table => PackedAsset.Compress(AssetKind.Text, table.Key, table.Value));
    }
}
