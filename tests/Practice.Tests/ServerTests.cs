/*
 * Checks the server as a whole: how it hands out files, who may log in, how it treats its lines,
 * and what becomes of the accounts when a process is killed or a file damaged. Each test gets a
 * folder of its own, with the game's files in game and the account database beside it, and a
 * server already started from Options. Tests that need another server derive its options from
 * these with a different DataFolder. Tests that damage the database stop the server first and put
 * the restarted one into the same field, so that DisposeAsync ends it.
 */
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Text.Json;
using Game.Data;
using static Game.Data.Gender;
using static Game.Data.Texts;

namespace Practice.Tests;

public sealed class ServerTests : IAsyncLifetime
{
    readonly string folder = Directory.CreateTempSubdirectory("practice").FullName;
    PracticeServer server = null!;

    /// <summary>
    /// Data is exactly ten bytes long, which the range requests count on, and secret is in the
    /// folder but not in the index. The gold of 777 and the initMoney of 5000 differ, so a test can
    /// tell a known player from a new one.
    /// </summary>
    public async ValueTask InitializeAsync()
    {
        Directory.CreateDirectory($"{folder}/game");
        File.WriteAllText($"{folder}/game/Version2.json", """{"Files":[{"name":"Data","url":"/Data","md5":"x","size":10}]}""");
        File.WriteAllText($"{folder}/game/Data", "0123456789");
        File.WriteAllText($"{folder}/game/secret", "not in the index");
        File.WriteAllText($"{folder}/accounts.tsv", "# name, role, gold\n陳伯\t1\t777\n");
        TableFile.Write($"{folder}/game", new PlayerCommongData { initMoney = 5000 });
        server = await Start();
    }

