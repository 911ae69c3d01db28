namespace Game.Hall;

/// <summary>The tick with which a player keeps an offer from popping up again on the same day. It stays on the device.</summary>
static class NotToday
{
    /// <summary>Whether an offer may pop up: nobody has ticked it today.</summary>
    /// <param name="key">Names the offer and the player.</param>
    public static bool IsDue(string key) => Preferences.Player.GetInt(key, 0) != ServerTimeManager.Today;

    /// <summary>Whether the tick is set when the offer opens: at first it is, later it stands as the player has left it.</summary>
    public static bool IsTicked(string key) => Preferences.Player.GetInt(key, ServerTimeManager.Today) != 0;

    public static void Keep(string key, bool isTicked)
    {
        Preferences.Player.Set(key, isTicked ? ServerTimeManager.Today : 0);
        Preferences.Player.Save();
    }
}
