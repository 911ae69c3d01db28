using Game.Data;

namespace Game;

/// <summary>Shows the cup that so many trophies are worth, on a node made from the template of this name.</summary>
public static class TrophyCup
{
    const int PlainestClip = 4, RichestClip = 9;

    /// <returns>The level of the cup; none beyond the table, where the cup stays as it was.</returns>
    public static TrophyNumData? Show(SceneObject cup, long trophies)
    {
        var level = DataManager.Instance.trophyNumTable.FirstOrDefault(row => row.minNum <= trophies && trophies <= row.maxNum);
        if (level != null)
            cup.GetComponent<SkeletonImage>()?.Play($"loop{Math.Min(int.Parse(level.icon) - 1 + PlainestClip, RichestClip)}", loops: true);
        return level;
    }
}
