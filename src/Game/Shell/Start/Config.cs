namespace Game;

/// <summary>Where the servers are, which texts the player reads, and what else holds for the whole program.</summary>
public static class Config
{
    /// <summary>The folder for all desktops on the file server.</summary>
    const string PlatformFolder = "/Windows";

    /// <summary>The version base of the test environment, for runs without a host. The program sets it before the scene exists.</summary>
    public static string UatVersionBaseUrl { get; set; } = "";

    /// <summary>Ends when that address is known; fails with the reason why there is no server.</summary>
    public static Task ServerStart { get; set; } = Task.CompletedTask;

    /// <summary>Tells whether this program runs the server now. One that has joined another's may take it over at any moment.</summary>
    public static Func<bool> RunsServer { get; set; } = () => false;

    /// <summary>Where accounts lie that the program's own server couldn't read at this start.</summary>
    public static string? DamagedAccounts { get; set; }

    public static string ProVersionBaseUrl { get; set; } = "";

    /// <summary>
    /// The version base for the last look before a release.
    /// Nothing chooses it by itself: whoever tests enters it as the address.
    /// </summary>
    public static string PreproVersionBaseUrl { get; set; } = "";

    /// <summary>A server named at the start counts for this run alone, whatever addresses the preferences hold.</summary>
    public static bool IsServerNamed { get; set; }

    public static string VersionBaseUrl { get; set; } = "";
    public static string AssetBaseUrl { get; set; } = "";
    public static string GatewayUrl { get; set; } = "";

    /// <summary>Plays with the server's newest files, else with those that came with the program, whatever server it talks to.</summary>
    public static bool ForceUseRemoteAsset { get; set; } = true;

    /// <summary>Shows the log in the game.</summary>
    public static bool IsOpenReporter { get; set; }

    public static string VersionUrl => VersionBaseUrl.TrimEnd('/') + PlatformFolder;
    public static string AssetUrl => AssetBaseUrl;
    public static string ServerUrl => GatewayUrl;

    /// <summary>The version of the packed files, as players read it.</summary>
    public static string AssetVersion { get; set; } = "";

    /// <summary>What the last login was made with. It proves who somebody is, so it appears in no log.</summary>
    public static string Token { get; set; } = "";

    /// <summary>No host has answered the start: accounts are typed, and what only a host can do is left out.</summary>
    public static bool RunWithoutSDK { get; set; }

    public static SdkMode SdkMode { get; set; }
    public static SdkEnv SdkEnv { get; set; }

    /// <summary>Whether the host has asked the player for leave to be followed, and what the player has said.</summary>
    public static bool IsAsked { get; set; }

    public static bool IsImpowerSu { get; set; }

    /// <summary>Hides the way to exchange codes, as some stores want it.</summary>
    public static bool IsPublishNewVersion { get; set; }

    /// <summary>Where players can write to for help; a setting of the build.</summary>
    public static string SupportMail { get; set; } = "";

    /// <summary>What the names of voice clips begin with.</summary>
    public static string Language
    {
        get => Preferences.Player.GetText("Language", "G_");
        set
        {
            Preferences.Player.Set("Language", value);
            Preferences.Player.Save();
        }
    }

    /// <summary>0 Simplified, 1 Traditional; 2 and 3 turn the interface to English and Japanese.</summary>
    public static int TextLanguage
    {
        get => Preferences.Player.GetInt("TextLanguage", Data.TextLanguage.Traditional);
        set
        {
            Preferences.Player.Set("TextLanguage", value);
            Preferences.Player.Save();
            Data.TextLanguage.Current = value;
        }
    }
}
