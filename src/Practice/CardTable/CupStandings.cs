using Game.Fight;
using Practice.Clocks;
using Practice.ComputerPlayers;
using Practice.Hall;

namespace Practice.CardTable;

/// <summary>The results of the gold cup: a new one each day, in which everybody begins with the same points.</summary>
public sealed class CupStandings(HallLoop hall)
{
    const long FirstPoints = 10_000, PointsPerCard = 100;

    /// <summary>How long the last tables may take to end before the results are final.</summary>
    static readonly TimeSpan count = TimeSpan.FromMinutes(10);

    (long Second, Dictionary<int, Entry[]> Days) regularsAt = (0, []);

    public bool IsOpen => hall.Diary.CupHours.On(hall.Today).Any(period => period.Holds(hall.Clock.GetLocalNow().TimeOfDay));

    /// <summary>When the last period of a day ends; midnight without any.</summary>
    public DateTimeOffset EndOf(DateTimeOffset day)
    {
        var midnight = hall.MidnightOf(day);
        return hall.Diary.CupHours.On(midnight) is { Count: > 0 } periods ? periods.Max(period => period.On(midnight, hall).End) : midnight;
    }

    /// <summary>When the results of a day are final.</summary>
    public DateTimeOffset FinalOf(DateTimeOffset day) => EndOf(day) + count;

    public long PointsOf(string playerId) => Scores(hall.Today).GetValueOrDefault(playerId)?.Points ?? FirstPoints;

    public long PointsOf(Regular regular) => PointsOf(regular, hall.Today);

    /// <summary>Notes the points with which a player comes out of a game. What ends too late doesn't count.</summary>
    public void Note(string playerId, long points)
    {
        if (hall.Clock.GetUtcNow() >= FinalOf(hall.Today))
            return;
        var scores = Scores(hall.Today);
        scores[playerId] = new(points, (scores.GetValueOrDefault(playerId)?.Games ?? 0) + 1);
    }

    /// <summary>Everybody who has played on a day, the best first.</summary>
    public IReadOnlyList<Entry> On(DateTimeOffset day)
    {
        var regulars = RegularsOn(day);
        var players = Scores(day)
            .Select(score => (score.Value, hall.Accounts.Find(score.Key)!.Record))
            .Select(player => new Entry(
                player.Record.Id, player.Record.Name, player.Record.MsgRole?.Id ?? player.Record.CreateRoleId,
                player.Value.Points, player.Value.Games));
        return [.. players.Concat(regulars).OrderByDescending(entry => entry.Points)];
    }

    /// <summary>Anybody may ask for the standings without a pause: they are read out of the diaries once a second at most.</summary>
    Entry[] RegularsOn(DateTimeOffset day)
    {
        var key = (Diary.DayNumber(hall.MidnightOf(day)), hall.Now / 1000);
        if (regularsAt.Second != key.Item2)
            regularsAt = (key.Item2, []);
        if (!regularsAt.Days.TryGetValue(key.Item1, out var regulars))
        {
            regularsAt.Days[key.Item1] = regulars = [.. hall.Regulars.All
                .Where(regular => CupGames(regular, day).Any())
                .Select(regular => new Entry(
                    regular.Id, regular.Guest.Info.PlayerName, regular.Guest.Info.MsgRoleInfo.Id,
                    PointsOf(regular, day), int.MaxValue))];
        }
        return regulars;
    }

    IEnumerable<DiaryGame> CupGames(Regular regular, DateTimeOffset day) =>
        hall.Diary.GamesOn(regular, day).Where(game => game.Mode == PlayType.Cup);

    long PointsOf(Regular regular, DateTimeOffset day) =>
        CupGames(regular, day).Select(game => game.Score * PointsPerCard).Aggregate(FirstPoints, (points, won) =>
            Math.Max(0, points + won - Settlement.FeeOf(won, hall.Master.Rules.matchingCommission)));

    /// <summary>The players' results of a day; only the last ones are kept.</summary>
    DayScores Scores(DateTimeOffset day)
    {
        var house = hall.Accounts.House;
        var number = Diary.DayNumber(hall.MidnightOf(day));
        if (number == Diary.DayNumber(hall.Today))
            house.State<ScoreBook>(book => book.Day == 0 || book.Day == number).Day = number;
        return house.State<ScoreBook>().All().FirstOrDefault(book => book.Day == number)?.Scores ?? [];
    }

    /// <param name="Games">How many the player has taken part in; a regular always counts.</param>
    public sealed record Entry(string Id, string Name, int Role, long Points, int Games);

    public sealed record Score(long Points, int Games);

    public sealed class DayScores : Dictionary<string, Score>;

    public sealed class ScoreBook : NowAndBefore<ScoreBook>
    {
        public int Day { get; set; }
        public DayScores Scores { get; set; } = [];
    }
}
