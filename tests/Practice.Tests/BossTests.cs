/*
 * Plays evenings against the master on a PracticeServer with the real game tables, a fixed seed
 * and a clock that moves when a test steps it. InitializeAsync opens the server and logs one
 * player in; the id it keeps is what both forms of Do use to find that player in the hall. Some
 * tests go through the client as a player would, while others call the master directly to spend
 * tries or deal damage without playing a game. Letters in the mailbox, counted by row, show which
 * rewards have been given.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Contests;
using Practice.Hall;
using Practice.Social;
using static Game.Data.Texts;

namespace Practice.Tests;

/// <summary>Evenings on which the old master plays against the whole street, by the tables of the game.</summary>
public sealed class BossTests : IAsyncLifetime
{
    /// <summary>
    /// The first four are mail rows, and Ticket is an item. The order of the rows matters: the test
    /// of the helpers counts those from 1411 to 1413 as a range below LastHand.
    /// </summary>
    const int Box = 1415, LastHand = 1414, FirstPlace = 1411, OtherPlace = 1412, Ticket = 10408;

    /// <summary>
    /// Leads from the build output three folders up and into the game folder there.
    /// </summary>
    static readonly string tables = Path.Combine(AppContext.BaseDirectory, "../../../game");

    readonly string folder = Directory.CreateTempSubdirectory("practice").FullName;

    /// <summary>On a Saturday.</summary>
    readonly SteppedClock clock = new(new(2026, 3, 7, 19, 10, 0, TimeSpan.Zero));
    PracticeServer server = null!;
    TestClient client = null!;
    string id = "";

    public async ValueTask InitializeAsync()
    {
        await Open();
        client = await TestClient.Connect(server);
        id = (await client.LogIn("陳伯")).Id;
    }

    /// <summary>
    /// Does not dispose a server that is still running; the caller does that first. Folder and
    /// clock stay the same, so a reopened server finds the saved accounts.
    /// </summary>
    async Task Open() => server = await PracticeServer.Start(new()
    {
        DataFolder = folder, AssetFolder = tables, ProgramVersion = "1", Seed = 1, Clock = clock, Log = _ => { },
    });

    public async ValueTask DisposeAsync()
    {
        await client.DisposeAsync();
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task A_game_costs_a_try_and_nothing_else_and_brings_a_box()
    {
        // A ticket waits until there are no tries.
        await Do((hall, player) => hall.Ledger.Give(player, Reward.Item(Ticket)));
        // The record is live and changes during the game, so without a copy before and after would
        // be the same object and the comparison would prove nothing.
        var before = await Do((_, player) => player.Record.Clone());
        Assert.Equal((3, 0), await Tries());
        await SitDown();
        // The try is spent on sitting down, before a hand is played.
        Assert.Equal((2, 0), await Tries());
        await client.Send(new GameEngineMessage.EngineRoomOperateReq_100004 { Command = 1 });
        // Nobody plays here, so the table does.
        while (await Do((_, player) => player.Record.SumJuNum) == 0)
            await clock.Pass(TimeSpan.FromMinutes(1), server.Hall);
        var after = await Do((_, player) => player.Record);
        Assert.Equal((before.Money, before.TotalTrophyNum, before.Exp, before.PetCoin),
            (after.Money, after.TotalTrophyNum, after.Exp, after.PetCoin));
        Assert.Equal(1, await Letters(Box));

        // Another game would have to be asked for.
        await client.Send(new GameEngineMessage.EngineRoomOperateReq_100004 { Command = 1 });
        // Send brings no answer to wait for, so an empty turn at the hall comes before time moves
        // on.
        await Do((_, _) => { });
        await clock.Pass(TimeSpan.FromMinutes(10), server.Hall);
        Assert.Equal(1, await Do((_, player) => player.Record.SumJuNum));
    }

    /// <summary>Whoever looks at a past game with him reads what a card has cost.</summary>
    [Fact]
    public async Task Between_his_evenings_the_base_score_is_still_told()
    {
        const int Fight = 9;
        // From 19:10 to 23:10, when the mode is listed among the next ones but must keep its entry
        // in GameData.
        await clock.Pass(TimeSpan.FromHours(4), server.Hall);
        var modes = await client.Ask<PlayerMessage.GetLimitGameResp_1514>(new PlayerMessage.GetLimitGameReq_1514());
        Assert.Contains(modes.NextData, mode => mode.PlayType == Fight);
        Assert.Equal(500, modes.GameData.Single(mode => mode.PlayType == Fight).EndPoints);
    }

    [Fact]
    public async Task Tries_are_free_then_bought_and_then_there_are_tickets()
    {
        // Uses up the three free tries without playing. The 1000 jewels exceed the 300 that five
        // tries cost, so the later refusal cannot come from a lack of jewels.
        await Do((hall, player) =>
        {
            for (var game = 0; game < 3; game++)
                hall.Master.TakeTry(player);
            player.Record.Jewel = 1000;
        });
        Assert.Equal(NoTriesLeft, await client.Refusal(Challenge()));
        var prices = new List<long>();
        for (var bought = 1; bought <= 5; bought++)
        {
            var jewels = await Do((_, player) => player.Record.Jewel);
            var answer = await client.Ask<PlayerMessage.BossGameBuyTimesResp_1516>(new PlayerMessage.BossGameBuyTimesReq_1516());
            // Nothing is played in between, so the tries left equal the tries bought.
            Assert.Equal(bought, answer.LeftTimes);
            prices.Add(jewels - await Do((_, player) => player.Record.Jewel));
        }
        Assert.Equal([20, 40, 60, 80, 100], prices);
        Assert.Equal(NoTriesForSale, await client.Refusal(new PlayerMessage.BossGameBuyTimesReq_1516()));
        await Do((hall, player) =>
        {
            for (var game = 0; game < 5; game++)
                hall.Master.TakeTry(player);
            hall.Ledger.Give(player, Reward.Item(Ticket));
        });
        // With free and bought tries gone, only the ticket can open this game, and it is used up
        // by it.
        await SitDown();
        Assert.Equal(0, await Do((_, player) => player.State<HeldItems>().CountOf(Ticket)));

        // The next evening begins anew.
        await JumpTo(clock.Now.AddDays(1));
        Assert.Equal((3, 0), await Tries());
    }

    [Fact]
    public async Task Whoever_plays_the_last_hand_is_thanked_and_so_are_all_who_have_hurt_him()
    {
        var life = await Do((hall, _) => hall.Master.Life);
        Assert.InRange(life, 250_000, 299_500);
        await Do((hall, player) => Hit(hall, player, 8000));
        Assert.Equal(life - 8000, await Do((hall, _) => hall.Master.Life));
        Assert.Equal("4,10203 4,10102", await Do((_, player) =>
            string.Join(' ', Reward.ReadAll(player.State<MailBox>().Letters[^1].Things).Select(thing => $"{thing.Type},{thing.Id}"))));
        var board = await client.Ask<RankingMessage.GetRankingsResp_4301>(
            new RankingMessage.GetRankingsReq_4301 { Type = (int)BoardType.Boss });
        Assert.Equal(8000, board.Var);
        // He is still alive, so neither the last hand nor a place has been rewarded yet.
        Assert.Equal((0, 0), (await Letters(LastHand), await Letters(FirstPlace)));

        // Exactly the life that is left, at least 242,000 after the first blow, which also secures
        // first place.
        await Do((hall, player) => Hit(hall, player, hall.Master.Life));
        await clock.Pass(TimeSpan.FromSeconds(1), server.Hall);
        Assert.Equal((1, 1, 0), (await Letters(LastHand), await Letters(FirstPlace), await Letters(OtherPlace)));
        Assert.Equal((ModeClosed, ModeClosed),
            (await client.Refusal(Challenge()), await client.Refusal(new PlayerMessage.BossGameBuyTimesReq_1516())));

        // A late blow counts nothing, but still brings its box.
        var damage = await Do((hall, _) => Boards.Find(hall.Boards.Read(BoardType.Boss), id).Entry.Value);
        // Damage stays as it was, but the third blow brings the third box.
        await Do((hall, player) => Hit(hall, player, 5000));
        Assert.Equal((damage, 3),
            (await Do((hall, _) => Boards.Find(hall.Boards.Read(BoardType.Boss), id).Entry.Value), await Letters(Box)));
    }

    [Fact]
    public async Task The_street_beats_him_on_most_evenings_and_its_helpers_get_their_letters()
    {
        var (beaten, letters) = (0, 0);
        for (var evening = 0; evening < 9; evening++)
        {
            // A small blow makes the player a helper each evening but leaves the last hand to
            // others.
            await Do((hall, player) => Hit(hall, player, 500));
            await JumpTo(new(clock.Now.Date.AddHours(23.5), default));
            if (await Do((hall, _) => hall.Master.Life) == 0)
                beaten++;
            var ofHelpers = await Do((_, player) =>
                player.State<MailBox>().Letters.Count(letter => letter.Row is > LastHand - 4 and < LastHand));
            // Letters add up over the evenings: after four defeats, for example, four are expected
            // in total, and none for the last hand.
            Assert.Equal((letters = beaten, 0), (ofHelpers, await Letters(LastHand)));
            // Steps at least one hour past 23:30 before asking whether he is open again, so the
            // next round starts on a later evening.
            do
                await JumpTo(clock.Now.AddHours(1));
            while (!await Do((hall, _) => hall.Master.IsOpen));
        }
        Assert.InRange(beaten, 6, 9);
    }

    [Theory]
    [InlineData(10)]
    [InlineData(90)]
    [InlineData(500)]
    public async Task Whoever_has_hurt_him_and_stays_away_is_thanked_once_when_they_come_back(int days)
    {
        await Do((hall, player) => Hit(hall, player, 50_000));
        // The absences follow one another: with 10 the player is back after 10, 11 and 211 days,
        // and the count must stay at one throughout.
        foreach (var day in (int[])[days, 1, 200])
        {
            // The server closes before the clock moves, so the days pass while nothing runs. The
            // client still belongs to the first server, which is why the checks go through the
            // hall.
            await server.DisposeAsync();
            clock.Now = clock.Now.AddDays(day);
            await Open();
            await clock.Pass(TimeSpan.FromSeconds(10), server.Hall);
            Assert.Equal(1, await Letters(FirstPlace));
        }
    }

    /// <summary>
    /// Reports damage straight to the master, as if a game had just ended with it.
    /// </summary>
    static void Hit(HallLoop hall, Player player, long damage) => hall.Master.Note(player, damage);

    /// <summary>
    /// Asks for the game, enters it and waits for the notice before letting three seconds pass.
    /// Needs a try or a ticket, or the first request is refused.
    /// </summary>
    async Task SitDown()
    {
        await client.Ask<PlayerMessage.StartMatchingResp_1002>(Challenge());
        await client.Send(new GameEngineMessage.EngineIntoGameReq_100002());
        await client.Next<GameEngineMessage.WaitingMatchNotifyResp_100007>();
        await clock.Pass(TimeSpan.FromSeconds(3), server.Hall);
    }

    /// <summary>Lets time jump; whatever was due on the way is done once.</summary>
    async Task JumpTo(DateTimeOffset moment)
    {
        // Setting the time does not by itself give the hall a turn; the second that follows does.
        clock.Now = moment;
        await clock.Pass(TimeSpan.FromSeconds(1), server.Hall);
    }

    static PlayerMessage.StartMatchingReq_1002 Challenge() => new() { PlayType = 9 };

    async Task<(int Left, int Bought)> Tries()
    {
        var answer = await client.Ask<PlayerMessage.GetBossGameDataResp_1515>(new PlayerMessage.GetBossGameDataReq_1515());
        return (answer.LeftTimes, answer.BuyTimes);
    }

    Task<int> Letters(int row) => Do((_, player) => player.State<MailBox>().Letters.Count(letter => letter.Row == row));

    /// <summary>
    /// Looks the player up on each call, since a reopened server has its own hall and its own
    /// player objects.
    /// </summary>
    Task Do(Action<HallLoop, Player> work) => server.Hall.Ask(() => work(server.Hall, server.Hall.Accounts.Find(id)!));

    Task<T> Do<T>(Func<HallLoop, Player, T> work) => server.Hall.Ask(() => work(server.Hall, server.Hall.Accounts.Find(id)!));
}
