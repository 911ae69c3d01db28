using System.Text.RegularExpressions;

namespace Game.Data;

/// <summary>How skill cards grow when others are fed to them. The game's preview and the server count alike.</summary>
/// <param name="levels">What each level of a quality takes.</param>
/// <param name="worth">What a card of a quality is worth by itself.</param>
public sealed partial class CardGrowth(IEnumerable<SkillCardUpLvData> levels, IEnumerable<SkillCardExpData> worth)
{
    readonly ILookup<int, SkillCardUpLvData> levels = levels.OrderBy(row => row.lv).ToLookup(row => row.quality);
    readonly Dictionary<int, long> worth = worth.ToDictionary(row => row.quality, row => row.exp);

    public int TopLevel(int quality) => levels[quality].Count();

    /// <summary>The experience that leads to a level from the one below.</summary>
    public long NeededFor(int quality, int level) => levels[quality].FirstOrDefault(row => row.lv == level)?.exp ?? 0;

    /// <summary>What a card brings when it is fed: its own worth and that of its levels.</summary>
    public long WorthOf(int quality, int level) =>
        worth.GetValueOrDefault(quality) + levels[quality].Where(row => row.lv <= level).Sum(row => row.exp);

    /// <summary>What a thing brings when it is fed; nothing for all that isn't made for it.</summary>
    public static long WorthOf(ItemData item) =>
        Experience.Match(item.funScript) is { Success: true } told ? long.Parse(told.Groups[1].ValueSpan) : 0;

    /// <summary>The level and the experience within it after a gain. At the top nothing is left over.</summary>
    public (int Level, long Experience) Grow(int quality, int level, long experience, long gain)
    {
        experience += gain;
        while (level < TopLevel(quality) && experience >= NeededFor(quality, level + 1))
            experience -= NeededFor(quality, ++level);
        return (level, level < TopLevel(quality) ? experience : 0);
    }

    [GeneratedRegex(@"\bskillExp\W+(\d+)")]
    private static partial Regex Experience { get; }
}
