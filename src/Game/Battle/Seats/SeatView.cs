using Game.Data;

namespace Game.Fight;

/// <summary>One player at the table: the panel beside the table, and the place before it where the cards land.</summary>
sealed class SeatView(SceneObject panel, SceneObject place)
{
    const int FewCards = 2;
    const int PercentUnit = 100;

    public SceneObject Panel => panel;

    public SceneObject Place => place;

    public PlayedGroup Played { get; } = new(place);

    /// <summary>Gives the seat its number, by which everybody finds panel and place.</summary>
    public void Number(int number) => panel.Name = place.Name = $"{number}";

    public void ShowPlayer(MsgDataMessage.MsgPlayerInfo player, string name, long trophies, string charm, bool isCup)
    {
        IL_UIBase.SetPlainText(panel, "Plate/Name", name);
        var role = player.MsgRoleInfo?.Id ?? 0;
        IL_UIBase.SetImage(panel, "Head", "SeatIMG_0");
        IL_UIBase.SetImage(panel, "Head", $"SeatIMG_{(player.Ioc == "" ? role : player.Ioc)}");
        PlayerKit.SetHeadBox(panel, player.UseHeadBoxId);
        if (DataManager.Instance.trophyNumTable.FirstOrDefault(level => level.minNum <= trophies && trophies <= level.maxNum) is { } cup)
        {
            IL_UIBase.SetText(panel, "CupLv/Value", $"{cup.lv}");
            IL_UIBase.SetImage(panel, "CupLv", $"Emblem_{cup.icon}", resize: true);
        }
        IL_UIBase.SetText(panel, "Plate/Gold/Number", Tool.NumberToUint(isCup ? player.CompetitionIntegral : player.Money));
        IL_UIBase.SetImage(panel, "Plate/Gold/Icon", isCup ? "Fight_JiFen" : "Fight_Money");
        IL_UIBase.SetText(panel, "Plate/Bonus/Charm", charm);
        IL_UIBase.SetText(place, "MeiLiZhi/Row/Value", charm);
        IL_UIBase.SetText(panel, "Plate/Bonus/PetAdd", $"+{player.PetAdd / PercentUnit}%");
        foreach (var part in (string[])["PetIcon", "PetAdd"])
            IL_UIBase.SetActive(panel, $"Plate/Bonus/{part}", player.PetAdd > 0);
    }

    /// <summary>Shows how many cards the player holds, with a warning when they will soon be out.</summary>
    /// <returns>Whether the warning is new.</returns>
    public bool ShowCards(int count)
    {
        IL_UIBase.SetText(panel, "Grid/CardCount/CardCount", $"{count}");
        var warning = panel.Find("Grid2/Warn")!;
        var (wasWarned, isWarned) = (warning.IsActive, count is > 0 and <= FewCards);
        warning.IsActive = isWarned;
        IL_UIBase.SetText(warning, "Text", $"剩 {count} 張");
        return isWarned && !wasWarned;
    }
}
