using Game.Data;
using Game.Fight;
using Practice.CardTable;
using Practice.Contests;
using Practice.Hall;

namespace Practice.ComputerPlayers;

/// <summary>
/// Tells when each regular is in the house, and what they have played on a day. All but the games with players follows
/// from the house's number, so life goes on while the server is closed, and each question has one answer for good.
/// </summary>
public sealed class Diary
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

    readonly HallLoop hall;
    readonly Lazy<CupHours> cupHours;
    readonly Careers careers;

    /// <summary>The games of the last days, by regular and day, without those with players.</summary>
    readonly Dictionary<(int Regular, int Day), DiaryGame[]> told = [];

    public Diary(HallLoop hall)
    {
        this.hall = hall;
        cupHours = new(() => new(hall.Tables.Read<CompetitionData>().Last()));
        careers = new(hall, this);
    }

    public CupHours CupHours => cupHours.Value;

    /// <summary>Whether somebody is in the house at a moment; two thirds of all are.</summary>
    public bool IsIn(Regular regular, DateTimeOffset moment)
    {
        var today = hall.MidnightOf(moment);
        return !IsAway(moment, TimeOfLeaving(regular, today)) && !IsAway(moment, TimeOfLeaving(regular, hall.MidnightOf(moment, days: -1)));
    }

    static bool IsAway(DateTimeOffset moment, DateTimeOffset left) => left <= moment && moment < left.AddHours(HoursAway);

    DateTimeOffset TimeOfLeaving(Regular regular, DateTimeOffset midnight)
    {
        // The golden section spreads the habits evenly over the day.
        var habit = regular.Number * 0.618034 % 1 * 24;
        return midnight.AddHours(habit + 2 * Dice(regular.Number, DayNumber(midnight), 'a').NextDouble());
    }

    /// <summary>What all evenings up to now have made of somebody.</summary>
    public Career CareerOf(Regular regular) => careers.Of(regular);

    public void NoteGift(Regular regular, int charm) => careers.NoteGift(regular, charm);

    public int TrophyLevelOf(long trophies) => careers.TrophyLevelOf(trophies);

    /// <summary>Lets trophies above 3000 fall back to that.</summary>
    public void ResetTrophies() => careers.ResetTrophies();

    /// <summary>The games that somebody has played on the day of a moment, in their order; today those that are over.</summary>
    public IReadOnlyList<DiaryGame> GamesOn(Regular regular, DateTimeOffset day)
    {
        var midnight = hall.MidnightOf(day);
        var begin = midnight.ToUnixTimeMilliseconds();
        var end = Math.Min(hall.MidnightOf(day, days: 1).ToUnixTimeMilliseconds() - 1, hall.Now);
        var withPlayers = GamesWithPlayersOf(regular);
        return
        [
            .. GamesAmongRegulars(regular, midnight).Where(game => !withPlayers.Any(other => IsSoonAfter(game, other))).Concat(withPlayers)
                .Where(game => begin <= game.End && game.End <= end).OrderBy(game => game.End),
        ];

        // Who sits with a player can't play elsewhere; what has been told already stays.
        static bool IsSoonAfter(DiaryGame game, DiaryGame other) =>
            other.End < game.End && game.End <= other.End + gameLength.TotalMilliseconds;
    }

    /// <summary>The games with players of the last days.</summary>
    public IReadOnlyList<DiaryGame> GamesWithPlayersOf(Regular regular) =>
        hall.Accounts.HouseToRead.State<GamesWithPlayers>().GetValueOrDefault(regular.Id, []);

    /// <summary>Notes how a game with players has just ended for a regular.</summary>
    public void Note(Regular regular, DiaryGame end)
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
        own.Add(end);
    }

    /// <summary>What regulars have given for the house on the day of a moment, in the order of time; today up to now.</summary>
    public IReadOnlyList<(Regular Regular, long Gold)> GiftsOn(DateTimeOffset day)
    {
        var midnight = hall.MidnightOf(day);
        var dice = Dice(DayNumber(midnight), 'd');
        var givers = hall.Regulars.All.ToArray();
        dice.Shuffle(givers);
        var gifts = new List<(DateTimeOffset Time, Regular Regular, long Gold)>();
        var now = hall.Clock.GetUtcNow();
        foreach (var regular in givers.Take(dice.Next(25, 46)))
        {
            // Most give little.
            var gold = 1000 * (5 + (long)(296 * Math.Pow(dice.NextDouble(), 4)));
            gifts.Add((TimeInHouse(regular, midnight, dice), regular, gold));
        }
        return [.. gifts.Where(gift => gift.Time <= now).OrderBy(gift => gift.Time).Select(gift => (gift.Regular, gift.Gold))];
    }

    /// <summary>All games of an evening against the old master, in the order of their ends. A win hurts him by its score.</summary>
    public IReadOnlyList<(Regular Regular, DiaryGame Game)> FightsOn(DateTimeOffset midnight) =>
        BossHours.AreOn(midnight)
            ? EveningOf(PlayType.BossFight, BossHours.BeginOf(midnight), BossHours.EndOf(midnight), 'f', fewest: 6, most: 8)
            : [];

    /// <summary>All games of an evening between associations, in the order of their ends.</summary>
    public IReadOnlyList<(Regular Regular, DiaryGame Game)> WarGamesOn(DateTimeOffset midnight) =>
        EveningOf(PlayType.UnionWar, WarHours.BeginOf(midnight), WarHours.EndOf(midnight), 'w', fewest: 2, most: 4);

    /// <summary>What everybody plays between two hours of an evening who is in for half of them.</summary>
    IReadOnlyList<(Regular Regular, DiaryGame Game)> EveningOf(
        PlayType mode, DateTimeOffset begin, DateTimeOffset end, char about, int fewest, int most)
    {
        var games = new List<(Regular, DiaryGame Game)>();
        foreach (var regular in hall.Regulars.All)
        {
            var minutes = Enumerable.Range(3, (int)(end - begin).TotalMinutes - 3)
                .Where(minute => IsIn(regular, begin.AddMinutes(minute))).ToArray();
            if (minutes.Length < 60)
                continue;
            var dice = Dice(regular.Number, DayNumber(hall.MidnightOf(begin)), about);
            dice.Shuffle(minutes);
            foreach (var minute in minutes.Take(dice.Next(fewest, most + 1)))
            {
                games.Add((regular, new(
                    begin.AddMinutes(minute + dice.NextDouble()).ToUnixTimeMilliseconds(), mode, ScoreOf(regular, 2, dice))));
            }
        }
        return [.. games.OrderBy(game => game.Game.End)];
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

    DateTimeOffset TimeInHouse(Regular regular, DateTimeOffset midnight, Random dice)
    {
        while (true)
        {
            var time = midnight + TimeSpan.FromDays(1) * dice.NextDouble();
            if (IsIn(regular, time))
                return time;
        }
    }

    IReadOnlyList<DiaryGame> GamesAmongRegulars(Regular regular, DateTimeOffset midnight)
    {
        var (day, today) = (DayNumber(midnight), DayNumber(hall.Today));
        if (told.TryGetValue((regular.Number, day), out var games))
            return games;
        games = [.. Tell(regular, midnight)];
        if (day < today - DaysKept)
            return games;
        foreach (var old in told.Keys.Where(key => key.Day < today - DaysKept).ToList())
            told.Remove(old);
        return told[(regular.Number, day)] = games;
    }

    IEnumerable<DiaryGame> Tell(Regular regular, DateTimeOffset midnight)
    {
        var dice = Dice(regular.Number, DayNumber(midnight), 'g');
        var count = regular.IsKeen ? dice.Next(18, 31) : dice.Next(4, 13);
        var cups = CupHours.On(midnight).Select(period => period.On(midnight, hall)).ToArray();
        var left = TimeOfLeaving(regular, midnight);
        var leftBefore = TimeOfLeaving(regular, hall.MidnightOf(midnight, days: -1));
        var starts = Enumerable.Range(0, (int)(TimeSpan.FromDays(1) / gameLength)).Select(game => game * gameLength)
            .Where(start => !IsAway(midnight + start, left) && !IsAway(midnight + start, leftBefore)).ToArray();
        dice.Shuffle(starts);
        foreach (var start in starts.Take(count))
        {
            var isCup = cups.Any(cup => cup.Begin <= midnight + start && midnight + start < cup.End) && dice.Next(3) > 0;
            var mode = isCup ? PlayType.Cup : modes[dice.Next(modes.Length)];
            var end = midnight + start + gameLength * (0.5 + dice.NextDouble() / 2);
            var score = ScoreOf(regular, mode.SeatsFaceEachOther ? 2 : Deal.Seats, dice);
            var table = new TableSettings().For(mode);
            yield return new(end.ToUnixTimeMilliseconds(), mode, score, score > 0 ? table.TrophiesOfWinner : table.TrophiesOfLoser);
        }
    }

    static int ScoreOf(Regular regular, int seats, Random dice)
    {
        var hasWon = dice.NextDouble() < (1.2 - regular.Ease / 2) / seats;
        return hasWon ? Enumerable.Range(1, seats - 1).Sum(_ => Loss()) : -Loss();

        // Most losers hold a card or two, some nearly all. Between two it ends sooner, but nobody is left behind.
        int Loss()
        {
            var luck = dice.NextDouble();
            return Settlement.ScoreOf(1 + (int)(seats == 2 ? 9 * luck * luck : 12 * luck * luck * luck));
        }
    }

    /// <summary>The hour at which somebody has a moment for others; nobody is ever out at their own.</summary>
    public static TimeSpan QuietHourOf(Regular regular) => TimeSpan.FromHours((regular.Number * 0.618034 % 1 * 24 + HoursAway + 3) % 24);

    /// <summary>For how long somebody has been out; zero for those who are in.</summary>
    public TimeSpan AwayFor(Regular regular, DateTimeOffset moment) => new[] { 0, -1 }
        .Select(day => TimeOfLeaving(regular, hall.MidnightOf(moment, day)))
        .Where(left => IsAway(moment, left))
        .Select(left => moment - left).FirstOrDefault();

    /// <summary>By regular.</summary>
    public sealed class GamesWithPlayers : Dictionary<string, List<DiaryGame>>;
}
