/*
 * Serves HTTP on a loopback port for tests that need a server which refuses or breaks off. The
 * constructor starts the listener and leaves Serve running; Serve passes requests one at a time to
 * Reply, which notes them in Requests and turns the script's answer into a response. Dispose
 * closes the listener, which also ends the wait for the next request.
 */
using System.Net;
using System.Net.Sockets;

namespace GameTests;

/// <summary>A web server that answers each request as its script says: with all bytes, or with fewer than it has promised.</summary>
sealed class FileServer : IDisposable
{
    readonly HttpListener listener = new();
    readonly Func<Request, Answer?> script;

    public FileServer(Func<Request, Answer?> script)
    {
        this.script = script;
        // Port 0 makes the system pick a free port. The probe has to be closed before the listener
        // can take that port over.
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            Address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}";
        }
        listener.Prefixes.Add(Address + "/");
        listener.Start();
        _ = Serve();
    }

    public string Address { get; }

    public List<Request> Requests { get; } = [];

    public void Dispose() => listener.Close();

    async Task Serve()
    {
        while (listener.IsListening)
            Reply(await listener.GetContextAsync());
    }

    void Reply(HttpListenerContext context)
    {
        var range = context.Request.Headers["Range"];
        // Only the open form of a range is read: "bytes=300-" gives 300, and no header gives 0.
        var request = new Request(context.Request.Url!.AbsolutePath, range == null ? 0 : int.Parse(range["bytes=".Length..].TrimEnd('-')));
        Requests.Add(request);

        using var response = context.Response;
        if (script(request) is not { } answer)
        {
            response.StatusCode = 404;
            return;
        }
        // Stands before the slice, which would throw beyond the end. Empty content ends here too,
        // since 0 >= 0.
        if (request.From >= answer.Content.Length)
        {
            response.StatusCode = 416;
            return;
        }

        var rest = answer.Content.AsSpan(request.From);
        // Ten bytes asked for from 4 with an EndMark of 2 promise 8 and send 6.
        response.ContentLength64 = rest.Length + answer.EndMark;
        if (request.From > 0)
        {
            response.StatusCode = 206;
            response.AddHeader("Content-Range", $"bytes {request.From}-{answer.Content.Length - 1}/{answer.Content.Length}");
        }

        if (answer.BreaksAfter is not { } few)
        {
            response.OutputStream.Write(rest);
            return;
        }
        response.OutputStream.Write(rest[..few]);
        // Sends the few bytes on their way before Abort cuts the connection.
        response.OutputStream.Flush();
        response.Abort();
    }

    public readonly record struct Request(string Path, int From = 0);

    /// <param name="EndMark">How many bytes would have to follow the content.</param>
    public sealed record Answer(byte[] Content, int? BreaksAfter = null, int EndMark = 0);
}
