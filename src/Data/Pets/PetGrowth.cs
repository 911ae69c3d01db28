namespace Game.Data;

/// <summary>How a pet grows by what its owner has earned for it.</summary>
/// <param name="levels">The levels of the pet's quality by their numbers.</param>
/// <param name="topLevel">Where the quality ends, if that is before the last of its levels.</param>
public sealed class PetGrowth(IReadOnlyDictionary<int, PetLevelData> levels, int? topLevel = null)
{
    public int TopLevel => topLevel ?? levels.Count;

    public bool IsGrown(int level) => level >= TopLevel;

    /// <summary>How full the bar of a level is.</summary>
    public float Share(int level, long exp) => IsGrown(level) ? 1 : Math.Clamp(exp / (float)Math.Max(1, levels[level].exp), 0, 1);

    /// <summary>
    /// The steps from one level to the next, each with the experience at its begin and its end.
    /// A grown pet learns nothing more.
    /// </summary>
    public IEnumerable<(int Level, long From, long To)> Way(int level, long exp, long earned)
    {
        for (; !IsGrown(level) && exp + earned >= levels[level].exp; level++)
        {
            yield return (level, exp, levels[level].exp);
            (earned, exp) = (earned - levels[level].exp + exp, 0);
        }
        yield return (level, exp, IsGrown(level) ? exp : exp + earned);
    }

    /// <summary>Where the way ends, and what the pet can't use.</summary>
    public (int Level, long Exp, long Left) Learn(int level, long exp, long earned)
    {
        var way = Way(level, exp, earned).ToList();
        return (way[^1].Level, way[^1].To, earned - way.Sum(step => step.To - step.From));
    }
}
