using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Ginkgo;

namespace Packer;

/// <summary>Keeps what took long to make, under a hash of all that it was made from.</summary>
public sealed class Cache(string folder)
{
    readonly ConcurrentDictionary<string, bool> used = new();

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
        // Under a name of its own first: another run may read or write the same key at this moment.
        var draft = $"{file}.{Environment.ProcessId}";
        ArchiveWriter.Write(draft, made, _ => false);
        File.Move(draft, file, overwrite: true);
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

    static PackedAsset[]? Read(string file)
    {
        if (ArchiveTable.Open(file) is not { } archive)
            return null;
        try
        {
            return [.. archive.Entries.Select(entry => new PackedAsset(entry.Kind, entry.Path, archive.ReadStored(entry), entry.Size))];
        }
        catch (InvalidDataException)
        {
            return null;
        }
        finally
        {
            ArchiveTable.Close(archive);
        }
    }
}
