namespace Game;

/// <summary>Remembers for each player whether the game may show its costlier effects. Desktops can.</summary>
public static class GameEnvSetting
{
    static string Key => $"PySwtich_{LocalPlayerData.id}";

    public static void Init()
    {
        if (!Preferences.Player.Has(Key))
            Preferences.Player.Set(Key, "true");
    }
}
