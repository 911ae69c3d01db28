namespace Game.Data;

/// <summary>A season with the levels of its road, lowest first. It begins and ends with a day of the players' own, wherever they live.</summary>
public sealed class Season(TrophySeasonData row, IEnumerable<QsjqData> levels)
{
    public TrophySeasonData Row => row;
    public IReadOnlyList<QsjqData> Levels { get; } = [.. levels.Where(level => level.season == row.id)];

    public DateTime Begin => Midnight(row.startTime);
    public DateTime End => Midnight(row.endTime);

    /// <summary>The goods that open the second row of rewards, the smaller card first.</summary>
    public IReadOnlyList<int> Cards { get; } = NumberList.Read(row.qsjqItemId);

    /// <summary>The first season that isn't over; when all are, the last one stays.</summary>
    /// <param name="now">What the clock on the wall shows.</param>
    public static Season At(DateTime now, IReadOnlyCollection<TrophySeasonData> seasons, IEnumerable<QsjqData> levels) =>
        new(seasons.FirstOrDefault(season => Midnight(season.endTime) > now) ?? seasons.Last(), levels);

    /// <summary>The level that a score has reached; null if the season has none. Whoever is beyond the road stands at its end.</summary>
    public QsjqData? LevelOf(int score) => Levels.FirstOrDefault(level => level.Scores.To >= score) ?? Levels.LastOrDefault();

    static DateTime Midnight(int seconds) => new DateTime(1970, 1, 1).AddSeconds(seconds);
}
