/*
 * Tests the tea counter's jar, which gains gold by the minute, can be emptied into the purse and
 * can be exchanged for a larger one. Gold asks the server about the jar, with type 1 to look and
 * type 2 to take, and Purse reads the account on the hall's own loop. Time moves only when a test
 * sets the clock. Restart closes and reopens the server on the same folder, so the first test also
 * shows that the jar outlives a restart.
 */
using Game.Data;
using Practice.Hall;
using static Game.Data.Texts;

namespace Practice.Tests;

public sealed class TeaCounterTests : IAsyncLifetime
{
    readonly string folder = Directory.CreateTempSubdirectory("practice").FullName;
    readonly SetClock clock = new(new(2026, 3, 3, 9, 0, 0, TimeSpan.Zero));
    PracticeServer server = null!;
    TestClient client = null!;

    public async ValueTask InitializeAsync()
    {
        TableFile.WriteHouse(folder);
        TableFile.Write(folder, new PlayerCommongData { initMoney = 100, exchangeRate = 100 });
        TableFile.Write(folder, new ItemData { id = 7 });
        // A row gives the gold per minute, the rim, and the price of going on to the next level:
        // 50 gold and one item 7 lead from level 1 to level 2.
        TableFile.Write(folder,
            new GoldShopData { level = 1, income = 3, shopGoldMax = 100, money = 50, items = """[{"type":4,"id":7,"num":1}]""" },
            new GoldShopData { level = 2, income = 5, shopGoldMax = 200, money = 1, honor = 10 },
            new GoldShopData { level = 3, income = 9, shopGoldMax = 300 });
        await Restart();
    }

    public async ValueTask DisposeAsync()
    {
        await client.DisposeAsync();
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task The_jar_fills_by_the_minute_up_to_its_rim_and_is_paid_once()
    {
        // A new jar is full to the rim of 100, and taking it turns the first 100 of the purse into
        // 200.
        Assert.Equal(100, await Gold(1));
        // The tuple is evaluated from left to right, so the purse is read after the jar has been
        // emptied.
        Assert.Equal((0, 200), (await Gold(2), await Purse()));
        Assert.Equal((0, 200), (await Gold(2), await Purse()));

        clock.Now += TimeSpan.FromSeconds(59);
        Assert.Equal(0, await Gold(2));
        clock.Now += TimeSpan.FromSeconds(1);
        // The empty jar hasn't lost the seconds that had passed.
        Assert.Equal(3, await Gold(1));

        await Restart(TimeSpan.FromMinutes(9));
        // The 3 from before and nine closed minutes at 3 each make 30.
        Assert.Equal(30, await Gold(1));
        clock.Now += TimeSpan.FromDays(3);
        // Three days would bring far more than the rim holds, so only 100 is added to the purse.
        Assert.Equal((0, 300), (await Gold(2), await Purse()));
        // A clock that goes backwards must not give a negative or a fresh amount.
        clock.Now -= TimeSpan.FromDays(1);
        Assert.Equal(0, await Gold(1));
    }

    [Fact]
    public async Task A_larger_jar_takes_its_price_and_keeps_what_lies_in_it()
    {
        Assert.Equal(ItemMissing, await client.Refusal(new EmployeeMessage.GoldShopInfoReq_7019 { Type = 2 }));
        await Do(hall => hall.Ledger.Give(hall.Accounts.FindByAccount("阿明")!, Reward.Item(7, 2)));
        await Gold(2);
        clock.Now += TimeSpan.FromSeconds(90);
        var jar = await client.Ask<EmployeeMessage.GoldShopInfoResp_7019>(new EmployeeMessage.GoldShopInfoReq_7019 { Type = 2 });
        Assert.Equal(2, jar.Level);
        // Of the 90 seconds one whole minute is paid at the old rate of 3. The other 30 seconds
        // stay in hand, and the next 30 complete a minute at the new rate: 3 + 5 = 8.
        Assert.Equal((3, 150), (await Gold(1), await Purse()));
        clock.Now += TimeSpan.FromSeconds(30);
        Assert.Equal(8, await Gold(1));
        // The next jar asks for honour, which nobody has yet.
        Assert.Equal(NotReached, await client.Refusal(new EmployeeMessage.GoldShopInfoReq_7019 { Type = 2 }));
        // A refused exchange takes nothing, not even the 1 gold that the purse could have paid.
        Assert.Equal((8, 150), (await Gold(1), await Purse()));
    }

    async Task<int> Gold(int type) =>
        (await client.Ask<EmployeeMessage.GoldShopResp_7018>(new EmployeeMessage.GoldShopReq_7018 { Type = type })).GoldNum;

    Task<long> Purse() => Do(hall => hall.Accounts.FindByAccount("阿明")!.Record.Money);

    async Task Restart(TimeSpan closedFor = default)
    {
        if (server != null)
        {
            await client.DisposeAsync();
            await server.DisposeAsync();
        }
        // Moved between the closing and the start, so that no server is running while this time
        // passes.
        clock.Now += closedFor;
        server = await PracticeServer.Start(new()
        {
            DataFolder = folder, AssetFolder = folder, ProgramVersion = "1", Clock = clock, Log = _ => { },
        });
        client = await TestClient.Connect(server);
        await client.LogIn("阿明");
    }

    /// <summary>
    /// Runs the work on the hall's loop, which owns the accounts. The server field is read at the
    /// call, so after a restart the work reaches the new one.
    /// </summary>
    Task<T> Do<T>(Func<HallLoop, T> work) => server.Hall.Ask(() => work(server.Hall));
}
