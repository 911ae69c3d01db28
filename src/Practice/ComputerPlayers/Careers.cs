using Game.Data;
using Practice.CardTable;
using Practice.Clocks;
using Practice.Hall;

namespace Practice.ComputerPlayers;

/// <summary>
/// Adds up what the diary tells. Games are kept up to the last midnight and counted from there. Trophies and gold stand on
/// a ladder that keeps its shape for years: each regular has a step of it and strays from it within some weeks.
/// </summary>
sealed class Careers(HallLoop hall, Diary diary)
{
    /// <summary>Whoever has more trophies falls back to this line on one evening of the month.</summary>
    public const int TrophyLine = 3000;

    const int ExperienceOfGame = 10;

    /// <summary>Whoever runs low goes home for fresh gold.</summary>
    const long SmallestPurse = 10_000;

    static readonly Ladder ladderOfTrophies = new('t', Lowest: 5, Highest: 3400, Swing: 0.1);
    static readonly Ladder ladderOfGold = new('m', Lowest: 20_000, Highest: 2_000_000, Swing: 0.5);

    readonly Dictionary<Ladder, int[]> places = [];
    readonly Lazy<IReadOnlyList<int>> trophySteps = new(() => [.. hall.Tables.Read<TrophyData>().Select(level => level.num)]);

    /// <summary>The sums up to the last midnight, out of the book, so that it need not be opened for each question.</summary>
    (int Day, DateTimeOffset Reset, IReadOnlyDictionary<string, Sum> Sums, IReadOnlyDictionary<string, long> Charm) past =
        (0, default, new Dictionary<string, Sum>(), new Dictionary<string, long>());

    public Career Of(Regular regular)
    {
        var today = hall.Today;
        TurnTo(today);
        var sum = past.Sums[regular.Id];
        var gamesOfToday = diary.GamesOn(regular, today);
        var lastGames = diary.GamesOn(regular, hall.MidnightOf(today, days: -1)).Concat(gamesOfToday).ToList();
        // Between their games nothing changes: a purse that trickled would look strange.
        var moment = lastGames.Count > 0 ? DateTimeOffset.FromUnixTimeMilliseconds(lastGames[^1].End) : today;

        // With whole days all would fall at midnight.
        var dayBefore = moment.AddDays(-1).ToUnixTimeMilliseconds();
        var trophies = Math.Max(1,
            OnLadder(ladderOfTrophies, regular, moment) + lastGames.Where(game => game.End > dayBefore).Sum(game => game.Trophies));
        if (trophies > TrophyLine)
            trophies = TrophyLine + (long)((trophies - TrophyLine) * Math.Clamp((moment - past.Reset).TotalDays / 30, 0, 1));

        var games = sum.Games + gamesOfToday.Count;
        var wins = gamesOfToday.Count(game => game.HasWon);
        return new(games, sum.Wins + wins)
        {
            WinsOfMonth = sum.WinsOfMonth + wins,
            WinsOfLastMonth = sum.WinsOfLastMonth,
            Level = hall.Ledger.Levels.Rise(1, games * ExperienceOfGame).Level,
            Trophies = trophies,
            TrophyLevel = TrophyLevelOf(trophies),
            Gold = Math.Max(SmallestPurse,
                OnLadder(ladderOfGold, regular, moment) + diary.GamesWithPlayersOf(regular).Sum(game => game.Gold)),
            Charm = past.Charm.GetValueOrDefault(regular.Id),
        };
    }

    public int TrophyLevelOf(long trophies) => Settlement.TrophyLevelOf(trophies, trophySteps.Value);

    /// <summary>Lets all trophies above the line fall back to it; they are won back within a month.</summary>
    public void ResetTrophies()
    {
        TurnTo(hall.Today);
        hall.Accounts.House.State<SumBook>().Reset = hall.Clock.GetUtcNow();
        past.Day = 0;
    }

    /// <summary>Notes what a gift has added to a regular's charm.</summary>
    public void NoteGift(Regular regular, int charm)
    {
        TurnTo(hall.Today);
        var book = hall.Accounts.House.State<SumBook>();
        book.Charm[regular.Id] = book.Charm.GetValueOrDefault(regular.Id) + charm;
        past.Charm = new Dictionary<string, long>(book.Charm);
    }

