using System.IO.Compression;
using Quorvel.Core.Collections;

namespace Quorvel.Core.IO;

/// <summary>Opens files, be they on disk or inside an archive such as an installed package.</summary>
public static class SmartReader
{
    /// <param name="path">An absolute path, or "jar:", the archive's address, "!/" and the entry's name.</param>
    public static Stream GetStream(string path) => new Uri(path).Scheme switch
    {
        "file" => File.Exists(path) ? File.OpenRead(path) : throw new FileNotFoundException(null, path),
        "jar" => OpenEntry(path["jar:".Length..]),
        var scheme => throw new ArgumentOutOfRangeException(nameof(path), scheme, null),
    };

    public static async Task<byte[]> Get(string path, CancellationToken token = default)
    {
        await using var stream = GetStream(path);
        return await stream.GetBytesAsync(Config.BufferSize, token).ConfigureAwait(false);
    }

    // The entry is unpacked at once, so that nobody has to keep the archive open for its stream.
    static MemoryStream OpenEntry(string address)
    {
        var (archiveAddress, entryName, _) = address.Split("!/");
        using var archive = ZipFile.OpenRead(new Uri(archiveAddress!).LocalPath);
        using var entry = archive.GetEntry(Uri.UnescapeDataString(entryName!))?.Open() ?? throw new Exception("Failed to load.");
        var memory = new MemoryStream();
        entry.CopyTo(memory);
        memory.Position = 0;
        return memory;
    }
}
