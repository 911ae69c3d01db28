using System.Formats.Tar;
using System.IO.Compression;

namespace Quorvel.Core.Utils;

/// <summary>Unpacks a tar archive, be it compressed or not.</summary>
public sealed class Tar(string filePath)
{
    public delegate void ProgressChangedHandler(int current, int overall);

    /// <summary>After each entry. How many there are isn't known beforehand: the second number is 0.</summary>
    public event ProgressChangedHandler? ProgressChanged;

    /// <summary>The archive without its compression.</summary>
    public async Task<Stream> GetStreamAsync(CancellationToken token = default)
    {
        if (!filePath.EndsWith(".tar.gz"))
        {
            return Path.GetExtension(filePath) == ".tar"
                ? File.OpenRead(filePath)
                : throw new InvalidOperationException($"{filePath} is no tar archive");
        }
        var memory = new MemoryStream();
        await using (var compressed = new GZipStream(File.OpenRead(filePath), CompressionMode.Decompress))
            await compressed.CopyToAsync(memory, token).ConfigureAwait(false);
        memory.Position = 0;
        return memory;
    }

    /// <summary>
    /// Writes the files of the archive, and nothing outside of the folder:
    /// a name that leads there is an error, links are left out.
    /// </summary>
    public async Task ExtractAsync(string outputDir, CancellationToken token = default)
    {
        await using var stream = await GetStreamAsync(token).ConfigureAwait(false);
        await using var reader = new TarReader(stream);
        var root = Path.GetFullPath(outputDir + Path.DirectorySeparatorChar);
        for (var done = 1; await reader.GetNextEntryAsync(cancellationToken: token).ConfigureAwait(false) is { } entry; done++)
        {
            var path = Path.GetFullPath(Path.Combine(root, entry.Name));
            if (!path.StartsWith(root, StringComparison.Ordinal))
                throw new InvalidDataException($"{filePath}: \"{entry.Name}\" leads out of the folder");

            if (entry.EntryType == TarEntryType.Directory)
            {
                Directory.CreateDirectory(path);
            }
            else if (entry.EntryType is TarEntryType.RegularFile or TarEntryType.V7RegularFile)
            {
                Directory.CreateDirectory(Path.GetDirectoryName(path)!);
                await using var file = File.Create(path);
                await (entry.DataStream ?? Stream.Null).CopyToAsync(file, token).ConfigureAwait(false);
            }
            ProgressChanged?.Invoke(done, 0);
        }
    }
}
