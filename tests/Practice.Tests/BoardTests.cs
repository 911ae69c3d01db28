/*
 * Runs a PracticeServer on small tables and checks its gold, trophy and donation boards over
 * several days. InitializeAsync writes the tables into a temporary folder before the first
 * Restart, and later restarts reuse that folder, so accounts and boards must survive on disk.
 * Sleep moves the shared clock and then restarts, which makes the new server catch up on the time
 * that has passed. Tests look into the server through Do, which hands work to its hall, or through
 * a client that has to be connected anew after a restart.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Contests;
using Practice.Hall;
using Practice.Social;
using static Game.Data.Texts;

namespace Practice.Tests;

/// <summary>The boards on which players stand among the regulars.</summary>
public sealed class BoardTests : IAsyncLifetime
{
    /// <summary>
    /// Rows of the mail table; the tests count letters by them to see which prize has come.
    /// </summary>
    const int Gold = 1303, Trophies = 1311, Donation = 1201;

    readonly string folder = Directory.CreateTempSubdirectory("practice").FullName;

    /// <summary>On a Thursday.</summary>
    readonly SetClock clock = new(new(2026, 3, 5, 21, 0, 0, TimeSpan.Zero));
    /// <summary>
    /// Null until the first Restart, which tests for that before disposing.
    /// </summary>
    PracticeServer server = null!;

    public async ValueTask InitializeAsync()
    {
        TableFile.Write(folder,
            new RankingData { type = 1, size = 50, awardMail = Prize(Gold) },
            new RankingData { type = 4, size = 100, awardMail = Prize(Trophies) },
            new RankingData { type = 7, size = 100 },
            new RankingData { type = 10, size = 100 },
            new RankingData { type = 17, size = 100 },
            new RankingData { type = 14, size = 100 });
        TableFile.Write(folder, new DonateMoneyRankData { minRank = 1, maxRank = 100, rewardMailId = Donation });
        TableFile.Write(folder,
            new MailData { id = 1001 }, new MailData { id = Gold }, new MailData { id = Trophies }, new MailData { id = Donation });
        TableFile.Write(folder, new RoomRuleData { type = 1, bossInitMoney = 300_000 });
        TableFile.Write<ItemData>(folder);
        TableFile.Write<CompetitionAwardData>(folder);
        await Restart();

        // The doubled dollar sign keeps single braces as JSON and fills in only the doubled ones,
        // giving places 1 to 60 one mail row.
        static string Prize(int mail) => $$"""[{"minIndex":"1","maxIndex":"60","mailId":"{{mail}}"}]""";
    }

    public async ValueTask DisposeAsync()
    {
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task Places_move_a_little_each_day_and_each_prize_comes_once()
    {
        var player = await Do(hall =>
        {
            var player = hall.Accounts.Create("阿明", hall.Random);
            player.Record.CreateRoleId = 1;
            player.Record.Money = 5_000_000;
            player.Record.TotalTrophyNum = 3200;
            return player.Id;
        });
        var before = await Read();
        Assert.Equal((61, 61), (before[BoardType.Gold].Count, before[BoardType.Trophies].Count));
        Assert.Equal(player, before[BoardType.Gold][0].Id);
        Assert.InRange(before[BoardType.Trophies].Count(entry => entry.Value < 30), 3, 25);
        Assert.InRange(before[BoardType.Trophies].Count(entry => entry.Value > 1000), 5, 15);

        // Fourteen rounds of two days make 28 days, from 5 March to 2 April: four weeks and one
        // turn of the month, matching the four gold letters and one trophy letter expected below.
        for (var day = 0; day < 28; day += 2)
        {
            // Sometimes the server is closed for two days, sometimes it opens each evening.
            if (day % 4 == 0)
                await Sleep(days: 1);
            await Sleep(days: day % 4 == 0 ? 1 : 2);
            var now = await Read();
            // The lower bound proves that the board moves, the upper one that it is not shuffled.
            // MeanStep adds 1 because the index starts at zero and Place at one: from place 3 to
            // index 4 is |4 - 3 + 1| = 2 places.
            foreach (var type in (BoardType[])[BoardType.Gold, BoardType.Trophies])
                Assert.InRange(MeanStep(before[type], now[type]), .5, 6);
            before = now;
        }
        // The clock stands still here, so this restart alone must not change the board.
        await Restart();
        Assert.Equal(before[BoardType.Trophies], (await Read())[BoardType.Trophies]);
        var (letters, trophies, most) = await Do(hall =>
        {
            var own = hall.Accounts.Find(player)!;
            return (own.State<MailBox>().Letters.Select(letter => letter.Row).ToList(),
                own.Record.TotalTrophyNum, own.State<Honours>().MostTrophies);
        });
        Assert.Equal((4, 1), (letters.Count(row => row == Gold), letters.Count(row => row == Trophies)));
        Assert.Equal((3000, 3200), (trophies, most));
    }

    [Fact]
    public async Task Whoever_gives_for_the_house_stands_on_the_board_of_that_day()
    {
        var id = "";
        await using (var client = await TestClient.Connect(server))
        {
            id = (await client.LogIn("阿明")).Id;
            await Do(hall => hall.Accounts.Find(id)!.Record.Money = 600_000);
            // 4999 is just under the accepted 5000, three billion exceeds an int, and 600,001 is
            // one more than he owns.
            Assert.Equal((NotPossible, NotPossible, TooLittleGold),
                (await client.Refusal(Gift(4999)), await client.Refusal(Gift(3_000_000_000)), await client.Refusal(Gift(600_001))));
            Assert.Equal(5000, (await client.Ask<PlayerMessage.DonateMoneyResp_1512>(Gift(5000))).DonateMoney);
            // The answer carries the sum of the day, 5000 + 500,000, and not the single gift.
            Assert.Equal(505_000, (await client.Ask<PlayerMessage.DonateMoneyResp_1512>(Gift(500_000))).DonateMoney);
            Assert.Equal(95_000, await Do(hall => hall.Accounts.Find(id)!.Record.Money));
            // The day is not over, so its board is still empty.
            Assert.Empty((await Day(client, "2026-03-05")).MsgRankingEntry);
        }
        await Sleep(days: 1);
        await using (var client = await TestClient.Connect(server))
        {
            await client.LogIn("阿明");
            var day = await Day(client, "2026-03-05");
            Assert.Equal((1, 505_000, id), (day.Index, day.Var, day.MsgRankingEntry[0].PlayerId));
            // One more at both ends than for the day below, on which he gave nothing.
            Assert.InRange(day.MsgRankingEntry.Count, 26, 46);
            Assert.All(day.MsgRankingEntry.Skip(1), entry => Assert.InRange(entry.Var, 5000, 300_000));
            Assert.InRange((await Day(client, "2026-02-26")).MsgRankingEntry.Count, 25, 45);
            // On 6 March these are a day too long ago, today, tomorrow and two texts that are no
            // dates; they bring an empty list instead of a refusal.
            foreach (var date in (string[])["2026-02-25", "2026-03-06", "2026-03-07", "", "5"])
                Assert.Empty((await Day(client, date)).MsgRankingEntry);
        }
        // A second night and restart must not send the letter again.
        await Sleep(days: 1);
        Assert.Equal(1, await Do(hall => hall.Accounts.Find(id)!.State<MailBox>().Letters.Count(letter => letter.Row == Donation)));

        static PlayerMessage.DonateMoneyReq_1512 Gift(long gold) => new() { Money = gold };

        static Task<RankingMessage.GetDonateMoneyRankingsResp_4302> Day(TestClient client, string date) =>
            client.Ask<RankingMessage.GetDonateMoneyRankingsResp_4302>(new RankingMessage.GetDonateMoneyRankingsReq_4302 { Date = date });
    }

    /// <summary>How far somebody has gone up or down, on average.</summary>
    static double MeanStep(IReadOnlyList<BoardEntry> before, IReadOnlyList<BoardEntry> now) =>
        now.Index().Average(entry => Math.Abs(entry.Index - Boards.Find(before, entry.Item.Id).Place + 1));

    async Task Sleep(int days)
    {
        // The clock moves first, so that the new server starts on the later day.
        clock.Now += TimeSpan.FromDays(days);
        await Restart();
    }

    async Task Restart()
    {
        if (server != null)
            await server.DisposeAsync();
        // The old server is gone before this one opens the same folder.
        server = await PracticeServer.Start(new()
        {
            DataFolder = folder, AssetFolder = folder, ProgramVersion = "1", Clock = clock, Log = _ => { },
        });
        // Each missed time is a piece of work of its own.
        for (var round = 0; round < 8; round++)
            await Do(_ => true);
    }

    /// <summary>
    /// All boards are read in one piece of work, so they show the same moment.
    /// </summary>
    Task<Dictionary<BoardType, IReadOnlyList<BoardEntry>>> Read() =>
        Do(hall => Enum.GetValues<BoardType>().ToDictionary(type => type, hall.Boards.Read));

    Task<T> Do<T>(Func<HallLoop, T> work) => server.Hall.Ask(() => work(server.Hall));
}
