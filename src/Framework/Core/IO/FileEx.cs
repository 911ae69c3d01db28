using Quorvel.Core.Logging;

namespace Quorvel.Core.IO;

/// <summary>Copies, lists and removes files and folders. Lists leave out files that end in ".meta".</summary>
public static class FileEx
{
    public static async Task CopyAsync(
        string sourceFile, string destinationFile, bool overwrite, CancellationToken cancellationToken = default)
    {
        const FileOptions options = FileOptions.Asynchronous | FileOptions.SequentialScan;
        await using var source = new FileStream(
            sourceFile, FileMode.Open, FileAccess.Read, FileShare.Read, Config.BufferSize, options);
        await using var destination = new FileStream(
            destinationFile, overwrite ? FileMode.Create : FileMode.CreateNew,
            FileAccess.Write, FileShare.None, Config.BufferSize, options);
        await source.CopyToAsync(destination, Config.BufferSize, cancellationToken).ConfigureAwait(false);
    }

    /// <summary>Renames a file or folder that is damaged or in the way, and gives its new path: nothing is lost.</summary>
    public static string PutAside(string path)
    {
        var aside = $"{Path.ChangeExtension(path, null)}-{DateTime.Now:yyyyMMdd-HHmmss-fff}{Path.GetExtension(path)}";
        Directory.Move(path, aside);
        return aside;
    }

    /// <summary>Puts aside a folder that lies where a file should be.</summary>
    public static void ClearPlace(string file)
    {
        if (Directory.Exists(file))
            PutAside(file);
    }

    /// <summary>
    /// Makes a folder, even where a file lies in its way, and tries to write there:
    /// what can't be written fails here, with the reason.
    /// </summary>
    public static void OpenFolder(string folder)
    {
        if (File.Exists(folder))
            PutAside(folder);
        Directory.CreateDirectory(folder);
        var trial = Path.Combine(folder, $"trial-{Environment.ProcessId}");
        try
        {
            File.WriteAllText(trial, "tea");
        }
        finally
        {
            // A full disk takes the name and not the tea.
            File.Delete(trial);
        }
    }

    /// <summary>Adds the files of the folder and of all folders below it.</summary>
    public static List<string> GetAllFiles(List<string> files, string dir)
    {
        GetSubFiles(files, dir);
        foreach (var folder in Directory.GetDirectories(dir))
            GetAllFiles(files, folder);
        return files;
    }

    /// <summary>Adds the files of the folder itself.</summary>
    public static List<string> GetSubFiles(List<string> files, string dir)
    {
        files.AddRange(Directory.GetFiles(dir).Where(file => !file.EndsWith(".meta", StringComparison.Ordinal)));
        return files;
    }

    /// <summary>Adds all folders below the path, those of one folder side by side.</summary>
    public static List<string> GetAllDir(List<string> dir, string path)
    {
        var folders = Directory.GetDirectories(path);
        dir.AddRange(folders);
        foreach (var folder in folders)
            GetAllDir(dir, folder);
        return dir;
    }

    /// <summary>Replaces the list by one of the folders of the path itself.</summary>
    public static List<string> GetSubDir(ref List<string> dir, string path)
    {
        if (Exists(path))
            dir = [.. Directory.GetDirectories(path)];
        return dir;
    }

    /// <summary>Adds the names of the folders of the path itself.</summary>
    public static List<string> GetSubDirName(List<string> dir, string path)
    {
        if (Exists(path))
            dir.AddRange(new DirectoryInfo(path).GetDirectories().Select(folder => folder.Name));
        return dir;
    }

    /// <summary>Deletes all that is in the folder, which itself stays.</summary>
    public static void CleanDirectory(string dir)
    {
        foreach (var folder in Directory.GetDirectories(dir))
            Directory.Delete(folder, recursive: true);
        foreach (var file in Directory.GetFiles(dir))
            File.Delete(file);
    }

    /// <summary>Copies a folder with all below it over what is there. It can't be copied into itself.</summary>
    public static void CopyDirectory(string srcDir, string tgtDir)
    {
        if (IsWithin(srcDir, tgtDir))
            throw new Exception("父目录不能拷贝到子目录！");
        if (!Directory.Exists(srcDir))
            return;
        Directory.CreateDirectory(tgtDir);
        foreach (var file in Directory.GetFiles(srcDir))
            File.Copy(file, Path.Combine(tgtDir, Path.GetFileName(file)), overwrite: true);
        foreach (var folder in Directory.GetDirectories(srcDir))
            CopyDirectory(folder, Path.Combine(tgtDir, Path.GetFileName(folder)));
    }

    // The relative path minds letter case just where the system's files do.
    static bool IsWithin(string parent, string path)
    {
        var relative = Path.GetRelativePath(parent, path);
        return !Path.IsPathRooted(relative) && relative.Split(Path.DirectorySeparatorChar)[0] != "..";
    }

    static bool Exists(string path)
    {
        var exists = Directory.Exists(path);
        if (!exists)
            Logger.Error($"未包含路径:{path}");
        return exists;
    }
}
