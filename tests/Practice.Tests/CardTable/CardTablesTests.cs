/*
 * Plays games on a PracticeServer through TestClient, and checks what they leave in the account,
 * the letters and the log of games. The constructor writes small tables into a new folder, and
 * Open starts a server that uses this folder for its data and assets. A test that opens a second
 * server therefore finds what the first one has stored. FastClock shortens the waiting. The last
 * test needs no server and asks a card room directly, by way of Evening.
 */
using Game.Data;
using Game.Fight;
using Microsoft.Data.Sqlite;
using Practice.Accounts;
using Practice.CardTable;
using static Game.Data.Gender;
using static Game.Data.Texts;

namespace Practice.Tests.CardTable;

public sealed class CardTablesTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new object for each test, so tests share neither tables nor
    /// accounts.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("practice").FullName;

    public CardTablesTests()
    {
        TableFile.Write(folder, new PlayerCommongData { initMoney = 5000 });
        TableFile.Write(folder, new RoomRuleData { type = 1, endPoints = 100 });
        // Five points of experience end the first level, which one game is enough for. The tests
        // below therefore expect level 2 and its 300 gold after a first game.
        TableFile.Write(folder, new PlayerLvData { lv = 1, exp = 5 }, new PlayerLvData { lv = 2, exp = 1000, rewardMoney = 300 });
        TableFile.Write(folder, new TrophyData { lv = 1, num = 10 });
        TableFile.Write(folder, new RoleData { id = 11, isValid = 1, sex = Man });
        TableFile.Write<RoleFigureData>(folder);
        TableFile.Write<LessonData>(folder);
        TableFile.Write(folder, new RoleFurnitureData { id = 102, isValid = 1, type = 1 });
        TableFile.Write(folder,
            new RobotNameData { name = "One" }, new RobotNameData { name = "Two" }, new RobotNameData { name = "Three" });
    }

    /// <summary>
    /// This runs after the test method, whose servers are closed by then and no longer hold files
    /// here.
    /// </summary>
    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>At first the accounts take nothing, as on a full disk: the table waits with the end of the game until they do.</summary>
    [Fact]
    public async Task A_game_goes_over_the_gateway_and_into_the_account()
    {
        var refusals = 0;
        SqliteConnection? accounts = null;
        await using var server = await Open(speed: 2000, NoteRefusal);
        await using var client = await TestClient.Connect(server);
        var id = (await client.LogIn("阿明")).Id;

        var match = await client.Ask<PlayerMessage.StartMatchingResp_1002>(new PlayerMessage.StartMatchingReq_1002 { PlayType = 1 });
        Assert.Equal(1, match.GsServerId);
        // This is sent without waiting for its answer, because the notices of the search come
        // before it and are read one by one below.
        await client.Send(new GameEngineMessage.EngineIntoGameReq_100002());
        await client.Next<GameEngineMessage.WaitingMatchNotifyResp_100007>();
        // The notices count 1, 2, 3, 4 while the table fills. Each lists as many players as it
        // counts, with the receiver in first place.
        for (var found = 1; found <= 4; found++)
        {
            var notice = await client.Next<GameEngineMessage.MatchCountNotifyResp_100008>();
            Assert.Equal((found, found, id), (notice.Count, notice.MsgMatchPlayerInfo.Count, notice.MsgMatchPlayerInfo[0].PlayerId));
        }
        await client.Next<GameEngineMessage.EngineIntoGameResp_100002>();
        await client.Send(new GameEngineMessage.EngineRoomOperateReq_100004 { Command = 1 });

        // This is a second connection to the server's own database. Without pooling, Dispose
        // really closes the file, and the folder can be deleted on systems that keep open files.
        accounts = new SqliteConnection($"Data Source={folder}/accounts.db;Pooling=false");
        accounts.Open();
        // From here on each update of a player row fails with this text, which NoteRefusal looks
        // for in the server's log.
        Run("CREATE TRIGGER full BEFORE UPDATE ON player BEGIN SELECT RAISE(ABORT, 'the disk is full'); END");

        // Nobody plays here, so the table does, until the hall tells what the game has brought.
        var settlements = new List<PlayerBroadMessage.PaiJuJieSuanResp_10>();
        var reasons = new List<int>();
        (int Id, byte[] Payload)? last;
        // The loop ends with a 1001, but only if the settlement has come before it. A 1001 that
        // comes earlier is passed over, and the reading goes on.
        do
        {
            last = await client.Receive();
            if (last!.Value.Id == 2)
                reasons.Add(ClientMessage.ErrorResp_2.Parser.ParseFrom(last.Value.Payload).Info.Id);
            // Broadcasts of the table come wrapped in a 100005, whose Command tells what the bytes
            // inside are. Command 10 is the settlement.
            if (last.Value.Id == 100005
                && GameEngineMessage.EngineRoomBroadcastResp_100005.Parser.ParseFrom(last.Value.Payload) is { Command: 10 } news)
            {
                settlements.Add(PlayerBroadMessage.PaiJuJieSuanResp_10.Parser.ParseFrom(news.MsgDataBroadcast));
            }
        }
        while (last.Value.Id != 1001 || settlements.Count == 0);
        // The end of the game has been refused at least once, and the player was told so. Without
        // these two checks the test would also pass if the trigger had never fired.
        Assert.True(refusals > 0);
        Assert.Contains(NotWritten, reasons);
        // Single also proves that the repeated attempts to write haven't sent the settlement
        // twice.
        var players = Assert.Single(settlements).XiaoJieSuanPlayerInfo.Select(line => line.MsgPlayerInfo);
        // This is the purse as the settlement shows it, without the reward for the new level,
        // which is added in the comparison below.
        var purse = players.Single(player => player.PlayerId == id).Money;

        var update = PlayerMessage.PlayerDataUpdateResp_1001.Parser.ParseFrom(last.Value.Payload);
        // A vote of a regular may be told first.
        while (update.MsgPlayer.SumJuNum == 0)
            update = await client.Next<PlayerMessage.PlayerDataUpdateResp_1001>();
        // Only what has changed: no id.
        Assert.Equal(("", 2, 1, purse + 300),
            (update.MsgPlayer.Id, update.MsgPlayer.Lv, update.MsgPlayer.SumJuNum, update.MsgPlayer.Money));
        Assert.Contains(3, update.Type);
        Assert.Contains(102, update.Type);
        var log = await client.Ask<PlayerMessage.GetPaiJuLogResp_1401>(new PlayerMessage.GetPaiJuLogReq_1401 { PageSize = 15 });
        Assert.Single(log.MsgPaiJuData);
        accounts.Dispose();

        void NoteRefusal(string line)
        {
            // The order of the conditions matters: refusals counts only lines that have both
            // texts. The first of them drops the trigger, so that the next attempt succeeds. Later
            // ones must not drop it again, since SQLite fails on a trigger that is gone.
            if (line.Contains("the disk is full") && line.Contains("GameBook") && refusals++ == 0)
                Run("DROP TRIGGER full");
        }

        // The connection is open before the first call: the trigger that causes the refusals was
        // itself created through it.
        void Run(string sql)
        {
            using var command = accounts!.CreateCommand();
            command.CommandText = sql;
            command.ExecuteNonQuery();
        }
    }

    [Fact]
    public async Task A_game_that_runs_when_the_house_closes_is_played_and_paid()
    {
        // At the end of this block the client goes first and the server after it, in the middle of
        // the game. Closing the server has to bring the game to its end.
        await using (var server = await Open(speed: 10))
        {
            await using var client = await TestClient.Connect(server);
            await client.LogIn("阿明");
            await client.Send(new PlayerMessage.StartMatchingReq_1002 { PlayType = 1 });
            await client.Send(new GameEngineMessage.EngineIntoGameReq_100002());
            await client.Next<GameEngineMessage.EngineIntoGameResp_100002>();
            await client.Send(new GameEngineMessage.EngineRoomOperateReq_100004 { Command = 1 });
            // Leaving before the cards are dealt would test a table without a game, so messages
            // are read until the deal has come.
            while (!IsDeal((await client.Receive())!.Value))
                continue;
        }

        // It works on the same folder, so whatever it knows of the game was stored while the first
        // server closed.
        await using var next = await Open(speed: 10);
        await using var player = await TestClient.Connect(next);
        var record = await player.LogIn("阿明");
        Assert.Equal(1, record.SumJuNum);
        // Beside the result the purse has what the new level brings.
        var gain = record.Money - 5000 - 300;
        // A loser pays 100 times the score of the 1 to 13 cards left in hand, but no more than the
        // 5000 they came with. Nobody steers the game, so the test takes any of these prices for a
        // loss, and any gain above zero for a win. Trophies tell which of the two it was.
        var prices = Enumerable.Range(1, 13).Select(cards => Math.Min(5000, 100L * Settlement.ScoreOf(cards)));
        Assert.True(record.TotalTrophyNum > 0 ? gain > 0 : prices.Contains(-gain), $"the game has brought {gain}");
        // The accounts are read inside Hall.Ask, in the hall's own turn and not beside its work.
        // Single fails if the letter is missing or was sent twice.
        var letter = await next.Hall.Ask(() =>
            next.Hall.Accounts.Find(record.Id)!.State<Social.MailBox>().Letters.Single(letter => letter.Row == 1009));
        // The word at place 1 is left out of the comparison. The last one is the gain with its
        // sign and with commas: 1300 gives "+1,300", and -400 gives "-400".
        Assert.Equal(["單人匹配", "金幣", $"{gain:+#,0;-#,0}"], letter.Words.Where((_, place) => place != 1));
        Assert.Equal(0, (await player.Ask<PlayerMessage.CheckIntoGameResp_1016>(new PlayerMessage.CheckIntoGameReq_1016())).State);

        // Command 3 is the broadcast of the deal.
        static bool IsDeal((int Id, byte[] Payload) message) =>
            message.Id == 100005 && GameEngineMessage.EngineRoomBroadcastResp_100005.Parser.ParseFrom(message.Payload).Command == 3;
    }

    /// <summary>Everybody's room has one number for good, so there must be one table with it.</summary>
    [Fact]
    public async Task Whoever_opens_their_room_again_finds_the_friend_who_still_sits_there()
    {
        await using var server = await Open(speed: 10);
        await using var host = await TestClient.Connect(server);
        await using var friend = await TestClient.Connect(server);
        await host.LogIn("阿明");
        var id = (await friend.LogIn("小慧")).Id;

        await host.Ask<PlayerMessage.CreatePrivateRoomResp_1018>(new PlayerMessage.CreatePrivateRoomReq_1018());
        // The host learns the number of the room from the table itself, and the friend needs it to
        // join.
        var number = (await SitDown(host)).MyMsgPlayerInfo.RoomNo;
        await friend.Ask<PlayerMessage.JoinPrivateRoomResp_1019>(new PlayerMessage.JoinPrivateRoomReq_1019 { RoomNo = number });
        await SitDown(friend);
        // The host goes and the friend stays, which keeps the table alive for the second opening.
        await host.Send(new GameEngineMessage.PlayerExitGameReq_100003());
        // Only the lobby shows such questions.
        Assert.Equal(InvitesNobody, await host.Refusal(new PlayerMessage.InviteFriendsMatchingReq_1013 { PlayerId = id }));
        await host.Ask<PlayerMessage.CreatePrivateRoomResp_1018>(new PlayerMessage.CreatePrivateRoomReq_1018());
        // The friend among the others proves that this is the old table. A new one with the same
        // number would not have them.
        Assert.Contains(id, (await SitDown(host)).OtherMsgPlayerInfo.Select(other => other.PlayerId));

        // The answer to entering carries the table as packed bytes, which have to be parsed on
        // their own.
        static async Task<PlayerIntoRoomMessage.PlayerIntoRoomResp> SitDown(TestClient client)
        {
            var table = await client.Ask<GameEngineMessage.EngineIntoGameResp_100002>(new GameEngineMessage.EngineIntoGameReq_100002());
            return PlayerIntoRoomMessage.PlayerIntoRoomResp.Parser.ParseFrom(table.MsgDataPlayerIntoRoom);
        }
    }

    [Fact]
    public async Task The_last_fifty_games_are_kept_and_tell_who_has_won_and_lost_most()
    {
        // No game is played here. Play puts finished games straight into the book, numbered from 1
        // to 51, so that the first one has to make room.
        await using (var server = await Open(speed: 1))
        {
            await using var client = await TestClient.Connect(server);
            var id = (await client.LogIn("阿明")).Id;
            for (var game = 1; game <= 51; game++)
                await Play(game);

            // The newest game comes first: page 1 has 51 down to 37.
            Assert.Equal(Enumerable.Range(37, 15).Reverse().Select(game => $"{game}"), await Page(1, 15));
            // Three full pages take 45 of the 50 games, 51 down to 7. Five are left for page 4,
            // and none for page 5.
            Assert.Equal(["6", "5", "4", "3", "2"], await Page(4, 15));
            Assert.Empty(await Page(5, 15));
            Assert.Equal("2", (await client.Ask<PlayerMessage.GetPaiJuAllInfoResp_1402>(Whole("2"))).MsgPaiJuAllData.PaiJuId);
            // Game 1 has been dropped, 52 was never there, and the last one is no number at all.
            foreach (var gone in (string[])["1", "52", ""])
                Assert.Equal(NotPossible, await client.Refusal(Whole(gone)));

            // One loses to the player in even games, the other one wins the others.
            var most = await client.Ask<PlayerMessage.GetExtremelyPaiJuInfoResp_1403>(new PlayerMessage.GetExtremelyPaiJuInfoReq_1403());
            // Of the games 2 to 51, 25 are even and 25 are odd. B wins the odd ones, which cost
            // the player 300 each, 7500 in all. A loses the even ones, which bring 100 each, 2500
            // in all. Both sums are seen from the player's side, so B's is negative.
            Assert.Equal(("B", -300L * 25, "A", 100L * 25),
                (most.Strong.PlayerName, most.Strong.FinalLoseWin, most.Weak.PlayerName, most.Weak.FinalLoseWin));

            async Task<IEnumerable<string>> Page(int page, int size)
            {
                var log = await client.Ask<PlayerMessage.GetPaiJuLogResp_1401>(
                    new PlayerMessage.GetPaiJuLogReq_1401 { Page = page, PageSize = size });
                return log.MsgPaiJuData.Select(game => game.PaiJuId);
            }

            static PlayerMessage.GetPaiJuAllInfoReq_1402 Whole(string game) => new() { PaiJuId = game };

            Task<bool> Play(int game) => server.Hall.Ask(() =>
            {
                var hasWon = game % 2 == 0;
                // The gold of each game adds up to zero: 100 - 100 + 0 in even games, -300 - 50 +
                // 350 in odd ones. A's loss of 50 in odd games must not count for the player, who
                // hasn't won them.
                server.Hall.Accounts.Games.Add(id, new()
                {
                    PaiJuId = $"{game}", PlayType = 1, HuPlayerId = hasWon ? id : "B",
                    MsgPaiJuPlayerInfo = { Line(id, hasWon ? 100 : -300), Line("A", hasWon ? -100 : -50), Line("B", hasWon ? 0 : 350) },
                }, new() { PaiJuId = $"{game}" });
                return true;
            });

            static PlayerMessage.MsgPaiJuPlayerInfo Line(string id, long gold) =>
                new() { PlayerId = id, PlayerName = id, LoseWin = gold, FinalLoseWin = gold };
        }
    }

    [Fact]
    public async Task Wars_that_counted_as_games_of_two_are_put_apart_once()
    {
        await using var server = await Open(speed: 1);
        var id = (await LogIn()).Id;
        await server.Hall.Ask(() =>
        {
            // This is an account in which wars still count as games of two: three wins in one
            // number, and no mark that they have been put apart.
            var player = server.Hall.Accounts.Find(id)!;
            (player.Record.WinJuNumTwo, player.State<Honours>().HasWarsApart) = (3, false);
            // Three of these four games are won, which makes up the 3 above: two wars and one game
            // of two. The war lost with -100 must not count as a win.
            foreach (var (mode, gold) in new[]
            {
                (PlayType.UnionWar, 100), (PlayType.UnionWar, -100), (PlayType.TwoPlayer, 100), (PlayType.UnionWar, 50),
            })
            {
                var line = new PlayerMessage.MsgPaiJuPlayerInfo { PlayerId = id, FinalLoseWin = gold };
                server.Hall.Accounts.Games.Add(id,
                    new() { PlayType = (int)mode, MsgPaiJuPlayerInfo = { line } }, new() { PaiJuId = $"{mode} {gold}" });
            }
        });
        // The first login moves the two wars, which leaves 1 and 2. If the second one moved them
        // again, it would find -1 and 4.
        for (var login = 0; login < 2; login++)
        {
            var record = await LogIn();
            Assert.Equal((1, 2), (record.WinJuNumTwo, record.WinJuNumTwoVsTwo));
        }

        // The client is closed on return, so each call is a login of its own.
        async Task<PlayerMessage.MsgPlayer> LogIn()
        {
            await using var client = await TestClient.Connect(server);
            return await client.LogIn("阿明");
        }
    }

    [Fact]
    public void A_search_outlives_a_lost_line_but_not_a_cancel()
    {
        // The stake is exactly what a guest comes with, so one coin less is enough to be turned
        // away at the end.
        var evening = new Evening(settings: new() { LeastGold = Evening.StartMoney });
        evening.Admit("G1");
        Begin();
        evening.Do(room => room.LoseSight("G1", evening.Now));
        evening.Wait(TimeSpan.FromSeconds(5));
        // Five seconds are more than the two in which a guest on the line gets a table, as shown
        // below. The search is still there, but seats nobody who is away.
        Check(PlayType.Gold, isSeated: false);

        Begin();
        evening.Do(room => room.Leave("G1", evening.Now));
        Check(null, isSeated: false);

        Begin();
        evening.Wait(TimeSpan.FromSeconds(2));
        // Once seated, the guest is no longer in the queue, so the wish is null here too.
        Check(null, isSeated: true);

        evening.Do(room => room.Leave("G1", evening.Now));
        evening.Accounts["G1"].Info.Money--;
        evening.Do(room => Assert.Null(room.Match("G1", PlayType.Gold, evening.Now)));

        void Begin() => evening.Do(room =>
        {
            room.Match("G1", PlayType.Gold, evening.Now);
            room.Enter("G1", evening.Now);
        });

        void Check(PlayType? wish, bool isSeated) => evening.Do(room =>
            Assert.Equal((wish, isSeated), (room.QueueOf("G1", evening.Now), room.TableOf("G1") is not null)));
    }

    /// <summary>
    /// Log lines are dropped unless a test wants to read them.
    /// </summary>
    Task<PracticeServer> Open(int speed, Action<string>? log = null) => PracticeServer.Start(new()
    {
        DataFolder = folder, AssetFolder = folder, ProgramVersion = "1", Log = log ?? (_ => { }), Clock = new FastClock(speed),
    });

    /// <summary>
    /// Lets the server's time run faster than real time by a whole factor. Both the time of day and
    /// the wait for a timer have to be scaled alike, or timers would fire too early or too late by
    /// the server's own clock.
    /// </summary>
    sealed class FastClock(int speed) : TimeProvider
    {
        readonly DateTimeOffset start = System.GetUtcNow();

        /// <summary>
        /// With speed 10, three real seconds after the start the clock shows thirty.
        /// </summary>
        public override DateTimeOffset GetUtcNow() => start + (System.GetUtcNow() - start) * speed;

        /// <summary>
        /// A timer due in 20 seconds fires after 2 real ones at speed 10.
        /// </summary>
        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
            System.CreateTimer(callback, state, dueTime / speed, period);
    }
}
