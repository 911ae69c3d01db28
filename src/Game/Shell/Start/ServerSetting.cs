namespace Game;

/// <summary>The addresses of one set of servers; the version file fills those that are empty.</summary>
public sealed record ServerSetting(string VersionBaseUrl, string AssetBaseUrl, string GatewayUrl)
{
    const int LanPort = 9527;

    static readonly ServerSetting none = new("", "", "");

    /// <summary>Servers in the house. Without a host there are none.</summary>
    public static ServerSetting InLan(string files, string games) =>
        files == "" ? none : new($"http://{files}:{LanPort}", $"http://{files}:{LanPort}/res", $"ws://{games}:{LanPort}");

    /// <summary>Servers out in the world. Without a host there are none.</summary>
    public static ServerSetting At(string files, string games) =>
        files == "" ? none : new($"https://{files}/res", $"https://{files}/res", $"wss://{games}/gateway");
}
