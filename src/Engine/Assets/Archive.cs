using System.Collections.Concurrent;
using System.IO.Compression;
using System.IO.MemoryMappedFiles;

namespace Ginkgo;

/// <summary>A file full of assets. Opening it reads its index only; what is loaded once is kept.</summary>
public sealed class Archive
{
    const int StartLength = 4096;

    /// <summary>By then the program stands, and has time to look for damage.</summary>
    static readonly TimeSpan start = TimeSpan.FromSeconds(5);

    readonly ArchiveBytes bytes;
    readonly long contentStart;
    readonly ArchiveEntry[] entries;
    readonly Dictionary<AssetKind, Dictionary<string, ArchiveEntry>> names = [];
    readonly ConcurrentDictionary<ArchiveEntry, Lazy<IAsset?>> loaded = new();

    internal Archive(string name, ArchiveBytes bytes)
    {
        Name = name;
        this.bytes = bytes;
        var header = bytes.Read(0, ArchiveIndex.HeaderLength);
        var index = bytes.Read(ArchiveIndex.HeaderLength, ArchiveIndex.ReadLength(header, bytes.Length));
        contentStart = ArchiveIndex.HeaderLength + index.Length;
        entries = ArchiveIndex.Read(header, index);
        foreach (var entry in entries)
            AddNames(entry);
    }

    public string Name { get; }

    public IReadOnlyList<ArchiveEntry> Entries => entries;

    /// <summary>Whether nothing more can be loaded from it.</summary>
    public bool IsClosed => bytes.IsClosed;

    public bool Contains<T>(string name) where T : class, IAsset => Find(AssetKinds.Of(typeof(T)), name) != null;

    /// <summary>Loads an asset by its path or its short name; null if there is none of this kind.</summary>
    public T? Load<T>(string name) where T : class, IAsset => Load(AssetKinds.Of(typeof(T)), name) as T;

    /// <summary>Loads everything that goes by this name: a picture is a sprite and a texture.</summary>
    public IAsset[] LoadParts(string name) =>
        LoadAll(names.OrderBy(kind => kind.Key).Select(kind => kind.Value.GetValueOrDefault(name)));

    /// <summary>Loads everything whose path begins with this folder.</summary>
    public IAsset[] LoadAll(string folder = "")
    {
        var start = folder.Length == 0 || folder.EndsWith('/') ? folder : folder + "/";
        return LoadAll(entries.Where(entry => entry.Path.StartsWith(start, StringComparison.OrdinalIgnoreCase)));
    }

    public Loading<T> LoadAsync<T>(string name) where T : class, IAsset => new(() => Load<T>(name));

    public Loading<IAsset[]> LoadPartsAsync(string name) => new(() => LoadParts(name));

    public byte[] Read(ArchiveEntry entry)
    {
        if (!entry.IsCompressed)
            return ReadStored(entry);
        var content = GC.AllocateUninitializedArray<byte>(entry.Size);
        using var stream = Open(entry);
        stream.ReadExactly(content);
        return content;
    }

    /// <summary>The bytes of an asset as they were before they were packed.</summary>
    public Stream Open(ArchiveEntry entry) => Unpack(entry, ReadStored(entry));

    /// <summary>The first bytes of a large asset, a few hundred at most, without waiting for the rest. Nobody has checked them.</summary>
    internal Stream OpenStart(ArchiveEntry entry) =>
        Unpack(entry, bytes.Read(contentStart + entry.Offset, Math.Min(entry.Length, StartLength)));

    static Stream Unpack(ArchiveEntry entry, byte[] stored)
    {
        var stream = new MemoryStream(stored);
        return entry.IsCompressed ? new DeflateStream(stream, CompressionMode.Decompress) : stream;
    }

    /// <summary>The bytes of an asset as they lie in the archive.</summary>
    public byte[] ReadStored(ArchiveEntry entry)
    {
        var stored = bytes.Read(contentStart + entry.Offset, entry.Length);
        return ArchiveIndex.Checksum(stored) == entry.Checksum ? stored : throw new InvalidDataException("its bytes have changed");
    }

    /// <summary>Lays an asset into memory without reading it; null if it is compressed or in no file. A worker checks it later.</summary>
    internal MemoryMappedViewAccessor? Map(ArchiveEntry entry)
    {
        if (entry.IsCompressed || bytes.Map(contentStart + entry.Offset, entry.Length) is not { } view)
            return null;
        Task.Delay(start).ContinueWith(_ => Guard.Run(() => Check(entry)), TaskScheduler.Default);
        return view;
    }

    void Check(ArchiveEntry entry)
    {
        var part = new byte[1 << 16];
        var sum = 0u;
        for (var done = 0; done < entry.Length && !bytes.IsClosed; done += part.Length)
        {
            var next = part.AsSpan(0, Math.Min(part.Length, entry.Length - done));
            bytes.Read(contentStart + entry.Offset + done, next);
            sum = ArchiveIndex.Checksum(next, sum);
        }
        if (!bytes.IsClosed && sum != entry.Checksum)
            Report(entry, new InvalidDataException("its bytes have changed"));
    }

    internal ArchiveEntry? Find(AssetKind kind, string name) => names.GetValueOrDefault(kind)?.GetValueOrDefault(name);

    /// <summary>Finds what an asset of this archive refers to, here or in another one.</summary>
    internal IAsset? Find(AssetLink link)
    {
        var found = Load(link.Kind, link.Path) ?? ArchiveTable.Find(link.Kind, link.Path);
        if (found == null)
            Log.Error($"archive \"{Name}\": {link.Kind} \"{link.Path}\" is missing");
        return found;
    }

    internal IAsset? Load(AssetKind kind, string name) => Find(kind, name) is { } entry ? Load(entry) : null;

    IAsset? Load(ArchiveEntry entry) => loaded.GetOrAdd(entry, e => new(() =>
        e.Kind == AssetKind.Texture && ArchiveTable.FindTwin(this, e) is { } twin ? twin : LoadAnew(e))).Value;

    /// <summary>The asset with the same bytes as one of another archive, if it is in use here.</summary>
    internal IAsset? FindLoaded(ArchiveEntry other) =>
        Find(other.Kind, other.Path) is { } entry
        && (entry.Checksum, entry.Size) == (other.Checksum, other.Size)
        && loaded.TryGetValue(entry, out var asset) && asset.IsValueCreated
            ? asset.Value
            : null;

    /// <summary>An asset of the archive can't be read; told on whatever thread has asked for it.</summary>
    public static event Action<Archive>? Damaged;

    internal void Report(ArchiveEntry entry, Exception fault)
    {
        Log.Error($"archive \"{Name}\": {entry.Kind} \"{entry.Path}\" can't be read: {fault.Message}");
        Damaged?.Invoke(this);
    }

    internal void Close() => bytes.Close();

    IAsset? LoadAnew(ArchiveEntry entry)
    {
        try
        {
            return AssetKinds.Read(this, entry);
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or ArgumentException or FormatException)
        {
            Report(entry, exception);
            return null;
        }
    }

    IAsset[] LoadAll(IEnumerable<ArchiveEntry?> wanted) =>
        [.. wanted.OfType<ArchiveEntry>().Select(Load).OfType<IAsset>()];

    void AddNames(ArchiveEntry entry)
    {
        if (!names.TryGetValue(entry.Kind, out var ofKind))
            names[entry.Kind] = ofKind = new(StringComparer.OrdinalIgnoreCase);
        ofKind[entry.Path] = entry;
        if (entry.HasShortName)
            ofKind.TryAdd(entry.Name, entry);
    }
}
