/*
 * Checks what a player does outside the games: asking for relief, choosing a role and an icon, and
 * changing the name. Each test gets its own folder, server and logged-in client from
 * InitializeAsync, and keeps the player message of the log-in for its id and first role. Requests
 * go through the client as a game would send them, while Change alters the account directly in the
 * hall to set up a case. Time passes when a test moves the clock.
 */
using Game.Data;
using Practice.Accounts;
using static Game.Data.Texts;

namespace Practice.Tests;

public sealed class LobbyTests : IAsyncLifetime
{
    readonly string folder = Directory.CreateTempSubdirectory("practice").FullName;
    /// <summary>
    /// Ten minutes before midnight, so that a step of 20 minutes reaches the next day.
    /// </summary>
    readonly SetClock clock = new(new(2026, 10, 24, 23, 50, 0, TimeSpan.Zero));
    PracticeServer server = null!;
    TestClient client = null!;
    PlayerMessage.MsgPlayer player = null!;

    public async ValueTask InitializeAsync()
    {
        File.WriteAllText($"{folder}/accounts.tsv", "陳伯\t1\t1999\n");
        // The account starts with 1999 gold, one below the limit of 2000, so the first relief is
        // due at once: 1999 + 600 = 2599.
        TableFile.Write(folder, new PlayerCommongData { brokeMoney = 2000, reliefMoney = 600, reliefCount = 2, gaiMingKa = 10007 });
        server = await PracticeServer.Start(new()
        {
            DataFolder = folder, AccountFile = $"{folder}/accounts.tsv", AssetFolder = folder,
            ProgramVersion = "1", Clock = clock, Log = _ => { },
        });
        client = await TestClient.Connect(server);
        player = await client.LogIn("陳伯");
    }

    public async ValueTask DisposeAsync()
    {
        await client.DisposeAsync();
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task Relief_comes_to_the_poor_so_many_times_a_day()
    {
        var request = new PlayerMessage.GetReliefMoneyReq_1022();
        await client.Send(request);
        PlayerMessage.PlayerDataUpdateResp_1001 update;
        // Updates without type 102 may still be waiting from the log-in, so they are skipped until
        // the one about gold arrives.
        do
            update = await client.Next<PlayerMessage.PlayerDataUpdateResp_1001>();
        while (!update.Type.Contains(102));
        // The message is compared whole: the update may carry the new gold and no other field.
        Assert.Equal(([102], new() { Money = 2599 }), (update.Type, update.MsgPlayer));
        Assert.Equal(600, (await client.Next<PlayerMessage.GetReliefMoneyResp_1022>()).ReliefMoney);

        Assert.Equal(NotPoorEnough, await client.Refusal(request));
        // 2599 - 1000 = 1599 is poor enough for the second relief, giving 2199. After losing 2000
        // more the player has 199, so the next refusal comes from the count of 2 a day and not
        // from the gold.
        await Lose(1000);
        Assert.True(await client.Gets(request));
        await Lose(2000);
        Assert.Equal(NoReliefLeft, await client.Refusal(request));
        clock.Now += TimeSpan.FromMinutes(20);
        Assert.True(await client.Gets(request));

        Task Lose(long gold) => Change(known => known.Record.Money -= gold);
    }

    [Fact]
    public async Task Players_use_the_roles_that_they_hold_until_a_trial_ends()
    {
        // The trial role is put straight into the account, ending in one minute. The list gives
        // the time left, 60,000, and -1 for a role without an end.
        await Change(known => known.State<HeldRoles>().Add(new() { Id = 12, EndTime = clock.Now.AddMinutes(1).ToUnixTimeMilliseconds() }));
        await client.Send(new PlayerMessage.GetRoleListReq_1004());
        var roles = (await client.Receive<PlayerMessage.GetRoleListResp_1004>()).MsgRoles;
        Assert.Equal([(1, -1), (12, 60_000)], roles.Select(role => (role.Id, role.LastTime)));
        Assert.Equal(player.MsgRole, roles[0]);

        await client.Send(new PlayerMessage.UseRoleReq_1005 { RoleId = 12 });
        await client.Receive<PlayerMessage.UseRoleResp_1005>();
        await client.Send(new PlayerMessage.UpdatePlayerIocReq_1007 { Ioc = "12" });
        Assert.Equal("12", (await client.Receive<PlayerMessage.UpdatePlayerIocResp_1007>()).Ioc);
        Assert.Equal(NotOwned, await client.RefusalAtOnce(new PlayerMessage.UseRoleReq_1005 { RoleId = 13 }));
        Assert.Equal(NotOwned, await client.RefusalAtOnce(new PlayerMessage.UpdatePlayerIocReq_1007 { Ioc = "13" }));

        // The clock now stands exactly at the end time, and the trial already counts as over: the
        // player is back to role 1 without having asked for it.
        clock.Now += TimeSpan.FromMinutes(1);
        await client.Send(new PlayerMessage.GetNowUseRoleReq_1103());
        Assert.Equal(1, (await client.Receive<PlayerMessage.GetNowUseRoleResp_1103>()).MsgRole.Id);
    }

    [Fact]
    public async Task The_first_new_name_is_free_and_each_later_one_costs_a_card()
    {
        // These two refusals must not use up the free change, since the next name is still
        // accepted without a card.
        Assert.Equal(NameNotAllowed, await client.RefusalAtOnce(Name("<b>王</b>")));
        Assert.Equal(NameNotAllowed, await client.RefusalAtOnce(Name("七個字太長的名字")));
        await client.Send(Name("灣仔小茶"));
        Assert.Equal("灣仔小茶", (await client.Receive<PlayerMessage.UpdatePlayerNameResp_1006>()).Name);
        Assert.Equal(ItemMissing, await client.RefusalAtOnce(Name("小茶")));
        // One card of the kind set as gaiMingKa is laid in directly. The change takes it, and the
        // count of 0 is told before the new name.
        await Change(known => known.State<HeldItems>()[10007] = new(1, 0));
        await client.Send(Name("小茶"));
        Assert.Equal(0, (await client.Receive<ItemMessage.ItemDataUpdateResp_4500>()).MsgItemData.Single().ItemNum);
        await client.Receive<PlayerMessage.UpdatePlayerNameResp_1006>();

        await client.Send(new PlayerMessage.GetOhterPlayerInfoReq_1010 { PlayerId = player.Id });
        var seen = (await client.Receive<PlayerMessage.GetOhterPlayerInfoResp_1010>()).MsgOhterPlayer;
        // The gold is still 1999, so neither change of name was paid for with it.
        Assert.Equal(("小茶", 1999, player.MsgRole, true), (seen.Name, seen.Money, seen.MsgRole, seen.IsOnline));

        static PlayerMessage.UpdatePlayerNameReq_1006 Name(string name) => new() { Name = name };
    }

    /// <summary>
    /// Looks the account up by the id from the log-in, so it can be used once InitializeAsync has
    /// set the player.
    /// </summary>
    Task Change(Action<Player> change) => server.Hall.Ask(() => change(server.Hall.Accounts.Find(player.Id)!));
}