    /// <summary>What a regular has by their step at a moment.</summary>
    long OnLadder(Ladder ladder, Regular regular, DateTimeOffset moment)
    {
        if (!places.TryGetValue(ladder, out var order))
        {
            places[ladder] = order = [.. hall.Regulars.All.Select(regular => regular.Number)];
            diary.Dice(ladder.Name).Shuffle(order);
        }
        var height = (double)order[regular.Number] / Math.Max(1, order.Length - 1);
        var step = ladder.Lowest * Math.Pow((double)ladder.Highest / ladder.Lowest, height);
        var dice = diary.Dice(regular.Number, ladder.Name);
        var period = TimeSpan.FromDays(21 + 14 * dice.NextDouble());
        return (long)(step * (1 + ladder.Swing * Math.Sin(Math.Tau * ((moment - DateTimeOffset.UnixEpoch) / period + dice.NextDouble()))));
    }

    void TurnTo(DateTimeOffset midnight)
    {
        var day = Diary.DayNumber(midnight);
        if (past.Day == day)
            return;
        var book = BookFor(day);
        if (book.Day == 0)
        {
            var firstOfMonth = hall.MidnightOf(midnight, days: 1 - midnight.Day);
            (book.Day, book.Reset) = (Diary.DayNumber(firstOfMonth), firstOfMonth.AddDays(-16));
        }
        Welcome(book);
        for (book.Day = Math.Max(book.Day, day - (int)WrongClock.LongestAbsence.TotalDays); book.Day < day; book.Day++)
            Add(book, hall.MidnightOf(midnight, days: book.Day - day));
        past = (day, book.Reset, new Dictionary<string, Sum>(book.Sums), new Dictionary<string, long>(book.Charm));
    }

    /// <summary>The sums that go on to a day. A clock that was ahead, or long behind, has left others: then the last before it.</summary>
    SumBook BookFor(int day)
    {
        var house = hall.Accounts.House;
        // Gifts stay given, whatever the date was.
        var charm = house.State<SumBook>().Charm;
        // Yesterday comes again to whoever travels west. A single day more or less is no reason to leave the book.
        var last = house.State<SumBook>().All().Select(book => book.Day).Where(end => end <= day + 1).DefaultIfEmpty().Max();
        var book = house.State<SumBook>(book => Math.Abs(book.Day - day) <= 1 || book.Day == last);
        book.Charm = charm;
        if (book.Day == 0 || day - book.Day <= 1)
            return book;
        // Nobody knows yet whether so many days have passed, or whether the clock is ahead: the old sums wait behind the new ones.
        var next = house.State<SumBook>(_ => false);
        next.Day = book.Day;
        next.Reset = book.Reset;
        next.Sums = new(book.Sums);
        next.Charm = charm;
        return next;
    }

    /// <summary>The regulars were here before the first player came, also those whom the book doesn't know, or has lost.</summary>
    void Welcome(SumBook book)
    {
        foreach (var regular in hall.Regulars.All.Where(regular => !book.Sums.ContainsKey(regular.Id)))
        {
            var dice = diary.Dice(regular.Number, 'b');
            var games = dice.Next(100, 3000);
            book.Sums[regular.Id] = new(games, (int)(games * (.2 + .15 * dice.NextDouble())), 0, 0);
        }
    }

    void Add(SumBook book, DateTimeOffset day)
    {
        var isLastOfMonth = hall.MidnightOf(day, days: 1).Day == 1;
        foreach (var regular in hall.Regulars.All)
        {
            var sum = book.Sums[regular.Id];
            var games = diary.GamesOn(regular, day);
            var wins = games.Count(game => game.HasWon);
            sum = sum with { Games = sum.Games + games.Count, Wins = sum.Wins + wins, WinsOfMonth = sum.WinsOfMonth + wins };
            book.Sums[regular.Id] = isLastOfMonth ? sum with { WinsOfMonth = 0, WinsOfLastMonth = sum.WinsOfMonth } : sum;
        }
    }

    /// <param name="Name">Sets its dice apart.</param>
    /// <param name="Swing">How far somebody strays from their step, as a share of it.</param>
    sealed record Ladder(char Name, long Lowest, long Highest, double Swing);

    public sealed record Sum(int Games, int Wins, int WinsOfMonth, int WinsOfLastMonth);

    public sealed class SumBook : NowAndBefore<SumBook>
    {
        /// <summary>The number of the first day that isn't counted yet.</summary>
        public int Day { get; set; }

        /// <summary>When trophies have last fallen back.</summary>
        public DateTimeOffset Reset { get; set; }

        /// <summary>By regular.</summary>
        public Dictionary<string, Sum> Sums { get; set; } = [];

        /// <summary>What players' gifts have added, by regular.</summary>
        public Dictionary<string, long> Charm { get; set; } = [];
    }
}
