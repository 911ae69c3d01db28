using Game.Data;
using Game.Fight;
using Practice.CardTable;
using Practice.Hall;

namespace Practice.ComputerPlayers;

/// <summary>
/// Tells when each regular is in the house, and what they have played on a day. All but the games with players follows
/// from the house's number, so life goes on while the server is closed, and each question has one answer for good.
/// </summary>
public sealed class Diary(HallLoop hall)
{
    const int HoursAway = 8;
    const int DaysKept = 8;
    static readonly TimeSpan gameLength = TimeSpan.FromMinutes(10);

    /// <summary>What is played outside the cup, the usual more often.</summary>
    static readonly PlayType[] modes =
    [
        PlayType.Gold, PlayType.Gold, PlayType.Gold, PlayType.Gold, PlayType.Gold, PlayType.TwoPlayer, PlayType.TwoPlayer,
        PlayType.FriendFight, PlayType.SuperFight, PlayType.SuperP4JdFight,
    ];

    readonly Lazy<CupHours> cupHours = new(() => new(hall.Tables.Read<CompetitionData>().Last()));

    public CupHours CupHours => cupHours.Value;

    /// <summary>Whether somebody is in the house at a moment; two thirds of all are.</summary>
    public bool IsIn(Neighbour regular, DateTimeOffset moment)
    {
        var today = hall.MidnightOf(moment);
        return !IsAway(today) && !IsAway(hall.MidnightOf(moment, days: -1));

        bool IsAway(DateTimeOffset day)
        {
            // The golden section spreads the habits evenly over the day.
            var habit = regular.Number * 0.618034 % 1 * 24;
            var leaves = day.AddHours(habit + 2 * Dice(regular.Number, DayNumber(day), 'a').NextDouble());
            return leaves <= moment && moment < leaves.AddHours(HoursAway);
        }
    }

    /// <summary>The games that somebody has played on the day of a moment, in their order; today those that are over.</summary>
    public IReadOnlyList<DiaryGame> GamesOn(Neighbour regular, DateTimeOffset day)
    {
        var midnight = hall.MidnightOf(day);
        var (begin, end) = (midnight.ToUnixTimeMilliseconds(), Math.Min(hall.MidnightOf(day, days: 1).ToUnixTimeMilliseconds() - 1, hall.Now));
        var withPlayers = hall.Accounts.House.State<GamesWithPlayers>().GetValueOrDefault(regular.Id, []);
        return
        [
            .. GamesAmongRegulars(regular, midnight).Where(game => !withPlayers.Exists(other => IsSoonAfter(game, other))).Concat(withPlayers)
                .Where(game => begin <= game.End && game.End <= end).OrderBy(game => game.End),
        ];

        // Who sits with a player can't play elsewhere; what has been told already stays.
        static bool IsSoonAfter(DiaryGame game, DiaryGame other) =>
            other.End < game.End && game.End <= other.End + gameLength.TotalMilliseconds;
    }

    /// <summary>Notes how a game with players has ended for a regular.</summary>
    public void Note(Neighbour regular, PlayType mode, int score)
    {
        var games = hall.Accounts.House.State<GamesWithPlayers>();
        var oldest = hall.MidnightOf(hall.Clock.GetUtcNow(), days: -DaysKept).ToUnixTimeMilliseconds();
        foreach (var (id, past) in games)
        {
            if (past.RemoveAll(game => game.End < oldest) > 0 && past.Count == 0)
                games.Remove(id);
        }
        if (!games.TryGetValue(regular.Id, out var own))
            games[regular.Id] = own = [];
        own.Add(new(hall.Now, mode, score));
    }

    /// <summary>Dice that fall the same way at each question about the same thing, after a restart too.</summary>
    /// <param name="about">Numbers that tell what is asked.</param>
    public Random Dice(params ReadOnlySpan<int> about)
    {
        var seed = (uint)hall.HouseNumber;
        foreach (var number in about)
        {
            // Seeds that lie side by side would give much the same dice.
            seed = (seed ^ (uint)number) * 0x9E3779B1;
            seed ^= seed >> 15;
        }
        return new((int)seed);
    }

    public static int DayNumber(DateTimeOffset midnight) => DateOnly.FromDateTime(midnight.DateTime).DayNumber;

    IEnumerable<DiaryGame> GamesAmongRegulars(Neighbour regular, DateTimeOffset midnight)
    {
        var dice = Dice(regular.Number, DayNumber(midnight), 'g');
        var count = regular.IsKeen ? dice.Next(18, 31) : dice.Next(4, 13);
        var hours = CupHours.On(midnight);
        var starts = Enumerable.Range(0, (int)(TimeSpan.FromDays(1) / gameLength)).Select(game => game * gameLength)
            .Where(start => IsIn(regular, midnight + start)).ToArray();
        dice.Shuffle(starts);
        foreach (var start in starts.Take(count))
        {
            var isCup = hours.Any(period => period.Holds(start)) && dice.Next(3) > 0;
            var mode = isCup ? PlayType.Cup : modes[dice.Next(modes.Length)];
            var end = midnight + start + gameLength * (0.5 + dice.NextDouble() / 2);
            yield return new(end.ToUnixTimeMilliseconds(), mode, ScoreOf(regular, mode.MatchesTwo ? 2 : 4, dice));
        }
    }

    static int ScoreOf(Neighbour regular, int seats, Random dice)
    {
        var hasWon = dice.NextDouble() < (1.2 - regular.Ease / 2) / seats;
        return hasWon ? Enumerable.Range(1, seats - 1).Sum(_ => Loss()) : -Loss();

        // Most losers hold a card or two, some nearly all.
        int Loss() => Settlement.ScoreOf(1 + (int)(12 * Math.Pow(dice.NextDouble(), 3)));
    }

    /// <summary>The hour at which somebody has a moment for others; nobody is ever out at their own.</summary>
    public static TimeSpan QuietHourOf(Neighbour regular) => TimeSpan.FromHours((regular.Number * 0.618034 % 1 * 24 + HoursAway + 3) % 24);

    /// <summary>For how long somebody has been out, to the minute; zero for those who are in.</summary>
    public TimeSpan AwayFor(Neighbour regular, DateTimeOffset moment)
    {
        var minutes = 0;
        while (!IsIn(regular, moment.AddMinutes(-minutes)))
            minutes++;
        return TimeSpan.FromMinutes(minutes);
    }

    /// <summary>By regular.</summary>
    public sealed class GamesWithPlayers : Dictionary<string, List<DiaryGame>>;
}
