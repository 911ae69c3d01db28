namespace Game;

/// <summary>What each player has switched on or off on this device.</summary>
public static class PlayerSwitch
{
    public const string Notices = "PushSwtich_", Effects = "PySwtich_";

    /// <summary>Until the player says otherwise everything is on. The files hold "true" and "True" alike.</summary>
    public static bool IsOn(string name) => !bool.TryParse(Preferences.Player.GetText(name + LocalPlayerData.id), out var isOn) || isOn;

    public static bool IsSet(string name) => Preferences.Player.Has(name + LocalPlayerData.id);

    public static void Set(string name, bool isOn)
    {
        Preferences.Player.Set(name + LocalPlayerData.id, $"{isOn}");
        Preferences.Player.Save();
    }
}
