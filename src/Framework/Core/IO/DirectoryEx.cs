namespace Quorvel.Core.IO;

public static class DirectoryEx
{
    public static void CreateDirectoryIfNotExist(string path) => Directory.CreateDirectory(path);

    /// <summary>Empties the folder, if there is one.</summary>
    public static void ClearDirectory(string path)
    {
        if (Directory.Exists(path))
            FileEx.CleanDirectory(path);
    }
}
