using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Packer;

/// <summary>Keeps what took long to make, under a hash of all that it was made from.</summary>
public sealed class Cache(string folder)
{
    readonly ConcurrentDictionary<string, bool> used = new();

    /// <summary>Nothing was kept here before: everything is made, not only what somebody has changed.</summary>
    public bool IsNew { get; } = !Directory.Exists(folder);

    /// <param name="make">Gives null if something is wrong with the sources; that isn't kept.</param>
    public IReadOnlyList<PackedAsset> Get(string key, Func<IReadOnlyList<PackedAsset>?> make)
    {
        var file = Path.Combine(folder, key);
        Keep(key);
        if (File.Exists(file) && Read(file) is { } kept)
            return kept;
        if (make() is not { } made)
            return [];
        Directory.CreateDirectory(folder);
        ArchiveWriter.Write(file, made, _ => false);
        return made;
    }

    /// <summary>Says that this will be wanted again, though not now.</summary>
    public void Keep(string key) => used[key] = true;

    /// <summary>Throws away what this run has not asked for.</summary>
    public void Prune()
    {
        foreach (var file in Directory.Exists(folder) ? Directory.GetFiles(folder) : [])
        {
            if (!used.ContainsKey(Path.GetFileName(file)))
                File.Delete(file);
        }
    }

    public static string Key(params IEnumerable<object> parts)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var part in parts)
        {
            var bytes = part as byte[] ?? Encoding.UTF8.GetBytes(FormattableString.Invariant($"{part}"));
            hash.AppendData(BitConverter.GetBytes(bytes.Length));
            hash.AppendData(bytes);
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset().AsSpan(0, 16));
    }

    /// <summary>Reads which assets a file holds, but not yet their bytes. Null if it is damaged.</summary>
    static PackedAsset[]? Read(string path)
    {
        using var file = File.OpenRead(path);
        try
        {
            var header = new byte[ArchiveIndex.HeaderLength];
            file.ReadExactly(header);
            var index = new byte[ArchiveIndex.ReadLength(header, file.Length)];
            file.ReadExactly(index);
            var (entries, begin) = (ArchiveIndex.Read(header, index), file.Position);
            return Array.TrueForAll(entries, entry => begin + entry.Offset + entry.Length <= file.Length)
                ? [.. entries.Select(entry => new PackedAsset(
                    entry.Kind, entry.Path, entry.Length, entry.Size, entry.Checksum, () => ReadContent(path, begin, entry)))]
                : null;
        }
        catch (Exception damage) when (damage is InvalidDataException or EndOfStreamException)
        {
            return null;
        }
    }

    static byte[] ReadContent(string path, long begin, ArchiveEntry entry)
    {
        var content = new byte[entry.Length];
        using (var file = File.OpenRead(path))
        {
            file.Position = begin + entry.Offset;
            file.ReadExactly(content);
        }
        if (ArchiveIndex.Checksum(content) == entry.Checksum)
            return content;
        File.Delete(path);
        throw new InvalidDataException($"{path} was damaged. It is gone now: pack again, and it is made anew");
    }
}
