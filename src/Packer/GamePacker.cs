namespace Packer;

/// <summary>Packs all that a player sees, hears or reads, from the sources in one folder into the archives in another.</summary>
public sealed class GamePacker(string sources, string output, string cacheFolder)
{
    readonly Cache cache = new(cacheFolder);

    /// <summary>Packs what has changed. Archives are only written when no fault was found.</summary>
    public FaultList Pack()
    {
        var faults = new FaultList();
        var artFolder = Path.Combine(sources, "art");
        var pictures = new PictureTable(artFolder, faults);
        var art = new ArtPacker(artFolder, cache, faults);
        new GameFiles(output, faults).Write(art.Pack(pictures), []);
        if (faults.IsEmpty)
            cache.Prune();
        return faults;
    }
}
