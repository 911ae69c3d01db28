namespace Game;

/// <summary>The session: who has logged in, and what screens leave for one another across scene switches.</summary>
public static class LocalPlayerData
{
    /// <summary>The seat that the card table's next scene takes.</summary>
    public const string Entry = "join";

    /// <summary>Whether the client goes on playing for the player: after a broken line the card table begins anew.</summary>
    public const string AutoPlay = "AutoPlay";

    /// <summary>The level up to which the player has been celebrated.</summary>
    public const string OldLevel = "oldLv";

    /// <summary>How the last game ended.</summary>
    public const string Result = "result";

    /// <summary>There from the login until the player leaves the lobby for the first time.</summary>
    public const string FirstLobby = "InitGame";

    /// <summary>What the player wants to play at once when back in the lobby.</summary>
    public const string NextGame = "GotoMatching";

    public const string LoginTime = "LogInTime";

    /// <summary>Who leads the player's team.</summary>
    public const string Leader = "InvitedPlayerId";

    /// <summary>The figure that is being dressed.</summary>
    public const string DressedFigure = "FabricateRole";

    /// <summary>The companion whom the player has asked to come along.</summary>
    public const string ChosenRole = "SelectRoleId";

    /// <summary>The preference that keeps the account of whoever has logged in last on this device.</summary>
    public const string LastPlayer = "LastPlayer";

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
