using System.Net.WebSockets;
using System.Threading.Channels;

namespace Game;

/// <summary>One connection to the gateway, from its first attempt to its end. It is never used again.</summary>
sealed class GatewayConnection
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    /// <summary>The gateway takes no more than one frame in this time.</summary>
    static readonly TimeSpan Pace = TimeSpan.FromMilliseconds(10);

    readonly ClientWebSocket socket = new();
    readonly Channel<byte[]> sending = Channel.CreateUnbounded<byte[]>();
    readonly CancellationTokenSource closed = new();

    /// <summary>The socket calls itself open a moment before it takes anything.</summary>
    volatile bool isOpen;

    public async Task Open(Uri address)
    {
        // A proxy for the network at large knows nothing of this machine.
        if (address.IsLoopback)
            socket.Options.Proxy = null;
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(closed.Token);
        limit.CancelAfter(Patience);
        await socket.ConnectAsync(address, limit.Token).ConfigureAwait(false);
        isOpen = true;
    }

    /// <summary>Sends and receives until one of both fails.</summary>
    public async Task Run(Action<byte[]> received)
    {
        Task[] ways = [Task.Run(() => ReceiveAll(received)), Task.Run(SendAll)];
        await Task.WhenAny(ways).ConfigureAwait(false);
        await closed.CancelAsync().ConfigureAwait(false);
        await Task.WhenAll(ways).ConfigureAwait(false);
    }

    public void Send(byte[] frame) => sending.Writer.TryWrite(frame);

    public void Close()
    {
        // The farewell goes out as far as it can at once; nobody waits for an answer.
        if (isOpen && socket.State is WebSocketState.Open or WebSocketState.CloseReceived)
        {
            socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, CancellationToken.None)
                .ContinueWith(static farewell => farewell.Exception, TaskScheduler.Default);
        }
        closed.Cancel();
        socket.Dispose();
    }

    async Task ReceiveAll(Action<byte[]> received)
    {
        var cutter = new FrameCutter();
        while (true)
        {
            var part = await socket.ReceiveAsync(cutter.Room, closed.Token).ConfigureAwait(false);
            if (part.MessageType == WebSocketMessageType.Close)
                // The missing heartbeat tells soon enough; until then what has arrived can be read in peace.
                await Task.Delay(Timeout.Infinite, closed.Token).ConfigureAwait(false);
            if (part.MessageType == WebSocketMessageType.Binary)
                cutter.Take(part.Count).ForEach(received);
        }
    }

    async Task SendAll()
    {
        await foreach (var frame in sending.Reader.ReadAllAsync(closed.Token).ConfigureAwait(false))
        {
            await socket.SendAsync(frame, WebSocketMessageType.Binary, endOfMessage: true, closed.Token).ConfigureAwait(false);
            await Task.Delay(Pace, Application.Clock, closed.Token).ConfigureAwait(false);
        }
    }
}
