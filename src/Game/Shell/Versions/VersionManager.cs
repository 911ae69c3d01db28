using System.Buffers;
using System.Net;
using System.Security.Cryptography;
using Game;
using Quorvel.Core.Bases;
using Quorvel.Core.IO;
using Quorvel.Core.Logging;
using Quorvel.Core.Serialization;
using WebClient = Quorvel.Core.Networking.WebClient;

namespace Quorvel;

/// <summary>Knows which files of the game are here in their present version, and fetches the others.</summary>
public sealed class VersionManager : Singleton<VersionManager>
{
    public const string VersionFileName = "Version2.json";

    FileDataList? versionData;
    FileDataList? local;
    FileDataList shipped = new();

    /// <summary>What the program brings along is used where it lies.</summary>
    public static string ShippedFolder { get; set; } = Folders.Packed;

    /// <summary>Downloads have a folder of their own, so that no name from a server can mean another file of the player's.</summary>
    static string LocalDataPath => Path.Combine(Folders.Data, "assets");

    static string LocalAssetIndexPath => Path.Combine(LocalDataPath, VersionFileName);

    FileDataList VersionData => versionData ?? throw new InvalidOperationException("VersionManager is not initialized");
    FileDataList Local => local ?? throw new InvalidOperationException("VersionManager is not initialized");

    /// <summary>The files that came with the program; whoever takes this for the present index has nothing to fetch.</summary>
    public static FileDataList ReadShippedIndex() => ReadIndex(ShippedFolder);

    /// <summary>Takes the server's present index. What is here is read the first time.</summary>
    /// <exception cref="InvalidDataException">The index names nothing that could be stored.</exception>
    public void Init(FileDataList index)
    {
        // Some builds list their index itself, or what lies beside the files.
        index.Files?.RemoveAll(file => !IsFileName(file?.name));
        if (index.Files is not [_, ..])
            throw new InvalidDataException("the asset index has no files");
        if (local == null)
        {
            FileEx.OpenFolder(LocalDataPath);
            FileEx.ClearPlace(LocalAssetIndexPath);
            local = ReadIndex(LocalDataPath);
            shipped = ReadIndex(ShippedFolder);
        }
        versionData = new() { Files = [.. index.Files.DistinctBy(file => file.name)] };
    }

    /// <summary>The files that are not here, or only in another version.</summary>
    public List<FileData> GetOutdatedFileDownloadList() => VersionData.Files.FindAll(file => Find(file) == null);

    public AssetLocation GetAssetLocation(string name)
    {
        var file = VersionData.Files.Find(file => file.name == name)
            ?? throw new FileNotFoundException($"{name} was not found in VersionData");
        var folder = Find(file) ?? throw new FileNotFoundException($"{name} was not found in all storage path");
        return new(Path.Combine(folder, name), 0, file.size);
    }

    /// <summary>Fetches files one after the other. A broken line is taken up again, each second, where it broke.</summary>
    /// <param name="progress">Told from 0 to 1, on any thread.</param>
    /// <param name="lacking">Told how many bytes of room the disk lacks, each second until there is room; then 0.</param>
    /// <exception cref="WrongFileException">What has come is not what the index says; it is gone again.</exception>
    public async Task UpdateLocalFiles(List<FileData> files, Action<float>? progress = null, Action<long>? lacking = null)
    {
        Helper.Info("Start download");
        var total = files.Sum(file => file.size);
        var finished = 0L;
        foreach (var file in files)
        {
            var path = Path.Combine(LocalDataPath, file.name);
            Drop(file.name);
            FileEx.ClearPlace(path);
            File.Delete(path);

            var stillToCome = total - finished;
            await Fetch(new(Config.AssetUrl + file.url), path, file.size,
                here => WaitForRoom(stillToCome - here, lacking),
                done => progress?.Invoke((float)((double)(finished + done) / total)));
            if (!await Task.Run(() => Matches(path, file)))
            {
                File.Delete(path);
                throw new WrongFileException(file);
            }

            Local.Files.Add(file);
            UpdateLocalFileList();
            finished += file.size;
            Helper.Info($"Finished Download Bytes {finished}");
        }
    }

    /// <summary>Takes a file for missing from now on: it can't be used, whatever the index says.</summary>
    public void Forget(string name)
    {
        // Nobody can take it away from the program's own folder, so that the next start has to know of it, too.
        Local.Refused.AddRange(shipped.Files.Where(file => file.name == name && !Local.Refused.Contains(file)));
        Drop(name);
    }

