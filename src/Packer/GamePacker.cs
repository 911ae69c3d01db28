/*
 * Gathers two sets of assets, one for the start of the game and one for the rest, and writes both
 * through GameFiles. Art, figures, sounds and tables are packed in tasks of their own, while Pack
 * itself reads styles, materials and templates, whose references are checked against the names
 * collected from all kinds. Everything reports to one list of faults. Pack waits for the tasks
 * before it looks at that list, and paints models and writes archives only if it is empty.
 */
using System.Reflection;
using Packer.Figures;
using Packer.Sounds;
using Packer.Tables;
using Packer.Texts;

namespace Packer;

/// <summary>Packs all that a player sees, hears or reads, from the sources in one folder into the archives in another.</summary>
/// <param name="code">Folders of the game's own code, whose texts have to read well in both scripts like all others.</param>
public sealed class GamePacker(string sources, string output, string cacheFolder, params string[] code)
{
    /// <summary>
    /// The tasks for art, figures and sounds share this while they run side by side; the painter of
    /// models uses it after them.
    /// </summary>
    readonly Cache cache = new(cacheFolder);
    readonly FaultList faults = new();

    /// <summary>Packs what has changed. Archives are only written when no fault was found.</summary>
    public FaultList Pack()
    {
        // Templates name classes of the game.
        ComponentType.Register(Assembly.Load("Game"));
        var pictures = new PictureTable(FolderOf("art"), faults);
        var artPacker = new ArtPacker(cache, faults);
        var art = Task.Run(() => artPacker.Pack(pictures));
        // Without this folder the packer is null, and its models, wardrobe, skeletons and assets
        // all count as empty lists below.
        var figurePacker = Directory.Exists(FolderOf("figures")) ? new FigurePacker(FolderOf("figures"), cache, faults) : null;
        var figures = Task.Run(() => figurePacker?.Pack() ?? []);
        var soundPacker = new SoundPacker(FolderOf("sounds"), cache, faults);
        var sounds = Task.Run(soundPacker.Pack);

        var styles = new StyleSheet(FolderOf("styles"), faults);
        var templates = new TemplatePacker(FolderOf("templates"), styles, faults);
        var materials = new MaterialPacker(FolderOf("materials"), faults);
        var templateNames = new AssetNames([.. templates.Paths, .. figurePacker?.Models ?? []]);
        // Clothes and furniture get pictures that are painted near the end. Their names join the
        // sprites already here, so that tables and templates can refer to them.
        string[] pictured = [.. figurePacker?.Wardrobe ?? [], .. templates.Paths.Where(ModelPainter.IsFurniture)];
        var spriteNames = new AssetNames([.. pictures.Paths, .. ModelPainter.Names(pictured)]);
        // This task starts later than the others because it needs the names of sprites and
        // templates.
        var tables = Task.Run(new TablePacker(FolderOf("tables"), spriteNames.All, faults, templateNames.All).Pack);
        var names = new Dictionary<AssetKind, AssetNames>
        {
            [AssetKind.Material] = new(materials.Names),
            [AssetKind.Sprite] = spriteNames,
            [AssetKind.Style] = new(styles.Names),
            [AssetKind.Template] = templateNames,
            [AssetKind.Mesh] = new(FigurePacker.Meshes),
            [AssetKind.Skeleton] = new(figurePacker?.Skeletons ?? []),
            [AssetKind.Sound] = new(soundPacker.Names),
        };

        // The start has a reader of its own: what it has used by the end decides which pictures go
        // into the boot set.
        var bootReader = new ValueReader(styles.Values, names, faults);
        PackedAsset[] boot =
        [
            .. styles.Pack(bootReader),
            .. materials.Pack(bootReader, isForBoot: true),
            .. templates.Pack(bootReader, pictures, isForBoot: true),
        ];
        var reader = new ValueReader(styles.Values, names, faults);
        PackedAsset[] screens =
        [
            .. styles.Pack(reader),
            .. materials.Pack(reader, isForBoot: false),
            .. templates.Pack(reader, pictures, isForBoot: false),
        ];

        // Both readers have gathered their words only once the two arrays above are built. A
        // backslash and an "n" in a text become a real line break before the tables are asked.
        var words = bootReader.Words.Concat(reader.Words);
        foreach (var text in words.Where(text => tables.Result.NeedsStringRow(text.Text.Replace("\\n", "\n"))))
            faults.Add(text.Place!, $"\"{text.Text}\" needs a row in tables/StringData.tsv, or it stays Traditional for those who read Simplified");

        // The check needs the finished tables, and folders that don't exist are passed over.
        foreach (var folder in code.Where(Directory.Exists))
            new CodeTextCheck(tables.Result, faults).Run(folder);

        // Each Result waits for its task, so the faults of all four are in the list before it is
        // looked at below.
        PackedAsset[] game =
        [
            .. screens,
            .. art.Result,
            .. figures.Result,
            .. sounds.Result,
            .. tables.Result.Files.Select(table => PackedAsset.Compress(AssetKind.Text, table.Key, table.Value)),
            .. Texts(),
        ];
        GameFiles.RefuseDoubles(game, faults);
        // Leaving here keeps the archives of the last good run as they were.
        if (!faults.IsEmpty)
            return faults;

        // The painter works from the assets packed so far, so it has to come after them.
        game = [.. game, .. new ModelPainter(cache).Pack(pictured, game)];
        // The two sounds are in both sets. Pictures are chosen by what the boot reader met, which
        // is complete by now.
        boot =
        [
            .. boot,
            .. sounds.Result.Where(sound => sound.Path is "Menu" or "Close"),
            .. artPacker.Pack(pictures, bootReader.Used),
            .. artPacker.PackFonts(),
        ];
        // A refused write becomes a fault, so the caller sees it in the list like any other; other
        // exceptions pass through.
        try
        {
            GameFiles.Write(output, game, boot, pictures.SecondNames.Keys.ToHashSet());
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
        {
            // Windows replaces no file that is open.
            faults.Add(output, 0, $"{refusal.Message} If the game is open, close it, then start again");
        }
        // A run that stopped at the faults above doesn't get here: its models weren't painted, so
        // not everything that uses the cache has had its turn.
        cache.Prune();
        return faults;
    }

    /// <summary>Long texts, one file each; their names are what code calls them.</summary>
    IEnumerable<PackedAsset> Texts() => Directory.Exists(FolderOf("texts"))
        ? Directory.GetFiles(FolderOf("texts"), "*.txt").Order(StringComparer.Ordinal)
            .Select(file => PackedAsset.Compress(AssetKind.Text, Path.GetFileNameWithoutExtension(file), File.ReadAllBytes(file)))
        : [];

    string FolderOf(string kind) => Path.Combine(sources, kind);
}
