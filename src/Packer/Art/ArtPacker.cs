using System.Collections.Concurrent;
using System.Text;

namespace Packer;

/// <summary>Turns the SVG files of assets/art into sprites on pages: those of one folder together, large ones alone.</summary>
public sealed class ArtPacker(Cache cache, FaultList faults)
{
    /// <summary>Part of every key in the cache: raise it when pictures are to be drawn or stored in another way.</summary>
    const int Version = 3;

    readonly HouseFonts fonts = new();

    /// <summary>Packs everything, with its second names, and each folder as an atlas.</summary>
    public IReadOnlyCollection<PackedAsset> Pack(PictureTable pictures)
    {
        // Two folders at a time keep all cores busy; more would only fill the memory.
        var sprites = pictures.All.GroupBy(picture => picture.Folder).AsParallel().WithDegreeOfParallelism(2)
            .SelectMany(group => Pack(group.Key == "" ? "page" : group.Key + "/page", group))
            .ToDictionary(asset => (asset.Kind, asset.Path));
        foreach (var (name, picture) in pictures.SecondNames)
        {
            if (sprites.TryGetValue((AssetKind.Sprite, picture.Name), out var sprite))
                sprites[(AssetKind.Sprite, name)] = sprite with { Path = name };
        }
        var folders = pictures.All.Select(picture => picture.Folder).Where(folder => folder != "").Distinct();
        return [.. sprites.Values, .. folders.SelectMany(Atlas)];
    }

    /// <summary>The pictures of a folder as one asset, by its own name and by the long one that the framework asks for.</summary>
    static IEnumerable<PackedAsset> Atlas(string folder)
    {
        var content = Encoding.UTF8.GetBytes(folder);
        return
        [
            new(AssetKind.Atlas, folder, content, content.Length),
            new(AssetKind.Atlas, $"assets/resources/bundle/spriteatlas/variant/250/{folder}.spriteatlas", content, content.Length),
        ];
    }

    /// <summary>Packs some pictures alone, so that they can be shown without all others.</summary>
    public IReadOnlyList<PackedAsset> Pack(PictureTable pictures, IEnumerable<AssetLink> wanted)
    {
        var names = wanted.Where(link => link.Kind == AssetKind.Sprite).Select(link => link.Path).ToArray();
        var packed = Pack("boot/page", names.Select(name => pictures.Find(name)!).Distinct());
        return [.. packed, .. names.Where(pictures.SecondNames.ContainsKey).Select(name =>
            packed.First(asset => asset.Kind == AssetKind.Sprite && asset.Path == pictures.SecondNames[name].Name) with { Path = name })];
    }

    public IReadOnlyList<PackedAsset> PackFonts() =>
        cache.Get(Cache.Key(["fonts", Version, fonts.Version, .. FontFile.Characters]), fonts.Pack);

    IReadOnlyList<PackedAsset> Pack(string pageName, IEnumerable<Picture> pictures)
    {
        var keys = pictures.OrderBy(picture => picture.Name, StringComparer.Ordinal)
            .Select(picture => (Picture: picture, Key: Cache.Key(Version, fonts.Version, picture.Name, picture.Zoom, picture.Svg)))
            .ToArray();
        // When one picture of a page changes, the others are wanted as they were drawn.
        foreach (var (_, key) in keys)
            cache.Keep(key);
        var pageKey = Cache.Key([Version, PageFormat.Version, pageName, .. keys.Select(picture => picture.Key)]);
        return cache.Get(pageKey, () => Arrange(pageName, keys));
    }

    List<PackedAsset>? Arrange(string pageName, (Picture Picture, string Key)[] pictures)
    {
        var painter = new Painter(fonts, faults);
        var paintings = new ConcurrentBag<Painting>();
        var longestFirst = pictures.OrderByDescending(picture => picture.Picture.Svg.Length);
        Parallel.ForEach(Partitioner.Create(longestFirst, EnumerablePartitionerOptions.NoBuffering), picture =>
        {
            if (cache.Get(picture.Key, () => painter.Draw(picture.Picture) is { } drawn ? [drawn.ToAsset()] : null) is [var painting])
                paintings.Add(Painting.From(picture.Picture, painting));
        });
        return paintings.Count < pictures.Length ? null : PackPages(pageName, paintings);
    }

    /// <summary>Puts paintings on pages, as many as they need, and lets go of them.</summary>
    public static List<PackedAsset> PackPages(string pageName, IReadOnlyCollection<Painting> paintings)
    {
        var assets = new ConcurrentBag<PackedAsset>();
        Parallel.ForEach(Page.Arrange(pageName, paintings), page =>
        {
            var pixels = page.Paint();
            assets.Add(PackedAsset.Compress(AssetKind.Texture, page.Name, PageFormat.Write(pixels)));
            assets.Add(PackedAsset.Compress(AssetKind.HalfTexture, page.Name, PageFormat.Write(pixels.Halve())));
            foreach (var (painting, x, y) in page.Places)
                assets.Add(Describe(painting, page.Name, x, y));
        });
        foreach (var painting in paintings)
            painting.Dispose();
        return [.. assets];
    }

    static PackedAsset Describe(Painting painting, string page, int x, int y)
    {
        var picture = painting.Picture;
        var slice = picture.Slice == default ? default : new Borders(
            picture.Slice.Left - painting.Left / Painter.Scale, picture.Slice.Top - painting.Top / Painter.Scale,
            picture.Slice.Right - painting.Left / Painter.Scale, picture.Slice.Bottom - painting.Top / Painter.Scale);
        var sprite = AlphaMap.AddTo(new(page, new(x, y, painting.Width, painting.Height), picture.Size, painting.Margin, slice), painting);
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        sprite.Write(writer);
        return PackedAsset.Compress(AssetKind.Sprite, picture.Name, stream.ToArray());
    }
}
