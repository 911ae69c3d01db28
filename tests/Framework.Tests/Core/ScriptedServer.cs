/*
 * Serves raw HTTP over a local socket, so that tests can send answers a real server would not. The
 * constructor starts an accept loop, and each connection is handled on its own: read the request,
 * ask Script for an answer, write it and close. Script can be replaced at any time and is
 * consulted once per request.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.RegularExpressions;

namespace Framework.Tests.Core;

/// <summary>A web server that answers just what its script says, however wrong, and then hangs up or falls silent.</summary>
sealed partial class ScriptedServer : IDisposable
{
    /// <summary>
    /// Port 0 lets the system pick a free one. The number is known only after Start, so Address
    /// depends on the constructor having started the listener.
    /// </summary>
    readonly TcpListener listener = new(IPAddress.Loopback, 0);

    public ScriptedServer()
    {
        listener.Start();
        _ = Serve();
    }

    public Uri Address => new($"http://{listener.LocalEndpoint}/file");

    /// <summary>Gets the offset that a range request asks for.</summary>
    public Func<int, Answer> Script { get; set; } = _ => new("404 Not Found");

    public void Dispose() => listener.Dispose();

    async Task Serve()
    {
        // Connections are not awaited, so one that falls silent does not hold up the next.
        while (true)
            _ = Serve(await listener.AcceptTcpClientAsync());
    }

    async Task Serve(TcpClient client)
    {
        using (client)
        {
            var stream = client.GetStream();
            var request = "";
            var buffer = new byte[4096];
            // A request may arrive in pieces; its head ends at the first empty line.
            while (!request.Contains("\r\n\r\n"))
                request += Encoding.Latin1.GetString(buffer, 0, await stream.ReadAsync(buffer));

            var range = RangeHeader().Match(request);
            // "Range: bytes=100-" gives 100. Without a range, or with one that names its end, the
            // script gets 0.
            var answer = Script(range.Success ? int.Parse(range.Groups[1].Value) : 0);
            await stream.WriteAsync(Encoding.Latin1.GetBytes($"HTTP/1.1 {answer.Head}\r\nConnection: close\r\n\r\n"));
            await stream.WriteAsync(answer.Body);
            // The connection stays open without further bytes for five seconds; otherwise it
            // closes right after the body.
            if (answer.FallsSilent)
                await Task.Delay(TimeSpan.FromSeconds(5));
        }
    }

    [GeneratedRegex(@"Range: bytes=(\d+)-\r")]
    private static partial Regex RangeHeader();

    /// <param name="Head">Status and header lines.</param>
    public record Answer(string Head, ReadOnlyMemory<byte> Body = default, bool FallsSilent = false);
}
