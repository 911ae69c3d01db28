using Game.Data;

namespace Game.Fight;

/// <summary>The cup levels, one above the other, each so many trophies high.</summary>
public sealed class TrophyLadder(IReadOnlyCollection<TrophyData> levels)
{
    /// <summary>Nothing comes after the highest level.</summary>
    public bool IsTop(int level) => levels.All(step => step.lv <= level);

    /// <summary>The trophies at which a level begins.</summary>
    public long Begin(int level) => levels.Where(step => step.lv < level).Sum(step => (long)step.num);

    /// <summary>The trophies that complete a level.</summary>
    public long End(int level) => Begin(level) + (levels.LastOrDefault(step => step.lv <= level)?.num ?? 1);

    /// <summary>How full the bar of a level is.</summary>
    public float Share(int level, long trophies) =>
        IsTop(level) ? 1 : Math.Clamp((trophies - Begin(level)) / (float)(End(level) - Begin(level)), 0, 1);

    /// <summary>The way from one number of trophies to another, up or down, level by level.</summary>
    public IEnumerable<(int Level, long From, long To)> Way(int level, long trophies, int newLevel, long newTrophies)
    {
        for (; level < newLevel; trophies = End(level), level++)
            yield return (level, trophies, End(level));
        for (; level > newLevel; trophies = Begin(level), level--)
            yield return (level, trophies, Begin(level));
        yield return (level, trophies, newTrophies);
    }
}
