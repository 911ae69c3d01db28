using Game.Fight;

namespace Game.Hall;

/// <summary>A game mode as the player has chosen it. Its key names play type, team size and picture: "1_1_SingleMatchM".</summary>
/// <param name="TeamSize">1 for a mode that is played alone, 2 for one with a partner.</param>
public sealed record GameModel(PlayType PlayType, int TeamSize, string Picture)
{
    /// <summary>What a pair plays.</summary>
    public const string ForTeam = "20_2_DoubleMatchM_Classical";

    const string Alone = "1_1_SingleMatchM";

    static string Chosen => $"CurGameModel_{LocalPlayerData.id}";

    /// <summary>The key of the mode that the player has chosen last on this device.</summary>
    public static string Key
    {
        get => Preferences.Player.GetText(Chosen, Alone);
        set => Preferences.Player.Set(Chosen, value);
    }

    public string Name => PlayType.Name;

    /// <summary>How many play, and for what.</summary>
    public string Stake => $"{(PlayType.SeatsFaceEachOther ? "二人" : "四人")}　" + PlayType switch
    {
        PlayType.BossFight => Tool.GetFont("有獎"),
        PlayType.Cup => Tool.GetFont("計積分"),
        PlayType.Card => Tool.GetFont("不計金幣和任務"),
        _ => $"底分 {FightKit.GetEndPoint(PlayType)}",
    };

    public static GameModel Parse(string key)
    {
        var parts = key.Split('_');
        return new((PlayType)int.Parse(parts[0]), int.Parse(parts[1]), parts[2]);
    }
}
