namespace Ginkgo;

/// <summary>Where the program finds what was shipped with it, and where it keeps what is the player's.</summary>
public static class Folders
{
    /// <summary>The program's own folder. Nothing is written here.</summary>
    public static string Program { get; } = AppContext.BaseDirectory;

    /// <summary>What the packer made: the folder "game" beside the program or, in a working copy, beside those of all programs.</summary>
    public static string Packed { get; } = FindPacked();

    /// <summary>Preferences, downloads and accounts. A new user of the machine may lack the folder that holds it.</summary>
    public static string Data { get; private set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "Ginkgo");

    /// <summary>Takes another data folder, as "--data" names it. To be called before anything is read from it.</summary>
    public static void UseData(string folder) => Data = Path.GetFullPath(folder);

    static string FindPacked()
    {
        // Where letter case doesn't count, a working copy has a second one on the way: the "Game" among the programs.
        var asWritten = new EnumerationOptions { MatchCasing = MatchCasing.CaseSensitive };
        for (var folder = new DirectoryInfo(Program); folder != null; folder = folder.Parent)
        {
            if (folder.GetDirectories("game", asWritten) is [var packed])
                return packed.FullName;
        }
        return Program;
    }
}
