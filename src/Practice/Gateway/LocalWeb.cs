using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.AspNetCore.WebSockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Practice.Gateway;

/// <summary>Answers HTTP and takes WebSockets, on this machine only.</summary>
/// <remarks>
/// Just the web server, without the host that usually runs it:
/// settings, services and routes would take a tenth of the game's start.
/// </remarks>
sealed class LocalWeb : IHttpApplication<HttpContext>, IAsyncDisposable
{
    /// <summary>How long answers that are on their way may still take at the end.</summary>
    static readonly TimeSpan Grace = TimeSpan.FromSeconds(1);

    readonly RequestDelegate answer;
    readonly KestrelServer server;

    /// <param name="port">0 takes any free port.</param>
    public LocalWeb(int port, RequestDelegate answer)
    {
        this.answer = new WebSocketMiddleware(answer, Options.Create(new WebSocketOptions()), NullLoggerFactory.Instance).Invoke;
        var options = new KestrelServerOptions();
        options.Listen(IPAddress.Loopback, port);
        server = new(
            Options.Create(options),
            new SocketTransportFactory(Options.Create(new SocketTransportOptions()), NullLoggerFactory.Instance),
            NullLoggerFactory.Instance);
    }

    public async Task<Uri> Start()
    {
        try
        {
            await server.StartAsync(this, CancellationToken.None);
        }
        catch (SocketException taken) when (taken.SocketErrorCode == SocketError.AddressAlreadyInUse)
        {
            // Two may bind a port in the same moment, and only one can listen.
            // This is how the web server tells of all other ports that are taken.
            throw new IOException(taken.Message, new AddressInUseException(taken.Message, taken));
        }
        return new(server.Features.Get<IServerAddressesFeature>()!.Addresses.Single());
    }

    public async ValueTask DisposeAsync()
    {
        using var limit = new CancellationTokenSource(Grace);
        await server.StopAsync(limit.Token);
        server.Dispose();
    }

    HttpContext IHttpApplication<HttpContext>.CreateContext(IFeatureCollection contextFeatures) => new DefaultHttpContext(contextFeatures);

    Task IHttpApplication<HttpContext>.ProcessRequestAsync(HttpContext context) => answer(context);

    void IHttpApplication<HttpContext>.DisposeContext(HttpContext context, Exception? exception)
    {
    }
}
