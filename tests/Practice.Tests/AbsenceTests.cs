/*
 * Starts a practice server on one data folder again and again at different times, and checks that
 * absence and wrong clocks leave letters, trophies, boards and daily work as they should be.
 * InitializeAsync gives one player a past and empties the mailbox. The tests then call Open, which
 * ends the running server, moves the shared clock and starts another on the same folder, so that
 * what was noted before reaches the new house through that folder. LogIn, Letters and Standing
 * read the outcome, and Do runs code within the current hall.
 */
using Game.Data;
using Practice.Accounts;
using Practice.CardTable;
using Practice.Contests;
using Practice.Hall;
using Practice.Social;
using static Game.Data.Gender;

namespace Practice.Tests;

/// <summary>
/// The house is open only while its owner plays, and keeps what falls due meanwhile.
/// Or it opens once on a date that is yet to come.
/// </summary>
public sealed class AbsenceTests : IAsyncLifetime
{
    const string Account = "阿強";
    /// <summary>
    /// Trophies is what the player starts with, Line what a login shows once the fall of 15 January
    /// has passed: 3400 on day 4, 3000 on day 8.
    /// </summary>
    const long Trophies = 3400, Line = 3000;

    /// <summary>A Thursday.</summary>
    static readonly DateTimeOffset evening = new(2027, 1, 7, 20, 30, 0, TimeSpan.Zero);

    /// <summary>
    /// Outlives each Open, since a later start has to find what an earlier one has stored.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("practice").FullName;
    readonly SteppedClock clock = new(evening);
    PracticeServer server = null!;

    /// <summary>Somebody strong plays where skills decide, gives for the house and goes home.</summary>
    public async ValueTask InitializeAsync()
    {
        // Must come first, because the clients and Do use the server that it puts into the field.
        await Open(evening);
        await using var client = await TestClient.Connect(server);
        await client.LogIn(Account);
        await Do((hall, player) =>
        {
            player.TakeFigure(new() { Id = Man, ModelData = "{}" }, hall.Now);
            var companions = hall.Tables.Read<RoleData>().Where(role => role.isValid == 1 && !role.create);
            player.State<HeldRoles>().AddRange(companions.Select(role => new HeldRole { Id = role.id, Star = 10 }));
            (player.Record.Money, player.Record.TotalTrophyNum) = (10_000_000, Trophies);
            // Just enough for the board of the week.
            for (var game = 9; game >= 0; game--)
                player.State<FastGames>().Note(evening.AddHours(-6 * game).ToUnixTimeMilliseconds(), hasWon: true);
            hall.Deeds.Note(player, Deed.Wins, 300);
            // Removes what has arrived so far, so that the tests see just the letters of later
            // starts. The number removed merely serves as the result that Do needs.
            return player.State<MailBox>().Letters.RemoveAll(_ => true);
        });
        // Asked after the work above, which puts the money into the purse.
        await client.Ask<PlayerMessage.DonateMoneyResp_1512>(new PlayerMessage.DonateMoneyReq_1512 { Money = 500_000 });
    }

