namespace Packer;

/// <summary>Writes archives: the same assets always give the same bytes, whatever order they come in.</summary>
public static class ArchiveWriter
{
    /// <summary>Writes the file, unless one with just these assets is already there.</summary>
    public static void Write(string path, IEnumerable<PackedAsset> assets, Func<PackedAsset, bool> hasShortName)
    {
        var inOrder = assets.OrderBy(asset => asset.Kind).ThenBy(asset => asset.Path, StringComparer.Ordinal).ToArray();
        var contents = new List<PackedAsset>();
        var places = new Dictionary<(uint, int, int), long>();
        var entries = new List<ArchiveEntry>();
        var end = 0L;

        foreach (var asset in inOrder)
        {
            // Second names share the bytes of the first.
            var content = (asset.Checksum, asset.Length, asset.Size);
            if (places.TryAdd(content, end))
            {
                contents.Add(asset);
                end += asset.Length;
            }
            entries.Add(new(asset.Kind, asset.Path, hasShortName(asset), places[content], asset.Length, asset.Size, asset.Checksum));
        }

        var index = ArchiveIndex.Write(entries);
        if (BeginsWith(path, index, index.Length + end))
            return;

        // Under a name of its own first: a running game may read the present one.
        var draft = $"{path}.{Environment.ProcessId}";
        try
        {
            using (var file = File.Create(draft))
            {
                file.Write(index);
                foreach (var content in contents)
                    file.Write(content.Read());
            }
            File.Move(draft, path, overwrite: true);
        }
        catch
        {
            File.Delete(draft);
            throw;
        }
    }

    /// <summary>The index holds the checksum of every asset, so that it tells whether the whole file is the same.</summary>
    static bool BeginsWith(string path, byte[] index, long length)
    {
        if (!File.Exists(path))
            return false;
        using var file = File.OpenRead(path);
        if (file.Length != length)
            return false;
        var present = new byte[index.Length];
        file.ReadExactly(present);
        return present.AsSpan().SequenceEqual(index);
    }
}
