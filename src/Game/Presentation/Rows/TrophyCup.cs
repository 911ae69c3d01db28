using Game.Data;

namespace Game;

/// <summary>
/// Shows the cup that so many trophies are worth, on a node made from the template of this name. Tables may know more cups
/// than there are pictures: the richest stands for them.
/// </summary>
public static class TrophyCup
{
    const int PlainestClip = 4, RichestClip = 9;
    const string RichestEmblem = "Emblem_6";

    /// <summary>Behind the end of the table its last level counts.</summary>
    public static TrophyNumData? LevelOf(long trophies)
    {
        var levels = DataManager.Instance.trophyNumTable;
        return levels.FirstOrDefault(row => row.minNum <= trophies && trophies <= row.maxNum)
            ?? levels.Where(row => row.minNum <= trophies).MaxBy(row => row.minNum);
    }

    /// <summary>Writes the level on its sign, the same as at the card table. The plain shield is for players' levels.</summary>
    public static void ShowLevel(SceneObject parts, long trophies, string emblem = "Emblem", string number = "CupLv")
    {
        var level = LevelOf(trophies);
        foreach (var part in (string[])[emblem, number])
            parts.SetActive(part, level != null);
        if (level == null)
            return;
        parts.SetImage(emblem, $"Emblem_{level.icon}", neutral: RichestEmblem);
        parts.SetText(number, $"{level.lv}");
    }

    /// <returns>The level of the cup; none where the table has no levels.</returns>
    public static TrophyNumData? Show(SceneObject cup, long trophies)
    {
        var level = LevelOf(trophies);
        if (level != null)
            Show(cup, level);
        return level;
    }

    public static void Show(SceneObject cup, TrophyNumData level)
    {
        if (int.TryParse(level.icon, out var picture))
            cup.GetComponent<SkeletonImage>()?.Play($"loop{Math.Min(picture - 1 + PlainestClip, RichestClip)}", loops: true);
    }
}
