using System.Net.WebSockets;
using System.Threading.Channels;
using Protocol;

namespace Practice.Gateway;

/// <summary>The connection to one client. Frames leave one after the other, however many hands send.</summary>
public sealed class Line(WebSocket socket, TimeSpan longestSilence, TimeProvider clock)
{
    /// <summary>Requests that may wait for their turn. Whoever asks faster is read more slowly, so that all clients take turns.</summary>
    const int MostRequests = 2;

    /// <summary>Bytes that may wait for a client that doesn't read them.</summary>
    const int MostUnsent = 8 << 20;

    readonly SemaphoreSlim room = new(MostRequests);
    readonly Channel<byte[]> outgoing = Channel.CreateUnbounded<byte[]>(new() { SingleReader = true });
    readonly CancellationTokenSource cut = new(Timeout.InfiniteTimeSpan, clock);

    long unsent;

    public void Send(byte[] frame)
    {
        if (Interlocked.Add(ref unsent, frame.Length) > MostUnsent)
            Cut();
        else
            outgoing.Writer.TryWrite(frame);
    }

    /// <summary>Closes after what has been sent so far.</summary>
    public void Close() => outgoing.Writer.TryComplete();

    /// <summary>Breaks off at once, as a lost network does.</summary>
    public void Cut() => cut.Cancel();

    /// <summary>A received frame has its turn, and another one may wait.</summary>
    internal void MakeRoom() => room.Release();

    /// <summary>Hands on each received frame until the line ends, for whatever reason.</summary>
    internal async Task Run(Action<Frame> received)
    {
        var sending = SendAll();
        try
        {
            await ReceiveAll(received);
        }
        catch (Exception exception) when (exception is WebSocketException or OperationCanceledException or IOException)
        {
            // Clients close and let go at once, so an end often arrives as an abort.
        }
        Close();
        await sending;
        socket.Abort();
    }

    async Task SendAll()
    {
        try
        {
            await foreach (var frame in outgoing.Reader.ReadAllAsync(cut.Token))
            {
                await socket.SendAsync(frame, WebSocketMessageType.Binary, endOfMessage: true, cut.Token);
                Interlocked.Add(ref unsent, -frame.Length);
            }
            using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(1));
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, patience.Token);
        }
        catch (Exception exception)
            when (exception is WebSocketException or OperationCanceledException or IOException or ObjectDisposedException)
        {
            cut.Cancel();
        }
    }

    async Task ReceiveAll(Action<Frame> received)
    {
        var buffer = new byte[FrameFormat.LargestFrame + 1];
        while (true)
        {
            // While the hall is busy, the client's frames wait and nobody is silent.
            cut.CancelAfter(longestSilence);
            var length = 0;
            ValueWebSocketReceiveResult part;
            do
            {
                part = await socket.ReceiveAsync(buffer.AsMemory(length), cut.Token);
                length += part.Count;
                if (part.MessageType == WebSocketMessageType.Close || length > FrameFormat.LargestFrame)
                    return;
            }
            while (!part.EndOfMessage);

            if (!Frame.TryRead(buffer.AsSpan(0, length).ToArray(), out var frame))
                return;
            cut.CancelAfter(Timeout.InfiniteTimeSpan);
            await room.WaitAsync(cut.Token);
            received(frame);
        }
    }
}
