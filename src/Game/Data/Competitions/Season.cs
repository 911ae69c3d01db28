namespace Game.Data;

/// <summary>A season with the levels of its road, lowest first.</summary>
public sealed class Season(TrophySeasonData row, IEnumerable<QsjqData> levels)
{
    public TrophySeasonData Row => row;
    public IReadOnlyList<QsjqData> Levels { get; } = [.. levels.Where(level => level.season == row.id)];

    /// <summary>The goods that open the second row of rewards, the smaller card first.</summary>
    public IReadOnlyList<int> Cards { get; } = NumberList.Read(row.qsjqItemId);

    /// <summary>The first season that isn't over; when all are, the last one stays.</summary>
    public static Season At(DateTimeOffset moment, IReadOnlyCollection<TrophySeasonData> seasons, IEnumerable<QsjqData> levels) =>
        new(seasons.FirstOrDefault(season => season.endTime > moment.ToUnixTimeSeconds()) ?? seasons.Last(), levels);

    /// <summary>The level that a score has reached; null if the season has none. Whoever is beyond the road stands at its end.</summary>
    public QsjqData? LevelOf(int score) => Levels.FirstOrDefault(level => level.Scores.To >= score) ?? Levels.LastOrDefault();
}
