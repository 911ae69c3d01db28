using Ginkgo;

namespace Flows;

/// <summary>The game's files, as if they had been downloaded: most tests are about what comes later.</summary>
static class LentFiles
{
    const string Index = "Version2.json";

    /// <summary>Puts links to the packed files into the data folder, unless the game has files there.</summary>
    public static void Give()
    {
        var assets = Path.Combine(Folders.Data, "assets");
        if (Directory.Exists(assets))
            return;
        Directory.CreateDirectory(assets);
        foreach (var file in Directory.GetFiles(Folders.Packed).Select(Path.GetFileName).Where(name => name != Index))
            File.CreateSymbolicLink(Path.Combine(assets, file!), Path.Combine(Folders.Packed, file!));
        // The game writes its index anew.
        File.Copy(Path.Combine(Folders.Packed, Index), Path.Combine(assets, Index));
    }
}