    public async ValueTask DisposeAsync()
    {
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// The evening is 7 January, 20:30. Ten days later is 17 January, so the letter of 1 February
    /// is not yet among the expected ones. After 40 days it is, and after 400 days the list is
    /// still the same.
    /// </summary>
    [Theory]
    [InlineData(10, "01-08 12:00", "01-11 18:00", "01-11 18:00", "01-11 18:00", "01-15 18:00")]
    [InlineData(40, "01-08 12:00", "01-11 18:00", "01-11 18:00", "01-11 18:00", "01-15 18:00", "02-01 00:00")]
    [InlineData(400, "01-08 12:00", "01-11 18:00", "01-11 18:00", "01-11 18:00", "01-15 18:00", "02-01 00:00")]
    public async Task Whoever_comes_back_finds_one_letter_for_each_prize_of_its_day(int days, params string[] letters)
    {
        await Open(evening.AddDays(days));
        Assert.Equal(letters, await Letters());
    }

    [Fact]
    public async Task One_start_on_a_date_to_come_costs_no_trophies_and_pays_nothing_twice()
    {
        // Taken before the jump, to show later that the regulars on the boards are back where they
        // were.
        var regulars = await Standing();
        await Open(evening.AddDays(40));
        Assert.Equal(Line, await LogIn());
        var letters = await Letters();

        await Open(evening);
        Assert.Equal(Trophies, await LogIn());
        Assert.Equal(regulars, await Standing());
        // Day 8 is 15 January, 20:30, and so the first of these starts at which the trophies have
        // fallen to 3000.
        foreach (var (day, trophies) in ((int, long)[])[(1, Trophies), (4, Trophies), (8, Line)])
        {
            await Open(evening.AddDays(day));
            Assert.Equal(trophies, await LogIn());
        }
        // The start 40 days ahead had already brought the letters up to February. Living through
        // the same days afterwards must add none.
        Assert.Equal(letters, await Letters());
    }

    [Fact]
    public async Task One_start_on_a_date_long_past_changes_nothing()
    {
        await Do((_, player) =>
        {
            // Makes 15 December the end of a season that took 200 trophies. The start 40 days back
            // falls on 28 November, before that end, so the login there shows 3600, and back in
            // January 3400 again.
            var taken = player.State<TakenTrophies>();
            (taken.End, taken.Number) = (evening.AddDays(-23), 200);
            return taken;
        });
        var regulars = await Standing();
        await Open(evening.AddDays(-40));
        Assert.Equal(Trophies + 200, await LogIn());

        await Open(evening);
        Assert.Equal(Trophies, await LogIn());
        Assert.Equal(regulars, await Standing());
        Assert.Empty(await Letters());
    }

    [Fact]
    public async Task One_start_on_a_date_long_past_ends_nothing_that_is_under_way()
    {
        await Do((hall, player) =>
        {
            player.Record.Lv = 10;
            for (var time = 0; time < 10; time++)
            {
                // Ten notes of the same 500,000 points leave 500,000 in the cup and not their sum,
                // while the ten votes do add up, as the tuple expected below shows.
                new CupStandings(hall).Note(player.Id, 500_000);
                hall.BallotBox.Vote(player.Id, player.Id);
            }
            return hall.Calendar.Taken(player, hall.Calendar.Find(player, ActivityType.QiRiRenWu)!).Add(1);
        });
        var underWay = await Look();
        Assert.Equal((evening.Date, "1", 500_000, 10, 10), underWay);
        await Open(evening.AddDays(-40));
        // The result is dropped. What counts is that the player logs in and that the state is read
        // under the old date, where either could reset it.
        await Look();

        await Open(evening);
        Assert.Equal(underWay, await Look());
        // Four days later is 11 January, 20:30, after the letters of 18:00: one for the cup and
        // one for the votes.
        await Open(evening.AddDays(4));
        const int FirstInCup = 1101;
        Assert.Equal(2, await Do((_, player) =>
            player.State<MailBox>().Letters.Count(letter => letter.Row is FirstInCup or VoteLetter.VotedOften)));

        async Task<(DateTime, string, long, int, int)> Look()
        {
            await LogIn();
            // Gives the default tuple if the activity does not run for the player at this time.
            return await Do((hall, player) => hall.Calendar.Find(player, ActivityType.QiRiRenWu) is not { } tasks
                ? default
                : (tasks.Begin!.Value.Date,
                    string.Join(' ', hall.Calendar.Taken(player, tasks)),
                    new CupStandings(hall).PointsOf(player.Id),
                    hall.BallotBox.Board(men: true, player).Single(entry => entry.PlayerId == player.Id).Ext1,
                    player.Record.WeekVoite.Sum(votes => votes.Num)));
        }
    }

    /// <summary>Months after a start more than a year ahead, another one is some days behind.</summary>
    [Fact]
    public async Task Trophies_fall_once_a_month_however_often_the_clock_was_wrong()
    {
        foreach (var (day, trophies) in ((int, long)[])[(400, Line), (0, Trophies), (8, Line)])
        {
            await Open(evening.AddDays(day));
            Assert.Equal(trophies, await LogIn());
        }
        // Puts the trophies back to 3400 after the fall of day 8. Day 4 lies before that fall and
        // day 9 after it, yet it must not happen a second time.
        await Do((_, player) => player.Record.TotalTrophyNum = Trophies);
        await Open(evening.AddDays(4));
        await Open(evening.AddDays(9));
        Assert.Equal(Trophies, await LogIn());
    }

    /// <summary>The house remembers the gifts of nine days.</summary>
    [Fact]
    public async Task Nobody_is_thanked_twice_after_a_start_some_days_behind()
    {
        // With the gift from InitializeAsync this makes nine gifts, on days 0 to 8. The client is
        // disposed at the end of each round, before the next Open ends its server.
        for (var day = 1; day <= 8; day++)
        {
            await Open(evening.AddDays(day));
            await using var client = await TestClient.Connect(server);
            await client.LogIn(Account);
            await client.Ask<PlayerMessage.DonateMoneyResp_1512>(new PlayerMessage.DonateMoneyReq_1512 { Money = 500_000 });
        }
        await Open(evening.AddDays(9));
        var letters = await Letters();
        // At least one letter for each of the nine gifts; the upper bound leaves room for letters
        // of other kinds.
        Assert.InRange(letters.Length, 9, 20);
        await Open(evening.AddDays(-1));
        await Open(evening.AddDays(9));
        Assert.Equal(letters, await Letters());
    }

    /// <summary>Each start shows the same date, and once the house is open there at noon.</summary>
    [Fact]
    public async Task After_an_empty_battery_nobody_works_through_the_years()
    {
        var done = 0;
        await Work();
        // From 11:50, 15 minutes lead past noon and one minute does not. The evening before and
        // both of these starts together must run the work once.
        foreach (var minutes in (int[])[15, 1])
        {
            await Open(new(2000, 1, 1, 11, 50, 0, TimeSpan.Zero));
            await Work();
            await clock.Pass(TimeSpan.FromMinutes(minutes), server.Hall);
        }
        Assert.Equal(1, done);
        // Some 27 years lie between the two dates, but the work runs one more time and not once
        // for each missed day.
        await Open(evening.AddDays(1));
        await Work();
        Assert.Equal(2, done);

        async Task Work()
        {
            await Do((hall, _) =>
            {
                // Registered anew after each start under the same name, since the new hall has not
                // been given this delegate.
                hall.Due.Daily("work", TimeSpan.FromHours(12), _ => done++);
                return 0;
            });
            await clock.Pass(TimeSpan.FromSeconds(10), server.Hall);
        }
    }

    [Fact]
    public async Task A_house_that_was_founded_with_an_empty_battery_opens_as_quickly_as_others()
    {
        // Throws away the house that InitializeAsync has founded, so that the next Open founds one
        // in the year 2000. Open disposes this server once more, as the field still holds it.
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
        await Open(new(2000, 1, 1, 0, 1, 0, TimeSpan.Zero));
        var wins = await Wins();
        await Open(evening);
        // Allows the regulars together at most 100,000 more wins for the years between.
        Assert.InRange(await Wins(), wins, wins + 100_000);

        // Asks the hall directly, since Do looks up the player, who has not logged in to this new
        // house.
        Task<int> Wins() => server.Hall.Ask(() => server.Hall.Regulars.All.Sum(regular => server.Hall.Diary.CareerOf(regular).Wins));
    }

    async Task<long> LogIn()
    {
        await using var client = await TestClient.Connect(server);
        return (await client.LogIn(Account)).TotalTrophyNum;
    }

    /// <summary>
    /// Leaves out the player's own entries, so that two texts are equal if the regulars stand as
    /// before.
    /// </summary>
    Task<string> Standing() => Do((hall, player) => string.Join('\n',
        ((BoardType[])[BoardType.Trophies, BoardType.WinsOfMonth, BoardType.Honour])
            .SelectMany(hall.Boards.Read)
            .Where(entry => entry.Id != player.Id)));

    /// <summary>
    /// Gives the times of sending in the order of their text, without the year, so that lists can
    /// be compared whatever their order in the mailbox.
    /// </summary>
    Task<string[]> Letters() => Do((_, player) =>
        player.State<MailBox>().Letters
            .Select(letter => DateTimeOffset.FromUnixTimeMilliseconds(letter.Sent).ToString("MM-dd HH:mm"))
            .Order().ToArray());

    /// <summary>Opens the house at another time, and lets it do what is due.</summary>
    async Task Open(DateTimeOffset time)
    {
        if (server != null)
            await server.DisposeAsync();
        // Set after the old server has ended and before the new one starts, so that no running
        // house sees the jump.
        clock.Now = time;
        server = await PracticeServer.Start(new()
        {
            DataFolder = folder, AssetFolder = HouseVisit.Tables, ProgramVersion = "1", Seed = 1, Clock = clock, Log = _ => { },
        });
        // Gives the hall ten seconds of its clock for what is due at the start, before a test
        // reads anything.
        await clock.Pass(TimeSpan.FromSeconds(10), server.Hall);
    }

    /// <summary>
    /// Needs a player who has logged in before. The work has to return something, hence the results
    /// that some callers ignore.
    /// </summary>
    Task<T> Do<T>(Func<HallLoop, Player, T> work) => server.Hall.Ask(() => work(server.Hall, server.Hall.Accounts.FindByAccount(Account)!));
}
