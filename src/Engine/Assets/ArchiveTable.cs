namespace Ginkgo;

/// <summary>The one way to an archive: the same name gives everybody the same object.</summary>
public static class ArchiveTable
{
    static readonly Lock changing = new();
    static readonly Dictionary<(string Path, long Offset), Archive> opened = [];
    static volatile Archive[] inOrder = [];

    /// <summary>All open archives, the latest first: what was downloaded comes before what lies beside the program.</summary>
    public static IReadOnlyList<Archive> All => inOrder;

    /// <summary>Opens an archive that begins at some place in a file; null, with a line in the log, if it is missing or damaged.</summary>
    public static Archive? Open(string path, long offset = 0)
    {
        var fullPath = Path.GetFullPath(path);
        return Open((fullPath, offset), () => new ArchiveBytes(fullPath, offset));
    }

    /// <summary>Opens an archive that lies in memory, under a name of its own.</summary>
    public static Archive? Open(string name, ReadOnlyMemory<byte> content) => Open((name, -1), () => new ArchiveBytes(content));

    public static Loading<Archive> OpenAsync(string path, long offset = 0) => new(() => Open(path, offset));

    public static Loading<Archive> OpenAsync(string name, ReadOnlyMemory<byte> content) => new(() => Open(name, content));

    /// <summary>Finds an asset by path or short name in the archives that are open.</summary>
    public static T? Find<T>(string name) where T : class, IAsset => Find<T>(name, out _);

    /// <param name="size">How many bytes the asset takes when it is unpacked.</param>
    public static T? Find<T>(string name, out int size) where T : class, IAsset => Find(AssetKinds.Of(typeof(T)), name, out size) as T;

    internal static IAsset? Find(AssetKind kind, string name) => Find(kind, name, out _);

    static IAsset? Find(AssetKind kind, string name, out int size)
    {
        foreach (var archive in inOrder)
        {
            if (archive.Load(kind, name) is not { } found)
                continue;
            size = archive.Find(kind, name)!.Size;
            return found;
        }
        size = 0;
        return null;
    }

    /// <summary>A picture that the program brings along and the download holds too, is in memory once.</summary>
    internal static IAsset? FindTwin(Archive archive, ArchiveEntry entry) =>
        inOrder.Where(other => other != archive).Select(other => other.FindLoaded(entry)).FirstOrDefault(found => found != null);

    /// <summary>Closes an archive, so that its file can be replaced. What has been loaded from it stays.</summary>
    public static void Close(Archive archive)
    {
        lock (changing)
        {
            foreach (var place in opened.Where(pair => pair.Value == archive).Select(pair => pair.Key).ToArray())
                opened.Remove(place);
            inOrder = [.. inOrder.Where(other => other != archive)];
        }
        archive.Close();
    }

    static Archive? Open((string Path, long Offset) place, Func<ArchiveBytes> read)
    {
        lock (changing)
        {
            if (opened.TryGetValue(place, out var present))
                return present;

            ArchiveBytes? bytes = null;
            try
            {
                bytes = read();
                var archive = new Archive(Path.GetFileName(place.Path), bytes);
                opened[place] = archive;
                inOrder = [archive, .. inOrder];
                return archive;
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException)
            {
                bytes?.Close();
                Log.Error($"archive \"{place.Path}\" can't be opened: {exception.Message}");
                return null;
            }
        }
    }
}
