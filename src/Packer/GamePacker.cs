using System.Reflection;
using System.Xml.Linq;
using Ginkgo;
using Packer.Figures;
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
        var tables = Task.Run(new TablePacker(Path.Combine(sources, "tables"), pictures.Names.All, faults).Pack);
        var figurePacker = new FigurePacker(Path.Combine(sources, "figures"), cache, faults);
        var figures = Task.Run(figurePacker.Pack);

        var styles = new StyleSheet(Path.Combine(sources, "styles"), faults);
        var templates = new TemplatePacker(Path.Combine(sources, "templates"), styles, faults);
        var names = new Dictionary<AssetKind, AssetNames>
        {
            [AssetKind.Sprite] = pictures.Names,
            [AssetKind.Style] = new(styles.Names),
            [AssetKind.Template] = new([.. templates.Paths, .. figurePacker.Models]),
            [AssetKind.Skeleton] = new(figurePacker.Skeletons),
        };
        var bootReader = new ValueReader(styles.Values, names, faults);
        PackedAsset[] boot = [.. styles.Pack(bootReader), .. MaterialPacker.Pack(Path.Combine(sources, "materials"), bootReader), .. templates.Pack(bootReader, pictures, isForBoot: true)];
        var reader = new ValueReader(styles.Values, names, faults);
        PackedAsset[] game = [.. styles.Pack(reader), .. templates.Pack(reader, pictures, isForBoot: false)];

        CheckTexts(reader.Texts, tables.Result, faults);

        new GameFiles(output, faults).Write(
            [.. game, .. art.Result, .. figures.Result, .. tables.Result.Files.Select(table => PackedAsset.Compress(AssetKind.Text, table.Key, table.Value))],
            [.. boot, .. artPacker.Pack(pictures, bootReader.Used), .. artPacker.PackFonts()]);
        if (faults.IsEmpty)
            cache.Prune();
        return faults;
    }

    /// <summary>Players may read Simplified; what the gallery shows is for builders only.</summary>
    void CheckTexts(IEnumerable<(XAttribute Place, string Text)> texts, PackedTables tables, FaultList faults)
    {
        var gallery = Path.Combine(sources, "templates", "gallery");
        foreach (var (place, text) in texts)
        {
            if (tables.NeedsStringRow(text) && !place.Document!.Annotation<string>()!.StartsWith(gallery))
                faults.Add(place, $"\"{text}\" needs a row in tables/StringData.tsv, or it stays Traditional for those who read Simplified");
        }
    }
}
