namespace Game;

/// <summary>The session: who has logged in, and what screens leave for one another across scene switches.</summary>
public static class LocalPlayerData
{
    static readonly Dictionary<string, object?> tempData = [];

    /// <summary>The player's record as the server last told it; none before the login.</summary>
    public static PlayerMessage.MsgPlayer? player { get; set; }

    /// <summary>Only the login may be asked for while this is false.</summary>
    public static bool isLogin { get; set; }

    /// <summary>Cards are dealt and not yet settled.</summary>
    public static bool IsGamePlaying { get; set; }

    /// <summary>Role creation notes the chosen figure in the record before there is a role: only both together make one.</summary>
    public static bool HasRole => player is { MsgRole: not null, CreateRoleId: not 0 };

    public static string id => player?.Id ?? "";
    public static string name => player?.Name ?? "";
    public static long money => player?.Money ?? 0;

    public static void Set(string key, object? value) => tempData[key] = value;

    public static object? Get(string key) => tempData.GetValueOrDefault(key);

    public static void Remove(string key) => tempData.Remove(key);

    /// <summary>Forgets the player, here and in all managers.</summary>
    public static void Reset()
    {
        player = null;
        tempData.Clear();
        Main.Instance.SceneObject.Broadcast<ManagerBase>(static manager => manager.Forget());
    }
}
