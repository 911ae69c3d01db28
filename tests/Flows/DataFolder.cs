using Ginkgo;

namespace Flows;

/// <summary>Where the game of a flow keeps its data: a named folder, or one that goes with the flow.</summary>
sealed class DataFolder : IDisposable
{
    readonly bool isNamed;

    public DataFolder(string? name)
    {
        isNamed = name != null;
        Folders.UseData(name ?? Directory.CreateTempSubdirectory("ginkgo").FullName);
    }

    public void Dispose()
    {
        if (isNamed)
            return;
        // Some archives lie in this folder, and Windows deletes no file that is open.
        foreach (var archive in ArchiveTable.All)
            ArchiveTable.Close(archive);
        Directory.Delete(Folders.Data, recursive: true);
    }
}
