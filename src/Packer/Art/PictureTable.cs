using System.Collections.Concurrent;

namespace Packer;

/// <summary>
/// All pictures of assets/art by all their names: the path below that folder, its last part alone,
/// and the second names of a list.
/// </summary>
public sealed class PictureTable
{
    const string SecondNameFile = "names.tsv";

    readonly Dictionary<string, Picture> pictures;
    readonly Dictionary<string, Picture> secondNames = [];
    readonly AssetNames names;

    public PictureTable(string folder, FaultList faults)
    {
        var found = new ConcurrentBag<Picture>();
        var words = Path.Combine(folder, "words");
        // The game shows neither the looks of words nor the pieces of people, only what is made from them.
        string[] sources = [words, Path.Combine(folder, "tools", "people")];
        var files = Directory.EnumerateFiles(folder, "*.svg", SearchOption.AllDirectories);
        Parallel.ForEach(files.Where(file => !sources.Contains(Path.GetDirectoryName(file))), file =>
        {
            var name = Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/');
            if (Picture.Read(name, file, faults) is { } picture)
                found.Add(picture);
        });
        pictures = found.Concat(WordPictures.Read(words, faults)).ToDictionary(picture => picture.Name);
        foreach (var picture in SimplifiedPictures.Read(Path.Combine(words, "simplified.tsv"), pictures, faults).ToArray())
            pictures.Add(picture.Name, picture);
        foreach (var picture in LargePictures.Of(pictures.Values).ToArray())
            pictures.Add(picture.Name, picture);
        names = new(pictures.Keys);
        ReadSecondNames(Path.Combine(folder, SecondNameFile), faults);
    }

    public IReadOnlyCollection<Picture> All => pictures.Values;

    public IEnumerable<string> Paths => pictures.Keys.Concat(secondNames.Keys);

    public IReadOnlyDictionary<string, Picture> SecondNames => secondNames;

    public Picture? Find(string name) =>
        secondNames.GetValueOrDefault(name) ?? (names.Find(name) is { } path ? pictures[path] : null);

    /// <summary>Each line: the second name, a tab, the picture. The first line is a heading.</summary>
    void ReadSecondNames(string file, FaultList faults)
    {
        if (!File.Exists(file))
            return;
        foreach (var (index, line) in File.ReadLines(file).Index().Skip(1))
        {
            if (line.Split('\t') is not [var name, var picture])
                faults.Add(file, index + 1, "a line holds a second name, a tab and a picture");
            else if (names.Find(picture) is not { } path)
                faults.Add(file, index + 1, $"there is no picture \"{picture}\"");
            else if (names.Find(name) != null || !secondNames.TryAdd(name, pictures[path]))
                faults.Add(file, index + 1, $"\"{name}\" is already a name of a picture");
            else if (pictures.TryGetValue(LargePictures.NameOf(path), out var large))
                secondNames.Add(LargePictures.NameOf(name), large);
            else if (pictures.TryGetValue(SimplifiedPictures.Start + path[(path.LastIndexOf('/') + 1)..], out var simplified))
                secondNames.Add(SimplifiedPictures.Start + name, simplified);
        }
    }
}
