/*
 * Gives derived tests a running server on the game's own tables with one client logged in, and
 * lets them close and reopen it. Open starts the server, connects and logs in, then adjusts the
 * player's state; Close undoes this in reverse. Folder, clock and log are kept across Restart,
 * while server and client are replaced.
 */
using System.Collections.Concurrent;
using Practice.Accounts;
using Practice.Activities;

namespace Practice.Tests;

/// <summary>
/// A guest who has known the house for long, by the game's own tables.
/// Time stands still, and the house may close and open again.
/// </summary>
public abstract class HouseVisit(DateTimeOffset now) : IAsyncLifetime
{
    internal static readonly string Tables = Path.Combine(AppContext.BaseDirectory, "../../../game");

    private protected readonly string folder = Directory.CreateTempSubdirectory("practice").FullName;
    private protected readonly SetClock clock = new(now);
    /// <summary>
    /// The server writes here while a test may be reading, and entries from before a restart stay.
    /// </summary>
    private protected readonly ConcurrentQueue<string> log = [];
    private protected PracticeServer server = null!;
    private protected TestClient client = null!;
    private protected string account = "陳伯";

    public async ValueTask InitializeAsync() => await Open();

    public async ValueTask DisposeAsync()
    {
        await Close();
        Directory.Delete(folder, recursive: true);
    }

    private protected async Task Restart()
    {
        await Close();
        await Open();
    }

    /// <summary>
    /// Single demands exactly one logged-in session; with none or a second one this throws.
    /// </summary>
    private protected Task Do(Action<Player> work) => server.Hall.Ask(() => work(server.Hall.LoggedInSessions.Single().Player!));

    private protected Task<T> Do<T>(Func<Player, T> work) => server.Hall.Ask(() => work(server.Hall.LoggedInSessions.Single().Player!));

    /// <summary>Orders and pays; 0 if it was delivered.</summary>
    private protected async Task<int> Buy(int goods)
    {
        var (answer, refusal) = await client.Try<ShopMessage.RechargePlaceAnOrderResp_3001>(
            new ShopMessage.RechargePlaceAnOrderReq_3001 { GoodsId = goods });
        // A refused order ends here with its code. Otherwise the order is paid with the very
        // product it was placed for, and Pay's result is returned.
        return answer == null
            ? refusal
            : await Do(_ => server.Hall.Orders.Pay(answer.Order, server.Hall.Orders.Find(answer.Order)!.Product));
    }

    private protected async Task Open()
    {
        server = await PracticeServer.Start(new()
        {
            DataFolder = folder, AssetFolder = Tables, ProgramVersion = "1", Seed = 1, Clock = clock, Log = log.Enqueue,
        });
        client = await TestClient.Connect(server);
        await client.LogIn(account);
        // This needs the logged-in player, so it follows LogIn; being part of Open, it fills the
        // allowance again after each restart too.
        await Do(player =>
        {
            player.State<Shop.Allowance>().Left = Shop.Allowance.Most;
            return player.State<FirstDay>().Midnight = null;
        });
    }

    private protected async Task Close()
    {
        await client.DisposeAsync();
        await server.DisposeAsync();
    }
}
