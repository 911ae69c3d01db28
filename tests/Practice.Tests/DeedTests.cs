/*
 * Tests the deed book through a running server: what is noted on one day must be counted correctly
 * from any later midnight. Each test gets its own folder, server and logged-in client from
 * InitializeAsync, and the clock starts on Saturday at 21:00. Do and Count run inside the hall
 * through Hall.Ask, and Open can put a second server on the same folder to show that the book was
 * stored.
 */
using Game.Data;
using Practice.Accounts;

namespace Practice.Tests;

/// <summary>The book of deeds answers for any day, whatever midnight lies between, and after a restart.</summary>
public sealed class DeedTests : IAsyncLifetime
{
    /// <summary>A Saturday evening.</summary>
    static readonly DateTimeOffset start = new(2026, 3, 7, 21, 0, 0, TimeSpan.Zero);

    readonly string folder = Directory.CreateTempSubdirectory("practice").FullName;
    readonly SteppedClock clock = new(start);
    PracticeServer server = null!;
    TestClient client = null!;

    public async ValueTask InitializeAsync()
    {
        TableFile.Write(folder, new ItemData { id = 1 });
        TableFile.Write(folder, new RoomRuleData { type = 1 });
        TableFile.Write(folder, new RoleFurnitureData { id = 102, isValid = 1, type = 1 });
        await Open();
        await client.LogIn("陳伯");
    }

    public async ValueTask DisposeAsync()
    {
        // The client goes before the server, and the folder last, when nothing uses its files any
        // more.
        await client.DisposeAsync();
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task Each_question_names_the_midnight_from_which_it_counts()
    {
        await Do((deeds, player) =>
        {
            deeds.Note(player, Deed.Wins);
            deeds.Note(player, Deed.WinsByGroup, rank: 6);
            deeds.Note(player, Deed.WinsInARow, 4);
            deeds.Note(player, Deed.Paid, 800);
        });
        // Saturday 21:00 becomes Monday 21:00, so two midnights separate the first notes from the
        // second.
        clock.Now += TimeSpan.FromDays(2);
        await Do((deeds, player) =>
        {
            deeds.Note(player, Deed.Wins, 2);
            deeds.Note(player, Deed.WinsByGroup, rank: 3);
            deeds.Note(player, Deed.WinsInARow, 2);
            deeds.Note(player, Deed.Paid, 100);
        });
        await CheckCounts();
        await client.DisposeAsync();
        await server.DisposeAsync();
        await Open();
        await CheckCounts();

        // A hundred days are kept, however long ago they were; the first one makes room.
        clock.Now += TimeSpan.FromDays(300);
        // With Saturday and Monday these make 1 + 2 + 98 = 101 wins. The count from a date has
        // lost Saturday's single win and gives 100, while the count without a date still gives
        // 101.
        for (var day = 0; day < 98; day++)
        {
            clock.Now += TimeSpan.FromDays(1);
            await Do((deeds, player) => deeds.Note(player, Deed.Wins));
        }
        Assert.Equal((100, 101), (await Count(Deed.Wins, start.AddDays(-1)), await Count(Deed.Wins)));

        async Task CheckCounts()
        {
            var monday = start.AddDays(2).Date;
            Assert.Equal((2, 3), (await Count(Deed.Wins, monday), await Count(Deed.Wins)));
            // The rank is a lower bound: rank 4 finds only the win of 6, rank 3 finds both, and
            // since Monday nothing reaches 4.
            Assert.Equal((1, 0, 1, 2), (await Count(Deed.WinsByGroup, monday), await Count(Deed.WinsByGroup, monday, rank: 4),
                await Count(Deed.WinsByGroup, rank: 4), await Count(Deed.WinsByGroup, rank: 3)));
            // A row of wins is kept as the highest value and not added up: 4 and 2 give 4, not 6.
            Assert.Equal((2, 4), (await Count(Deed.WinsInARow, monday), await Count(Deed.WinsInARow)));
            // Days counts days, not amounts: both days have a payment, but only Saturday's 800
            // reaches the least of 800.
            Assert.Equal((2, 1), await server.Hall.Ask(() => (
                server.Hall.Deeds.Days(Player, Deed.Paid, start.Date), server.Hall.Deeds.Days(Player, Deed.Paid, start.Date, least: 800))));
        }
    }

    [Fact]
    public async Task What_was_reached_stays_reached_when_the_guest_has_left()
    {
        await Do((_, player) => server.Hall.Ledger.Give(player, new Reward { Type = 5, Id = 11, Num = 1, Day = 1 }));
        // Saturday 21:00 plus 36 hours is Monday 09:00, when the companion given for one day has
        // left. The count from today is 0, but the one ever reached stays 1.
        clock.Now += TimeSpan.FromDays(1.5);
        Assert.Equal((0, 1), (await Count(Deed.Companions, clock.Now.Date), await Count(Deed.Companions)));
    }

    [Fact]
    public async Task Time_and_logins_belong_to_the_day_on_which_the_line_was_open()
    {
        // Five hours from 21:00 end at 02:00, so two of them belong to the new day. The client
        // logged in once, yet the open line counts as a login on the second day too.
        await clock.Pass(TimeSpan.FromHours(5), server.Hall);
        Assert.Equal((2 * 3600, 5 * 3600), (await Count(Deed.Seconds, clock.Now.Date), await Count(Deed.Seconds)));
        Assert.Equal((1, 2), (await Count(Deed.Logins, clock.Now.Date), await Count(Deed.Logins)));
    }

    [Fact]
    public async Task Games_among_friends_are_remembered_but_are_no_deeds()
    {
        await client.Ask<PlayerMessage.CreatePrivateRoomResp_1018>(new PlayerMessage.CreatePrivateRoomReq_1018());
        await client.Send(new GameEngineMessage.EngineIntoGameReq_100002());
        await client.Send(new GameEngineMessage.EngineRoomOperateReq_100004 { Command = 1 });
        Assert.Equal(0, await CountGames());
        // Half an hour is enough for the game in the private room to end: it then stands in the
        // log, but Deed.Games stays at 0.
        await clock.Pass(TimeSpan.FromMinutes(30), server.Hall);
        Assert.Equal((1, 0), (await CountGames(), await Count(Deed.Games)));

        async Task<int> CountGames() => (await client.Ask<PlayerMessage.GetPaiJuLogResp_1401>(
            new PlayerMessage.GetPaiJuLogReq_1401 { PageSize = 15 })).MsgPaiJuData.Count;
    }

    /// <summary>
    /// Looked up anew on each use, because a restart replaces the server and with it the player's
    /// object.
    /// </summary>
    Player Player => server.Hall.Accounts.FindByAccount("陳伯")!;

    Task Do(Action<Deeds, Player> action) => server.Hall.Ask(() => action(server.Hall.Deeds, Player));

    Task<long> Count(Deed deed, DateTimeOffset? from = null, int rank = 0) =>
        server.Hall.Ask(() => server.Hall.Deeds.Count(Player, deed, from, rank));

    /// <summary>
    /// Only starts and connects; whoever needs a login must do it afterwards. The stored folder and
    /// the clock are reused.
    /// </summary>
    async Task Open()
    {
        server = await PracticeServer.Start(new() { DataFolder = folder, AssetFolder = folder, ProgramVersion = "1", Clock = clock });
        client = await TestClient.Connect(server);
    }
}
