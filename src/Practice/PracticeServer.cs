using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Practice.Accounts;
using Practice.Files;
using Practice.Gateway;
using Practice.Hall;

namespace Practice;

/// <summary>Stands in for the servers of the game: files over HTTP, and the hall with its card tables over a WebSocket.</summary>
/// <remarks>It listens on this machine only, since a typed name is all that its login asks.</remarks>
public sealed class PracticeServer : IAsyncDisposable
{
    readonly WebApplication web;
    readonly GatewayDoor door;
    readonly HallLoop hall;
    readonly AccountStore accounts;

    PracticeServer(WebApplication web, GatewayDoor door, HallLoop hall, AccountStore accounts) =>
        (this.web, this.door, this.hall, this.accounts) = (web, door, hall, accounts);

    /// <summary>What a client takes as its version base address.</summary>
    public Uri Address { get; private init; } = null!;

    public HallLoop Hall => hall;

    /// <summary>Where damaged accounts lie that were found at the start; null if there were none.</summary>
    public string? DamagedAccounts => accounts.PutAside;

    public static async Task<PracticeServer> Start(PracticeOptions options)
    {
        // The other builders look for settings below the folder where the program was started, and watch all of it.
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.Services.AddRoutingCore();
        builder.WebHost.UseKestrelCore().ConfigureKestrel(k => k.Listen(System.Net.IPAddress.Loopback, options.Port));
        builder.Services.AddSingleton<IHostLifetime, NoLifetime>();
        builder.Services.Configure<HostOptions>(o => o.ShutdownTimeout = TimeSpan.FromSeconds(1));
        var web = builder.Build();

        var accounts = new AccountStore(Path.Combine(options.DataFolder, "accounts.db"), options.Log);
        var hall = new HallLoop(options, accounts);
        var door = new GatewayDoor(hall);
        web.UseWebSockets();
        web.Map("/gateway", door.Enter);
        new FileShelf(options).Map(web);
        new OrderDoor(hall).Map(web);
        web.MapGet("/gm/gameState", context => Results.Json(new { payload = Describe(hall.Stop) }).ExecuteAsync(context));

        try
        {
            await web.StartAsync();
        }
        catch
        {
            await hall.DisposeAsync();
            accounts.Dispose();
            throw;
        }
        var root = web.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.Single();
        options.Log($"practice server: join with --server {root}/res");
        return new(web, door, hall, accounts) { Address = new($"{root}/res") };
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
        // An open WebSocket would hold the web host up until its time-out.
        door.CloseAll();
        await web.DisposeAsync();
        await hall.DisposeAsync();
        accounts.Dispose();
    }

    /// <summary>The game decides when the program ends; the web host must not take Ctrl+C away from it.</summary>
    sealed class NoLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
