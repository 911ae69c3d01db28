namespace Game.Data;

/// <summary>
/// A season with the levels of its road, lowest first.
/// It begins and ends with a day of the players' own, wherever they live.
/// </summary>
/// <param name="round">How often the last year of the table has come again.</param>
public sealed class Season(TrophySeasonData row, IEnumerable<QsjqData> levels, int round)
{
    const int InYear = 4;

    /// <summary>Counted on behind the table, too.</summary>
    public int Id => row.id + InYear * round;

    bool IsInTable => round == 0;

    /// <summary>1 for winter to 4 for autumn.</summary>
    public int Quarter => (row.id + 3) % InYear + 1;

    public IReadOnlyList<QsjqData> Levels => field ??= [.. levels.Where(level => level.season == row.id)];

    public DateTime Begin => Midnight(row.startTime).AddYears(round);
    public DateTime End => Midnight(row.endTime).AddYears(round);

    /// <summary>The goods that open the second row of rewards, the smaller card first.</summary>
    public IReadOnlyList<int> Cards => field ??= NumberList.Read(row.qsjqItemId);

    /// <summary>The seasons of the table, and behind its end the last year again and again.</summary>
    public static IEnumerable<Season> All(IReadOnlyCollection<TrophySeasonData> rows, IReadOnlyCollection<QsjqData> levels)
    {
        foreach (var row in rows)
            yield return new(row, levels, round: 0);
        for (var round = 1; rows.Count > 0; round++)
        {
            foreach (var row in rows.TakeLast(InYear))
                yield return new(row, levels, round);
        }
    }

    /// <summary>The first season that isn't over.</summary>
    /// <param name="now">What the clock on the wall shows.</param>
    public static Season At(DateTime now, IReadOnlyCollection<TrophySeasonData> rows, IReadOnlyCollection<QsjqData> levels) =>
        All(rows, levels).First(season => season.End > now);

    /// <summary>
    /// The season of a server that needn't go on behind the table as this house does:
    /// there the last row stays, unless the server names the end of another season.
    /// </summary>
    /// <param name="end">What the server says, which may be the midnight of another place; null before it has said anything.</param>
    public static Season Of(DateTime? end, DateTime now, IReadOnlyCollection<TrophySeasonData> rows, IReadOnlyCollection<QsjqData> levels)
    {
        if (rows.Count == 0)
            return new(new(), [], round: 0);
        if (end is { } named && At(named.AddDays(-1), rows, levels) is var season && season.End < named.AddDays(1))
            return season;
        return At(now, rows, levels) is { IsInTable: true } current ? current : new(rows.Last(), levels, round: 0);
    }

    /// <summary>The level that a score has reached; null if the season has none. Whoever is beyond the road stands at its end.</summary>
    public QsjqData? LevelOf(int score) => Levels.FirstOrDefault(level => level.Scores.To >= score) ?? Levels.LastOrDefault();

    static DateTime Midnight(int seconds) => new DateTime(1970, 1, 1).AddSeconds(seconds);
}