    public async ValueTask DisposeAsync()
    {
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    Task<PracticeServer> Start() => PracticeServer.Start(Options);

    /// <summary>
    /// Made afresh at every use, so a with expression changes the options of one server and no
    /// other's.
    /// </summary>
    PracticeOptions Options => new()
    {
        DataFolder = folder,
        AccountFile = $"{folder}/accounts.tsv",
        AssetFolder = $"{folder}/game",
        ProgramVersion = "1.2.3",
        Clock = new SetClock(),
        Log = _ => { },
    };

    [Fact]
    public async Task A_client_finds_its_files_from_the_version_file_on()
    {
        // The server runs on this machine, so a proxy from the environment must not come between.
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        var list = JsonDocument.Parse(await http.GetStringAsync($"{server.Address}/Windows/Version.json"));
        var version = list.RootElement.GetProperty("versions")[0];
        Assert.Equal("1.2.3", version.GetProperty("version").GetString());
        var assets = version.GetProperty("assetBasePath").GetString();
        Assert.Contains("Files", await http.GetStringAsync($"{assets}/Version2.json"));

        // From byte 7 on, three of the ten bytes are left, as when a broken download goes on. A
        // range from 10 on begins just past the end and gets a refusal that names the full length.
        using var rest = new HttpRequestMessage(HttpMethod.Get, $"{assets}/Data") { Headers = { Range = new(7, null) } };
        var answer = await http.SendAsync(rest);
        Assert.Equal(HttpStatusCode.PartialContent, answer.StatusCode);
        Assert.Equal("789", await answer.Content.ReadAsStringAsync());
        using var nothing = new HttpRequestMessage(HttpMethod.Get, $"{assets}/Data") { Headers = { Range = new(10, null) } };
        answer = await http.SendAsync(nothing);
        Assert.Equal((HttpStatusCode.RequestedRangeNotSatisfiable, 10), (answer.StatusCode, answer.Content.Headers.ContentRange!.Length));

        // The first is a file that exists but isn't in the index; the others are encoded ways to
        // the account database one folder up.
        foreach (var name in new[] { "secret", "..%2Faccounts.db", "%2E%2E/accounts.db" })
            Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync($"{assets}/{name}")).StatusCode);
    }

    [Fact]
    public async Task An_account_is_made_at_its_first_login_and_survives_the_server()
    {
        string id;
        await using (var client = await TestClient.Connect(server))
            id = (await client.LogIn("阿明")).Id;
        // The new server knows only what the first one left in the folder, so the same id must
        // come from there.
        await server.DisposeAsync();
        server = await Start();

        await using var again = await TestClient.Connect(server);
        Assert.Equal(id, (await again.LogIn("阿明")).Id);
        Assert.NotEqual(id, (await again.LogIn("阿明2")).Id);
    }

    /// <summary>Friends find one another by their ids, so that an id alone must open nothing.</summary>
    [Fact]
    public async Task An_id_opens_the_house_only_with_its_account()
    {
        await using var client = await TestClient.Connect(server);
        var id = (await client.LogIn("Ming")).Id;
        await client.LogIn("Leaf");
        // An id with nothing, with itself or with the name of another account is refused, and so
        // is a known name with an id that doesn't belong to it.
        foreach (var (name, token) in new[] { (id, ""), (id, id), (id, "Leaf"), ("G00000000", "Ming") })
            Assert.Equal(LogInAgain, await client.Refusal(new EngineMessage.LoginReq_103 { PlayerId = name, Token = token }));
        // Spaces around the name and its case don't matter, so this is the account of Ming.
        var login = await client.Ask<EngineMessage.LoginResp_103>(new EngineMessage.LoginReq_103 { PlayerId = id, Token = " ming " });
        Assert.Equal(id, login.MsgPlayer.Id);

        // Some universities name their students so.
        var typed = new EngineMessage.LoginReq_103 { PlayerId = "B08902001", Token = "B08902001" };
        // The typed name has the shape of an id but belongs to no player, so it founds an account,
        // which gets an id of its own. From then on both the name and that id lead there.
        var student = (await client.Ask<EngineMessage.LoginResp_103>(typed)).MsgPlayer.Id;
        Assert.NotEqual(typed.PlayerId, student);
        foreach (var name in new[] { typed.PlayerId, student })
        {
            login = await client.Ask<EngineMessage.LoginResp_103>(new EngineMessage.LoginReq_103 { PlayerId = name, Token = typed.Token });
            Assert.Equal(student, login.MsgPlayer.Id);
        }
    }

    [Fact]
    public async Task New_players_have_gold_but_no_role_and_those_of_the_file_their_own()
    {
        await using var client = await TestClient.Connect(server);
        var newcomer = await client.LogIn("阿明");
        Assert.Equal(("", 1, 5000, 0, null), (newcomer.Name, newcomer.Lv, newcomer.Money, newcomer.CreateRoleId, newcomer.MsgRole));

        var known = await client.LogIn("陳伯");
        Assert.Equal(("陳伯", 1, 777), (known.Name, known.MsgRole.Id, known.Money));
    }

    [Fact]
    public async Task Answers_can_be_held_back()
    {
        await using var client = await TestClient.Connect(server);
        // 103 is the number at the end of the login's message names. The login is asked first, yet
        // the heartbeat's answer has to arrive before it, and the login's follows only after
        // LetGo.
        server.Hall.Post(() => server.Hall.Hold(103));
        await client.Send(new EngineMessage.LoginReq_103 { PlayerId = "阿明" });
        await client.Send(new ClientMessage.HeartbeatConnectReq_0());
        await client.Receive<ClientMessage.HeartbeatConnectResp_0>();
        server.Hall.Post(() => server.Hall.LetGo(103));
        await client.Receive<EngineMessage.LoginResp_103>();
    }

    [Fact]
    public async Task What_a_player_has_seen_survives_a_killed_server()
    {
        await using var client = await TestClient.Connect(server);
        var id = (await client.LogIn("阿明")).Id;
        // The files as they are at this moment, which is what a killed process leaves.
        Directory.CreateDirectory($"{folder}/left");
        // The pattern takes the write-ahead log along, where SQLite keeps what hasn't been moved
        // into the database itself yet.
        foreach (var file in Directory.GetFiles(folder, "accounts.db*"))
            File.Copy(file, $"{folder}/left/{Path.GetFileName(file)}");

        // The first server is still running, so nothing in these files was written by an orderly
        // end.
        await using var next = await PracticeServer.Start(Options with { DataFolder = $"{folder}/left" });
        await using var again = await TestClient.Connect(next);
        Assert.Equal(id, (await again.LogIn("阿明")).Id);
    }

    [Fact]
    public async Task Two_programs_share_the_server_of_a_folder_and_it_outlives_the_first()
    {
        // What a killed program leaves: an address that somebody else has by now.
        var shared = Options with { DataFolder = Directory.CreateDirectory($"{folder}/shared").FullName };
        // Something does answer at this address, but it serves another folder, so Join must not be
        // content with any answer.
        File.WriteAllText($"{folder}/shared/server.address", server.Address.ToString());

        var first = await SharedServer.Join(shared);
        await using var second = await SharedServer.Join(shared);
        Assert.Equal((first.Address, true, false), (second.Address, first.IsHere, second.IsHere));
        string id;
        await using (var client = await TestClient.Connect(first.Address))
            id = (await client.LogIn("阿明")).Id;

        // The second was a guest until now. When the first ends, it has to take over at the same
        // address, and its IsHere, false before, is true afterwards.
        await first.DisposeAsync();
        await using (var again = await TestClient.ConnectInTime(second.Address))
            Assert.Equal(id, (await again.LogIn("阿明")).Id);

        // When all have ended, the next one is where they were.
        await second.DisposeAsync();
        Assert.True(second.IsHere);
        await using var next = await SharedServer.Join(shared);
        Assert.Equal(first.Address, next.Address);
    }

    [Fact]
    public async Task Copies_of_a_folder_that_are_opened_in_the_same_moment_have_a_server_each()
    {
        var copies = Enumerable.Range(0, 4).Select(copy => Directory.CreateDirectory($"{folder}/copy-{copy}").FullName).ToArray();
        // Port 0 lets the system choose a free port. Its number goes into all four folders and the
        // listener is stopped again, so that four servers want the same port at once.
        var last = new TcpListener(IPAddress.Loopback, 0);
        last.Start();
        foreach (var copy in copies)
        {
            File.WriteAllText($"{copy}/server.address", $"http://{last.LocalEndpoint}/res");
            File.WriteAllText($"{copy}/accounts.db", "damaged");
        }
        last.Stop();

        // Task.Run gets the four going side by side, even where Join works for a while before its
        // first await.
        var shared = await Task.WhenAll(copies.Select(copy => Task.Run(() => SharedServer.Join(Options with { DataFolder = copy }))));
        Assert.Equal(copies.Length, shared.Select(server => server.Address).Distinct().Count());
        Assert.All(shared, server => Assert.NotNull(server.DamagedAccounts));
        foreach (var server in shared)
            await server.DisposeAsync();
    }

    [Fact]
    public async Task A_server_that_can_not_say_where_it_is_ends()
    {
        var log = new List<string>();
        var mute = Options with { DataFolder = Directory.CreateDirectory($"{folder}/mute").FullName, Log = log.Add };
        // Holding the file with FileShare.None keeps the server from writing its address, and Join
        // has to fail.
        using (new FileStream($"{folder}/mute/server.address", FileMode.Create, FileAccess.Write, FileShare.None))
            await Assert.ThrowsAnyAsync<IOException>(() => SharedServer.Join(mute));
        // The address can only be learnt from the log, where it is the last word of the one line
        // with --server. Connecting there must fail, since a server that nobody can find must not
        // go on running.
        var address = new Uri(log.Single(line => line.Contains("--server")).Split(' ')[^1]);
        await Assert.ThrowsAnyAsync<WebSocketException>(() => TestClient.Connect(address));
        // With the file free again the same folder works, so the failed attempt has kept no hold
        // on it.
        await (await SharedServer.Join(mute)).DisposeAsync();
    }

    [Fact]
    public async Task A_server_whose_port_is_taken_fails_and_the_next_one_starts()
    {
        var other = Options with { DataFolder = Directory.CreateDirectory($"{folder}/other").FullName };
        // The port is held by the server that InitializeAsync started. Starting on the same folder
        // afterwards shows that a failed start doesn't keep it locked.
        await Assert.ThrowsAnyAsync<IOException>(() => PracticeServer.Start(other with { Port = server.Address.Port }));
        await (await PracticeServer.Start(other)).DisposeAsync();
    }

    [Fact]
    public async Task A_second_login_closes_the_first_line_and_tells_it_why()
    {
        await using var first = await TestClient.Connect(server);
        await first.LogIn("one");
        await using var second = await TestClient.Connect(server);
        await second.LogIn("one");

        // The reason comes first and then the end of the line, for which Receive returns null.
        await first.Receive<ClientMessage.CloseClientResp_1>();
        Assert.Null(await first.Receive());
        Assert.True((await second.Ask<ClientMessage.HeartbeatConnectResp_0>(new ClientMessage.HeartbeatConnectReq_0())).ServerTime > 0);
    }

    [Fact]
    public async Task A_line_that_has_fallen_silent_is_broken_off()
    {
        var silence = TimeSpan.FromSeconds(2);
        // The test moves this clock itself, so it decides when silence has lasted too long and
        // needn't wait for two real seconds.
        var clock = new SteppedClock(DateTimeOffset.UnixEpoch);
        var hasty = Options with
        {
            DataFolder = Directory.CreateDirectory($"{folder}/hasty").FullName,
            LongestSilence = silence,
            ClockOfLines = clock,
        };

        await using var server = await PracticeServer.Start(hasty);
        await using var client = await TestClient.Connect(server);
        // Three waits of 1.2 seconds make 3.6, more than the 2 allowed, but each beat starts the
        // count again and the line stays.
        for (var beat = 0; beat < 3; beat++)
        {
            await clock.Pass(silence * .6, server.Hall);
            await client.Ask<ClientMessage.HeartbeatConnectResp_0>(new ClientMessage.HeartbeatConnectReq_0());
        }

        // Receive is already waiting when the time passes, and it has to end with null, not with a
        // message.
        var end = client.Receive();
        // The server may still be busy with the last beat.
        for (; !end.IsCompleted; await Task.Delay(10))
            await clock.Pass(silence, server.Hall);
        Assert.Null(await end);
    }

    [Fact]
    public async Task Broken_frames_end_their_line_only_and_web_pages_are_turned_away()
    {
        await using var good = await TestClient.Connect(server);
        // Each broken frame, the empty one among them, gets a line of its own, and Receive must
        // give null there. The line called good is opened before them and must still be answered
        // afterwards.
        foreach (var broken in new[]
        {
            "", "00000000000000026501000000", "00000000000000036501000000000000", "000000000000000266010000000000",
        })
        {
            await using var bad = await TestClient.Connect(server);
            await bad.SendRaw(Convert.FromHexString(broken));
            Assert.Null(await bad.Receive());
        }
        await good.Ask<ClientMessage.HeartbeatConnectResp_0>(new ClientMessage.HeartbeatConnectReq_0());

        // Browsers send an Origin header with the connections that a page opens. This one is
        // refused at the handshake, which the client sees as a WebSocketException.
        await Assert.ThrowsAsync<WebSocketException>(() => TestClient.Connect(server, origin: "http://page.example"));
    }

    /// <summary>One record that can't be read costs its owner that record, and nobody else anything.</summary>
    [Fact]
    public async Task Whose_record_is_damaged_begins_anew_with_what_else_is_known_and_others_get_their_names()
    {
        string id;
        await using (var client = await TestClient.Connect(server))
            id = (await client.LogIn("陳伯")).Id;
        await server.DisposeAsync();
        // Several kinds of damage at once: bytes that are no record, JSON that breaks off, JSON
        // that can be parsed but holds a null, and an unreadable game. UPDATE has no WHERE and the
        // subqueries take a single id, which fits as long as 陳伯 is the only player.
        Alter("""
            UPDATE player SET record = x'0AFF';
            INSERT OR REPLACE INTO state VALUES
                ((SELECT id FROM player), 'HeldItems', '{'),
                ((SELECT id FROM player), 'Relations', '{"Own":null}');
            INSERT INTO game VALUES ((SELECT id FROM player), '7', x'0AFF', x'0AFF')
            """);
        // Without the account file the name and the 777 can't be filled in from there, so the
        // player has to come back with the values of a new one.
        server = await PracticeServer.Start(Options with { AccountFile = null });

        await using var newcomer = await TestClient.Connect(server);
        await newcomer.LogIn("阿明");
        await newcomer.Ask<PlayerMessage.CreateDefaultRoleResp_1003>(
            new PlayerMessage.CreateDefaultRoleReq_1003 { RoleId = Man, PlayerName = "Leaf" });

        await using var again = await TestClient.Connect(server);
        var player = await again.LogIn("陳伯");
        // The id has a column of its own and outlives the damaged record.
        Assert.Equal((id, "", 1, 5000), (player.Id, player.Name, player.Lv, player.Money));
        Assert.Empty((await again.Ask<PlayerMessage.GetPaiJuLogResp_1401>(new PlayerMessage.GetPaiJuLogReq_1401())).MsgPaiJuData);
        Assert.Empty((await again.Ask<FriendMessage.GetFriendsResp_4201>(new FriendMessage.GetFriendsReq_4201())).MsgFriendEntry);
        Assert.Equal(0, await server.Hall.Ask(() => server.Hall.Accounts.Find(id)!.State<Accounts.HeldItems>().Count));
        // The roles are kept apart from the record and weren't touched, so role 1 is still there.
        var roles = await again.Ask<PlayerMessage.GetRoleListResp_1004>(new PlayerMessage.GetRoleListReq_1004());
        Assert.Equal([1], roles.MsgRoles.Select(role => role.Id));
    }

    [Fact]
    public async Task Whose_figure_is_lost_makes_one_anew()
    {
        await server.DisposeAsync();
        // This JSON can be parsed but has nothing except an Id. The record is whole, so the gold
        // stays at 777 while the role is gone.
        Alter("UPDATE state SET json = '{\"Id\":1}' WHERE kind = 'HeldRoles'");
        server = await Start();
        await using var client = await TestClient.Connect(server);
        var player = await client.LogIn("陳伯");
        Assert.Equal((777, 0, null), (player.Money, player.CreateRoleId, player.MsgRole));
        // The player's own old name must not count as taken.
        await client.Ask<PlayerMessage.CreateDefaultRoleResp_1003>(
            new PlayerMessage.CreateDefaultRoleReq_1003 { RoleId = Woman, PlayerName = "陳伯" });
        Assert.Equal(2, (await client.LogIn("陳伯")).CreateRoleId);
    }

    /// <summary>Whoever asks on and on without reading the answers is cut off, and holds up nobody.</summary>
    [Fact]
    public async Task A_line_that_asks_without_reading_ends_while_others_play_on()
    {
        await using var greedy = await TestClient.Connect(server);
        await using var other = await TestClient.Connect(server);
        var id = (await greedy.LogIn("greedy")).Id;
        // Counts the logins that were answered. Only greedy logs in after this, so it is the
        // number of its requests that the hall has dealt with.
        var answered = 0;
        server.Hall.Post(() =>
        {
            // With 50,000 characters in each answer, the buffers of a client that doesn't read are
            // full after fewer requests.
            server.Hall.Accounts.Find(id)!.Record.Signature = new string('x', 50_000);
            server.Hall.LoggedIn += _ => answered++;
        });
        // The loop has no end of its own: only the closing of the line stops it, with the
        // exception that is expected below.
        var asking = Task.Run(async () =>
        {
            while (true)
                await greedy.Send(new EngineMessage.LoginReq_103 { PlayerId = id, Token = "greedy" });
        });
        while (!asking.IsCompleted)
        {
            await other.Ask<ClientMessage.HeartbeatConnectResp_0>(new ClientMessage.HeartbeatConnectReq_0());
            // However many requests greedy has sent, at most two of them may be answered before a
            // newly posted piece of work has its turn.
            Assert.InRange(await CountTurnsAhead(), 0, 2);
        }
        await Assert.ThrowsAnyAsync<WebSocketException>(() => asking);

        // How many of its requests are answered before what comes to the hall now.
        Task<int> CountTurnsAhead()
        {
            // Without this option SetResult could run the rest of the waiting test within the
            // hall's own turn.
            var counted = new TaskCompletionSource<int>(TaskCreationOptions.RunContinuationsAsynchronously);
            // The first post notes the count and queues a second one behind whatever is waiting;
            // the difference is what was answered in between. If the count goes from 40 to 42, the
            // result is 2.
            server.Hall.Post(() =>
            {
                var before = answered;
                server.Hall.Post(() => counted.SetResult(answered - before));
            });
            return counted.Task;
        }
    }

    /// <summary>
    /// These words are matched as text in the test. One that matches nothing there leaves the bytes
    /// whole, which is right only for "other columns", whose damage Alter has already done.
    /// </summary>
    public static TheoryData<string> Harms =>
        ["zeros", "half", "end of a long row", "nothing", "other columns", "write-protected", "later format"];

    [Theory]
    [MemberData(nameof(Harms))]
    public async Task Damaged_accounts_are_put_aside_and_new_ones_begin(string harm)
    {
        await server.DisposeAsync();
        var path = $"{folder}/accounts.db";
        if (harm == "other columns")
            Alter("ALTER TABLE player RENAME COLUMN record TO recose");
        // 9000 zero bytes written as hex give 18,000 characters, too much for one page of SQLite's
        // usual 4096 bytes, so the row runs on over further pages. Cutting 4000 bytes off the end
        // then takes the tail of the row and leaves the beginning of the file readable.
        if (harm == "end of a long row")
            Alter("INSERT INTO state VALUES ('long', 'Story', hex(zeroblob(9000)))");
        var whole = File.ReadAllBytes(path);
        // In SQLite's header, byte 18 is the write format, where a value above 2 makes the file
        // read-only, and byte 47 is the last of the schema format, which goes from 1 to 4. A 9 is
        // too high for both.
        byte[] damaged = harm switch
        {
            "zeros" => new byte[whole.Length],
            "half" => whole[..(whole.Length / 2)],
            "end of a long row" => whole[..^4000],
            "nothing" => [],
            "write-protected" => With(at: 18, value: 9),
            "later format" => With(at: 47, value: 9),
            _ => whole,
        };
        File.WriteAllBytes(path, damaged);
        File.WriteAllText($"{path}-wal", "what was written last");

        server = await Start();
        // The damaged file must be kept byte for byte, at the path that DamagedAccounts gives.
        Assert.Equal(damaged, File.ReadAllBytes(server.DamagedAccounts!));
        // When the database is empty, the log is all that is left of the accounts, so it must be
        // put aside unchanged along with it.
        if (harm == "nothing")
            Assert.Equal("what was written last", File.ReadAllText($"{server.DamagedAccounts}-wal"));
        await using (var client = await TestClient.Connect(server))
            await client.LogIn("阿明");
        await server.DisposeAsync();
        server = await Start();
        // This start finds the new accounts in order, so nothing is put aside a second time.
        Assert.Null(server.DamagedAccounts);

        byte[] With(int at, byte value) => [.. whole[..at], value, .. whole[(at + 1)..]];
    }

    /// <summary>All accounts are there, and only the way to them is lost.</summary>
    [Fact]
    public async Task Accounts_are_found_again_when_only_an_index_is_damaged()
    {
        string id;
        await using (var client = await TestClient.Connect(server))
            id = (await client.LogIn("teapot")).Id;
        await server.DisposeAsync();
        var path = $"{folder}/accounts.db";
        // One letter is changed, so the index says xeapot while the row still says teapot, and no
        // length changes. If the name weren't found, LastIndexOf would give -1 and the assignment
        // would throw, so the test can't pass without having done its damage.
        var bytes = File.ReadAllBytes(path);
        // In the file the index comes after the rows.
        bytes[bytes.AsSpan().LastIndexOf("teapot"u8)] = (byte)'x';
        File.WriteAllBytes(path, bytes);

        server = await Start();
        // Null means that the file was kept in use and not put aside for a new one.
        Assert.Null(server.DamagedAccounts);
        await using var again = await TestClient.Connect(server);
        Assert.Equal(id, (await again.LogIn("teapot")).Id);
    }

    /// <summary>
    /// Runs SQL directly on the account file, several statements in one command if need be. Callers
    /// stop the server first. Pooling is off so that the connection is really closed on return; a
    /// pooled one would keep the file open while a test reads, rewrites or deletes it.
    /// </summary>
    void Alter(string accounts)
    {
        using var database = new Microsoft.Data.Sqlite.SqliteConnection($"Data Source={folder}/accounts.db;Pooling=false");
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = accounts;
        command.ExecuteNonQuery();
    }
}
