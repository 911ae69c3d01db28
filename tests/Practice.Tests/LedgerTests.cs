/*
 * Checks the hall's ledger on a running server: what a gift brings, when gold takes its place, how
 * a price is paid and how failed work is undone. InitializeAsync writes small tables and one
 * account into a temporary folder before Start opens the server there and logs a client in. The
 * tests then act through Do, which runs work in the hall on that client's session, and compare the
 * stored state and the messages received. Their expected numbers follow from those table rows, so
 * the two change together.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;
using static Game.Data.Gender;
using static Game.Data.Texts;

namespace Practice.Tests;

public sealed class LedgerTests : IAsyncLifetime
{
    const long Day = TimeSpan.MillisecondsPerDay;

    readonly string folder = Directory.CreateTempSubdirectory("practice").FullName;
    PracticeServer server = null!;
    TestClient client = null!;
    string id = "";

    public async ValueTask InitializeAsync()
    {
        File.WriteAllText($"{folder}/accounts.tsv", "陳伯\t1\t1000\n");
        TableFile.Write(folder, new PlayerCommongData { initJewel = 50, exchangeRate = 100 });
        TableFile.Write(folder, new ItemData { id = 10301 });
        // Exchange entries pair days with gold, -1 standing for good. A 5-day trial of a role
        // already held brings the 300 of the 3-day entry; a spare role for good brings 9000.
        TableFile.Write(folder, new RoleData { id = 12, isValid = 1, sex = Man, jewelExchange = "{3:300,7:700,-1:9000}" });
        TableFile.Write(folder, new RoleClothingData { id = 2114, qulity = 3, glamour = 90 });
        TableFile.Write(folder, new HeadBoxData { id = 4, qulity = 2, time = -1 });
        TableFile.Write(folder, new EmojiData { id = 40, quality = 1 });
        TableFile.Write(folder, new SkillCardData { id = 301, lv = 2 });
        TableFile.Write(folder,
            new PlayerLvData { lv = 1, exp = 20 },
            new PlayerLvData { lv = 2, exp = 50, rewardMoney = 300 },
            new PlayerLvData { lv = 3, exp = 80, rewardMoney = 400 });
        await Start();
    }

    public async ValueTask DisposeAsync()
    {
        await Stop();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Rows hold what is given, what really comes and the message ids in order. Gold is summed, 500
    /// + 200 = 700. A thing held for good turns into gold when it comes again, even within one
    /// gift: three of role 12 leave one role and 2 × 9000 = 18000 gold. A frame held for some days
    /// still accepts one for good, but not the reverse. The unknown type 99 drops out without
    /// stopping the card behind it.
    /// </summary>
    [Theory]
    [InlineData("1,1,500 1,1,200", "1,1,700", "1001")]
    [InlineData("4,10301,2 2,2,5", "4,10301,2 2,2,5", "1001 4500")]
    [InlineData("5,12,1,7", "5,12,1,7", "1105")]
    [InlineData("5,12,1 5,12,1,5", "5,12,1 1,1,300", "1001 1105")]
    [InlineData("5,12,3", "5,12,1 1,1,18000", "1001 1105")]
    [InlineData("9,2114,2", "9,2114,1 1,1,6000", "1001")]
    [InlineData("20,4,1,7 20,4,1", "20,4,1,7 20,4,1", "1001")]
    [InlineData("20,4,1 20,4,1,7", "20,4,1 1,1,4000", "1001")]
    [InlineData("18,40,1 18,40,1", "18,40,1 1,1,2000", "1001 1105")]
    [InlineData("18,40,3", "18,40,1 1,1,4000", "1001 1105")]
    [InlineData("99,1,1 6,301,1", "6,301,1", "2005")]
    public async Task What_comes_is_told_before_the_answer_and_replaced_by_gold_where_it_is_held(string things, string given, string told)
    {
        var really = await Do(session => server.Hall.Ledger.Give(session.Player!, Read(things)));
        Assert.Equal(Read(given), really);
        foreach (var message in told.Split(' '))
            Assert.Equal(int.Parse(message), (await client.ReceiveAnswer())!.Value.Id);
    }

    /// <summary>
    /// Index 1 is the role given here, behind the one the account starts with. Trials add up, 3 + 7
    /// = 10 days, and Holds stays false until EndTime is null.
    /// </summary>
    [Fact]
    public async Task A_role_on_trial_stays_longer_and_keeps_its_star_when_it_comes_for_good()
    {
        await Do(session => server.Hall.Ledger.Give(session.Player!, Read("5,12,1,3")));
        await Do(session => session.Player!.State<HeldRoles>()[1].Star = 4);
        await Do(session => server.Hall.Ledger.Give(session.Player!, Read("5,12,1,7")));
        var left = await Do(session => session.Player!.State<HeldRoles>()[1].ToMessage(server.Hall.Now).LastTime);
        Assert.InRange(left, 10 * Day - 60_000, 10 * Day);
        Assert.False(await Do(session => server.Hall.Ledger.Holds(session.Player!, new(5, 12, 1))));

        await Do(session => server.Hall.Ledger.Give(session.Player!, Read("5,12,1")));
        Assert.Equal((4, (long?)null),
            await Do(session => (session.Player!.State<HeldRoles>()[1].Star, session.Player.State<HeldRoles>()[1].EndTime)));
        Assert.True(await Do(session => server.Hall.Ledger.Holds(session.Player!, new(5, 12, 1))));
    }

    [Fact]
    public async Task Further_days_of_a_frame_or_an_effect_follow_those_that_are_left()
    {
        // The frame takes its days from the fourth number, the effect of type 7 from its count. A
        // frame stores its end and an effect its time left, so the clock is subtracted from the
        // frame alone.
        foreach (var days in (int[])[3, 7])
            await Do(session => server.Hall.Ledger.Give(session.Player!, Read($"20,4,1,{days} 7,7,{days}")));
        Assert.Equal((10 * Day, 10 * Day), await Do(session =>
            (session.Player!.Record.HeadBox.Single(frame => frame.HeadBoxId == 4).EndTime - server.Hall.Now,
                session.Player.Record.MsgBuffInfo.Single().LastTime)));
    }

    [Fact]
    public async Task A_price_is_paid_whole_or_not_at_all()
    {
        await Do(session => server.Hall.Ledger.Give(session.Player!, Reward.Item(10301)));
        await client.Receive<ItemMessage.ItemDataUpdateResp_4500>();

        // The first price has gold and jewels enough but lacks one item, so a payment made part by
        // part would show in the purse below. With jewels allowed, 6001 gold leaves 5001 open,
        // which takes 51 jewels at 100 gold each, one more than there are.
        foreach (var (price, withJewels, refusal) in new[]
        {
            ("1,1,500 2,2,20 4,10301,2", false, ItemMissing), ("1,1,1001", false, TooLittleGold), ("2,2,51", false, TooFewJewels),
            ("1,1,6001", true, TooFewJewels), ("19,19,1", false, TooLittleOfThat), ("5,12,1", false, TooLittleOfThat),
        })
        {
            Assert.False(await Do(session => server.Hall.Ledger.Pay(session, Read(price), withJewels)));
            Assert.Equal(refusal, (await client.Receive<ClientMessage.ErrorResp_2>()).Info.Id);
        }
        Assert.Equal((1000, 50, 1), await Purse());
        // 101 gold are missing, which costs 2 jewels; the 99 gold left over do not come back.
        Assert.True(await Do(session => server.Hall.Ledger.Pay(session, Read("1,1,1101 4,10301,1"), withJewels: true)));
        Assert.Equal((0, 48, 0), await Purse());
    }

    [Fact]
    public async Task Work_that_fails_leaves_nothing_changed_and_tells_who_waits_for_it()
    {
        // Item 1 has no row in the tables, so the handler fails at its last step, after the
        // payment and the packet have gone through. Both must be undone.
        server.Hall.Post(() => server.Hall.On<ItemMessage.SellItemReq_4403>((session, _) =>
        {
            server.Hall.Ledger.Pay(session, [Reward.Gold(400)]);
            server.Hall.Talk.LayPacket("p", server.Hall.People.Describe(session.Player!), 1101, [Reward.Gold(400)]);
            server.Hall.Ledger.Give(session.Player!, Reward.Gold(10), Reward.Item(1));
        }));
        Assert.Equal(Busy, await client.RefusalAtOnce(new ItemMessage.SellItemReq_4403()));
        Assert.Equal((1000, 50, 0), await Purse());
        Assert.False(await Do(_ => server.Hall.Talk.HasPacket("p")));
        // A restart on the same folder reads the state back, which shows that nothing half done
        // was stored.
        await Stop();
        await Start();
        Assert.Equal((1000, 50, 0), await Purse());
    }

    [Fact]
    public async Task Experience_leads_through_levels_that_pay_gold()
    {
        // 20 lead to level 2 and 50 more to level 3, leaving 5. Each level reached pays its own
        // row: 1000 + 300 + 400 = 1700.
        await Do(session => server.Hall.Ledger.Teach(session.Player!, 75));
        var told = await client.Receive<PlayerMessage.PlayerDataUpdateResp_1001>();
        Assert.Equal(([3, 4, 102], 3, 5, 1700), (told.Type, told.MsgPlayer.Lv, told.MsgPlayer.Exp, told.MsgPlayer.Money));
    }

    /// <summary>Entries of type, id, number and days.</summary>
    static IReadOnlyList<Reward> Read(string words) =>
    [
        .. words.Split(' ').Select(entry => entry.Split(',').Select(int.Parse).ToArray())
            .Select(entry => new Reward(entry[0], entry[1], entry[2], Lv: entry[0] == 6 ? 2 : 1, Day: entry.Length > 3 ? entry[3] : -1)),
    ];

    Task<(long Gold, long Jewels, long Bags)> Purse() => Do(session =>
        (session.Player!.Record.Money, session.Player.Record.Jewel, session.Player.State<HeldItems>().CountOf(10301)));

    Task Do(Action<Session> work) => server.Hall.Ask(() => work(server.Hall.SessionOf(id)!));

    /// <summary>
    /// Needs a client that is logged in, or there is no session to find. The server and id are
    /// looked up at each call, so this also works after a restart.
    /// </summary>
    Task<T> Do<T>(Func<Session, T> work) => server.Hall.Ask(() => work(server.Hall.SessionOf(id)!));

    async Task Start()
    {
        server = await PracticeServer.Start(new()
        {
            DataFolder = folder, AccountFile = $"{folder}/accounts.tsv", AssetFolder = folder,
            ProgramVersion = "1", Clock = new SetClock(), Log = _ => { },
        });
        client = await TestClient.Connect(server);
        id = (await client.LogIn("陳伯")).Id;
    }

    async Task Stop()
    {
        await client.DisposeAsync();
        await server.DisposeAsync();
    }
}