    /// <summary>Counts no more on what has been fetched.</summary>
    void Drop(string name)
    {
        Local.Files.RemoveAll(file => file.name == name);
        UpdateLocalFileList();
    }

    /// <summary>The folder that holds this version of a file.</summary>
    string? Find(FileData wanted)
    {
        if (Local.Files.Exists(IsWanted))
            return LocalDataPath;
        return shipped.Files.Exists(IsWanted) && !Local.Refused.Exists(IsWanted) ? ShippedFolder : null;

        bool IsWanted(FileData file) => file.name == wanted.name && file.md5 == wanted.md5;
    }

    static async Task WaitForRoom(long needed, Action<long>? lacking)
    {
        for (var hasWaited = false; ; hasWaited = true)
        {
            var missing = needed - new DriveInfo(LocalDataPath).AvailableFreeSpace;
            if (missing > 0 || hasWaited)
                lacking?.Invoke(Math.Max(0, missing));
            if (missing <= 0)
                return;
            await Scene.Current.Timers.Wait(1);
        }
    }

    static async Task Fetch(Uri address, string path, long size, Func<long, Task> waitForRoom, Action<long> progress)
    {
        Helper.Info($"Download Path {address}");
        while (true)
        {
            var from = File.Exists(path) ? new FileInfo(path).Length : 0;
            // The line may have broken before the end of the answer, but behind the last byte.
            if (from > 0 && from >= size)
                return;
            await waitForRoom(from);
            try
            {
                await Task.Run(() => WebClient.Download(address, path, progress, from, limit: size));
                return;
            }
            // The server has no more bytes than that. The file's digest tells whether it is whole.
            catch (HttpRequestException refusal) when (from > 0 && refusal.StatusCode == HttpStatusCode.RequestedRangeNotSatisfiable)
            {
                return;
            }
            // A file that the server no longer has won't come back by waiting: there must be a newer index.
            catch (Exception failure)
                when (failure is not HttpRequestException { StatusCode: HttpStatusCode.NotFound or HttpStatusCode.Gone })
            {
                Logger.Error($"{address}: {failure.Message}");
                await Scene.Current.Timers.Wait(1);
            }
        }
    }

    static bool Matches(string path, FileData file)
    {
        using var content = File.OpenRead(path);
        return content.Length == file.size && (ReadDigest(file.md5) is not { } digest || digest.SequenceEqual(MD5.HashData(content)));
    }

    /// <summary>Reads a digest as builds write it: in hexadecimal, with or without dashes, or in base64. Null if it is neither.</summary>
    static byte[]? ReadDigest(string? text)
    {
        var digest = new byte[MD5.HashSizeInBytes];
        var isRead = Convert.FromHexString($"{text}".Replace("-", ""), digest, out _, out var length) == OperationStatus.Done
            || Convert.TryFromBase64String($"{text}", digest, out length);
        return isRead && length == digest.Length ? digest : null;
    }

    /// <summary>Reads which files a folder holds, less those that are gone or cut short. Digests would cost the fast start.</summary>
    static FileDataList ReadIndex(string folder)
    {
        var path = Path.Combine(folder, VersionFileName);
        if (!File.Exists(path))
            return new();
        Helper.Info($"Read LocalAssetIndexPath {path}");
        try
        {
            var index = Serializer.Json.Deserialize<FileDataList>(File.ReadAllText(path)) ?? new();
            index.Files.RemoveAll(file => !IsFileName(file.name) || !IsWhole(Path.Combine(folder, file.name), file.size));
            return index;
        }
        catch (Exception damage)
            when (damage is Newtonsoft.Json.JsonException or IOException or UnauthorizedAccessException or NullReferenceException)
        {
            Log.Warning($"{path} can't be read, so all files are fetched anew: {damage.Message}");
            return new();
        }
    }

    /// <summary>Also where the file is a link: players may keep the game's files on another disk.</summary>
    static bool IsWhole(string path, long size)
    {
        if (!File.Exists(path))
            return false;
        using var file = File.OpenHandle(path);
        return RandomAccess.GetLength(file) == size;
    }

    void UpdateLocalFileList()
    {
        var fresh = LocalAssetIndexPath + ".new";
        File.WriteAllText(fresh, Serializer.Json.Serialize(Local));
        File.Move(fresh, LocalAssetIndexPath, overwrite: true);
    }

    static bool IsFileName(string? name) =>
        name is [not '.', ..] && name != VersionFileName && !name.Any(static c => char.IsControl(c) || @"/\:*?""<>|".Contains(c));
}
