using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http;
using Practice.Accounts;
using Practice.Files;
using Practice.Gateway;
using Practice.Hall;

namespace Practice;

/// <summary>Stands in for the servers of the game: files over HTTP, and the hall with its card tables over a WebSocket.</summary>
/// <remarks>It listens on this machine only, since a typed name is all that its login asks.</remarks>
public sealed class PracticeServer : IAsyncDisposable
{
    readonly FileShelf files;
    readonly GatewayDoor door;
    readonly OrderDoor orders;
    readonly HallLoop hall;
    readonly AccountStore accounts;
    LocalWeb web;

    PracticeServer(PracticeOptions options, HallLoop hall, AccountStore accounts)
    {
        (this.hall, this.accounts) = (hall, accounts);
        files = new(options);
        door = new(hall);
        orders = new(hall);
        web = new(options.Port, Answer);
    }

    /// <summary>What a client takes as its version base address.</summary>
    public Uri Address { get; private set; } = null!;

    public HallLoop Hall => hall;

    /// <summary>Where damaged accounts lie that were found at the start; null if there were none.</summary>
    public string? DamagedAccounts => accounts.PutAside;

    public static async Task<PracticeServer> Start(PracticeOptions options)
    {
        var accounts = new AccountStore(Path.Combine(options.DataFolder, "accounts.db"), options.Log);
        var hall = new HallLoop(options, accounts);
        var server = new PracticeServer(options, hall, accounts);
        try
        {
            server.Address = new(await server.Open(options.MayMove), "res");
        }
        catch
        {
            await server.DisposeAsync();
            throw;
        }
        options.Log($"practice server: join with --server {server.Address}");
        return server;
    }

    /// <summary>With the same accounts at any port: what was found out about them when they were opened still holds.</summary>
    async Task<Uri> Open(bool mayMove)
    {
        try
        {
            return await web.Start();
        }
        catch (IOException taken) when (mayMove && taken.InnerException is AddressInUseException)
        {
            await web.DisposeAsync();
            web = new(port: 0, Answer);
            return await web.Start();
        }
    }

    /// <summary>All that can be asked for over HTTP.</summary>
    Task Answer(HttpContext context) => (context.Request.Method, context.Request.Path.Value!.Split('/')[1..]) switch
    {
        // Browsers name the page that asks; no web page has any business with players or orders.
        (_, ["gateway" or "order", ..]) when context.Request.Headers.ContainsKey("Origin") =>
            Refuse(context, StatusCodes.Status403Forbidden),
        ("GET", ["gateway"]) => door.Enter(context),
        ("GET", ["res", _, "Version.json"]) => files.SendVersions(context),
        ("GET", ["res", _, var name]) => files.Send(context, name),
        ("GET", ["order", var number]) => orders.Tell(context, number),
        ("POST", ["order", var number, "paid"]) => orders.TakePayment(context, number),
        ("GET", ["gm", "gameState"]) => context.Response.WriteAsJsonAsync(new { payload = Describe(hall.Stop) }),
        _ => Refuse(context, StatusCodes.Status404NotFound),
    };

    static Task Refuse(HttpContext context, int status)
    {
        context.Response.StatusCode = status;
        return Task.CompletedTask;
    }

    /// <summary>What the notice of a stop shows.</summary>
    static object Describe(ServerStop? stop) => new
    {
        endTime = stop?.End.ToUnixTimeMilliseconds() ?? 0,
        content = stop?.Content ?? "",
        images = stop?.Images ?? [],
        videos = stop?.Videos ?? [],
    };

    public async ValueTask DisposeAsync()
    {
        // An open WebSocket would hold the web server up until its time-out.
        door.CloseAll();
        await web.DisposeAsync();
        await hall.DisposeAsync();
        accounts.Dispose();
    }
}
