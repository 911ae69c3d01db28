namespace Game.Hall;

/// <summary>
/// Some of what belongs to a player once lay with the machine, for all who played there.
/// It goes to whoever played last by then.
/// </summary>
static class SharedPast
{
    const string Heir = "SharedPastOf";

    static readonly string[] keys =
        ["教学阶段", "玩家状态", "牌局", "Out", "CurGameModel", "GameModelBeforeTeam", "oldItem", "oldFriend", "ConsultArrowHint"];

    /// <param name="account">Who has just logged in.</param>
    /// <param name="last">Who has logged in before.</param>
    public static void HandOver(string account, string last)
    {
        var kept = Preferences.Player;
        var left = keys.Where(kept.Has).ToArray();
        if (left.Length == 0)
            return;
        if (!kept.Has(Heir))
            kept.Set(Heir, last);
        if (kept.GetText(Heir) != account)
            return;
        foreach (var key in left)
            kept.Move(key, $"{key}_{LocalPlayerData.id}");
        kept.Delete(Heir);
    }
}
