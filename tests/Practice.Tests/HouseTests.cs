/*
 * Runs a practice server against a temporary folder and a clock the test moves by hand, and checks
 * what the house does of its own accord: daily work, the regulars' games, presence and gifts, and
 * the talk. Calling Restart closes the server and starts another on the same folder and clock, so
 * what still agrees afterwards has outlived the process or been worked out again alike. Tests
 * reach the hall's state mostly through Do, which hands the work to the hall and awaits its
 * result.
 */
using Game.Data;
using Game.Fight;
using Practice.ComputerPlayers;
using Practice.Hall;

namespace Practice.Tests;

/// <summary>What goes on in the house while nobody looks.</summary>
public sealed class HouseTests : IAsyncLifetime
{
    /// <summary>A Monday.</summary>
    static readonly DateTimeOffset evening = new(2026, 3, 2, 21, 0, 0, TimeSpan.Zero);

    readonly string folder = Directory.CreateTempSubdirectory("practice").FullName;
    readonly SteppedClock clock = new(evening);
    PracticeServer server = null!;

    public async ValueTask InitializeAsync()
    {
        // Cups are open from 20:00 to 22:00, which is the range the end hours of cup games are
        // checked against.
        TableFile.Write(folder, new CompetitionData { gameTime = """[{"sTimeStr":"20:00","eTimeStr":"22:00"}]""" });
        // The gifts get the ids 0 to 3 from their position; id 0 has a charm of -5, so charm can
        // go down as well as up.
        TableFile.Write(folder, [.. new[] { -5, 5, 20, 100 }
            .Select((charm, number) => new ItemData { id = number, funScript = $$"""{"charm":{{charm}}}""" })]);
        await Restart();
    }

