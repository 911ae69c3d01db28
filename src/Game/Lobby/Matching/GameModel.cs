using System.Globalization;
using Game.Fight;

namespace Game.Hall;

/// <summary>A game mode as the player has chosen it. Its key names play type, team size and picture: "1_1_SingleMatchM".</summary>
/// <param name="TeamSize">1 for a mode that is played alone, 2 for one with a partner.</param>
public sealed record GameModel(PlayType PlayType, int TeamSize, string Picture)
{
    const string Chosen = "CurGameModel";

    /// <summary>The key of the mode that was chosen last on this device.</summary>
    public static string Key
    {
        get => Preferences.Player.GetText(Chosen, "1_1_SingleMatchM");
        set => Preferences.Player.Set(Chosen, value);
    }

    public string Name => PlayType switch
    {
        PlayType.TwoPlayer => "二人對局",
        PlayType.FriendFight => "雙人組隊",
        PlayType.UnionWar => "公會戰",
        PlayType.Cup => "盃賽",
        PlayType.BossFight => "頭目戰",
        _ => "單人匹配",
    };

    public static GameModel Parse(string key)
    {
        var parts = key.Split('_');
        return new((PlayType)int.Parse(parts[0], CultureInfo.InvariantCulture), int.Parse(parts[1], CultureInfo.InvariantCulture), parts[2]);
    }
}
