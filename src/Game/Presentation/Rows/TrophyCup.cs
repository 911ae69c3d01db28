using Game.Data;

namespace Game;

/// <summary>Shows the cup that so many trophies are worth, on a node made from the template of this name.</summary>
public static class TrophyCup
{
    const int PlainestClip = 4, RichestClip = 9;

    public static TrophyNumData? LevelOf(long trophies) => DataManager.Instance.trophyNumTable.FirstOrDefault(row => row.minNum <= trophies && trophies <= row.maxNum);

    /// <summary>Writes the level on its sign, the same as at the card table. The plain shield is for players' levels.</summary>
    /// <param name="parts">Has the sign "Emblem" and the number "CupLv".</param>
    public static void ShowLevel(SceneObject parts, long trophies)
    {
        var level = LevelOf(trophies);
        foreach (var part in (string[])["Emblem", "CupLv"])
            parts.SetActive(part, level != null);
        if (level == null)
            return;
        parts.SetImage("Emblem", $"Emblem_{level.icon}");
        parts.SetText("CupLv", $"{level.lv}");
    }

    /// <returns>The level of the cup; none beyond the table, where the cup stays as it was.</returns>
    public static TrophyNumData? Show(SceneObject cup, long trophies)
    {
        var level = LevelOf(trophies);
        if (level != null)
            cup.GetComponent<SkeletonImage>()?.Play($"loop{Math.Min(int.Parse(level.icon) - 1 + PlainestClip, RichestClip)}", loops: true);
        return level;
    }
}