    public async ValueTask DisposeAsync()
    {
        // The server goes first, so that the folder is no longer in use when it is deleted.
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    async Task Restart()
    {
        // There is no server yet on the first call, which comes from InitializeAsync.
        if (server != null)
            await server.DisposeAsync();
        server = await PracticeServer.Start(new()
        {
            DataFolder = folder, AssetFolder = folder, ProgramVersion = "1", Clock = clock, Log = _ => { },
        });
    }

    [Fact]
    public async Task What_falls_due_is_done_once_even_if_the_server_was_closed()
    {
        // The list belongs to the test and outlives the servers, so work done twice would show up
        // as a repeated entry.
        var done = new List<string>();
        await Check();
        // From the 2nd at 21:00 to the 4th at 21:00, 23:00 passes twice, on the 2nd and the 3rd;
        // the 4th's is still to come.
        clock.Now += TimeSpan.FromDays(2);
        await Restart();
        await Check("02 23:00", "03 23:00");
        await Restart();
        await Check("02 23:00", "03 23:00");

        async Task Check(params string[] expected)
        {
            await Do(hall =>
            {
                // A new server knows no callbacks, so the daily work is registered again under the
                // same name before time moves on.
                hall.Due.Daily("lights", TimeSpan.FromHours(23), moment => done.Add(moment.ToString("dd HH:mm")));
                return true;
            });
            // Each missed time is a piece of work of its own.
            await clock.Pass(TimeSpan.FromSeconds(1), server.Hall);
            Assert.Equal(expected, done);
        }
    }

    [Fact]
    public async Task Regulars_live_by_the_clock_and_remember_their_games()
    {
        // Eight days, oldest first; the last is today, which is still under way, hence the [..^1]
        // wherever only finished days are compared.
        var days = Enumerable.Range(-7, 8).Select(day => evening.AddDays(day)).ToArray();
        var before = await Do(Read);
        Assert.All(Enumerable.Range(0, 24), hour => Assert.InRange(Present(hour), 30, 50));
        Assert.Equal(5, before.Count(games => games[0].Count > 12));
        Assert.All(before, games => Assert.All(games[..^1], day => Assert.InRange(day.Count, 4, 30)));
        var cups = before.SelectMany(games => games).SelectMany(day => day).Where(game => game.Mode == PlayType.Cup).ToArray();
        Assert.InRange(cups.Length, 60, 1200);
        Assert.All(cups, game => Assert.InRange(DateTimeOffset.FromUnixTimeMilliseconds(game.End).Hour, 20, 22));

        await Do(hall =>
        {
            // A game played at 21:00 by the fourth regular, to be found again after the restart.
            hall.Diary.Note(hall.Regulars.All[3], new(hall.Now, PlayType.Gold, 21));
            return true;
        });
        clock.Now += TimeSpan.FromMinutes(30);
        await Restart();
        var after = await Do(Read);
        Assert.Equal(before.SelectMany(games => games[..^1]).SelectMany(day => day),
            after.SelectMany(games => games[..^1]).SelectMany(day => day));
        // Today's list may have grown in the half hour, but must begin with the games it had
        // before.
        Assert.All(before.Zip(after), pair => Assert.Equal(pair.First[^1], pair.Second[^1].Take(pair.First[^1].Count)));
        // The noted game comes directly after those already there, at the index equal to the old
        // count.
        Assert.Equal(new(evening.ToUnixTimeMilliseconds(), PlayType.Gold, 21), after[3][^1][before[3][^1].Count]);

        IReadOnlyList<DiaryGame>[][] Read(HallLoop hall) =>
            [.. hall.Regulars.All.Select(regular => days.Select(day => hall.Diary.GamesOn(regular, day)).ToArray())];

        int Present(int hour) =>
            server.Hall.Regulars.All.Count(regular => server.Hall.Diary.IsIn(regular, new(evening.Date.AddHours(hour), default)));
    }

    /// <summary>The regulars' clothes count for something, too.</summary>
    [Fact]
    public async Task Gifts_have_made_no_regular_more_charming_than_they_are()
    {
        var cards = await Do(hall =>
        {
            var collection = new Collection(hall.Tables, hall.PetBook);
            return hall.Regulars.All.Select(regular => collection.Describe(regular, hall.Diary.CareerOf(regular), isIn: true)).ToArray();
        });
        // The lower bound matters because one gift takes charm away.
        Assert.All(cards, card => Assert.InRange(card.Charm, 0, card.Glamour));
        Assert.Contains(cards, card => card.MsgGiftData.Count > 2);
        Assert.All(cards.SelectMany(card => card.MsgGiftData), gift => Assert.True(gift.ItemNum > 0));
    }

    [Fact]
    public async Task Whoever_comes_back_soon_finds_the_same_talk_and_hours_later_another_one()
    {
        var first = await Talk();
        Assert.InRange(first.Count, 10, 12);
        clock.Now += TimeSpan.FromMinutes(4);
        // Four minutes may cost at most two of the first lines.
        Assert.InRange((await Talk()).Intersect(first).Count(), first.Count - 2, 12);
        clock.Now += TimeSpan.FromHours(3);
        Assert.InRange((await Talk()).Intersect(first).Count(), 0, 1);

        async Task<List<string>> Talk()
        {
            // Each reading comes from a newly started house, so equal lines cannot merely have
            // stayed in memory.
            await Restart();
            // What is said just now depends on when the house gets round to it.
            return await Do(hall => hall.Talk.World
                .Where(line => line.GoodsType == 0 && line.FromTime < hall.Now)
                .Select(line => $"{line.FromPlayerId} {line.Content}").ToList());
        }
    }

    [Fact]
    public async Task A_regular_in_a_team_stays_until_it_ends()
    {
        // Both counts run within one piece of hall work. The first must be taken before the team
        // parts, since it is only returned afterwards.
        var (inTeam, alone) = await Do(hall =>
        {
            var regular = hall.Regulars.All[0];
            var team = hall.Teams.Form("G00000001", regular.Id);
            var hours = HoursInHouse(hall, regular);
            hall.Teams.Part(team);
            return (hours, HoursInHouse(hall, regular));
        });
        Assert.Equal(24, inTeam);
        Assert.InRange(alone, 12, 18);

        int HoursInHouse(HallLoop hall, Regular regular) => Enumerable.Range(0, 24).Count(_ =>
        {
            // The clock moves before each look, so 24 looks cover a full day and the second call
            // goes on with the day after.
            clock.Now += TimeSpan.FromHours(1);
            return hall.People.IsIn(regular);
        });
    }

    /// <summary>
    /// The server is looked up at each call, so work goes to the new one after a restart.
    /// </summary>
    Task<T> Do<T>(Func<HallLoop, T> work) => server.Hall.Ask(() => work(server.Hall));
}
