using System.Buffers.Binary;
using System.Net.WebSockets;
using Google.Protobuf;

namespace Practice.Tests;

/// <summary>A client that speaks the frame format by hand, so that a mistake of the server's own code shows.</summary>
sealed class TestClient : IAsyncDisposable
{
    const int Refused = 2;

    readonly ClientWebSocket socket = new();

    public static Task<TestClient> Connect(PracticeServer server, string? origin = null) => Connect(server.Address, origin);

    /// <summary>Connects to a server that may still be starting.</summary>
    public static async Task<TestClient> ConnectInTime(Uri address)
    {
        for (var limit = Patience(); ; await Task.Delay(50, limit))
        {
            try
            {
                return await Connect(address);
            }
            catch (WebSocketException) when (!limit.IsCancellationRequested)
            {
            }
        }
    }

    public static async Task<TestClient> Connect(Uri address, string? origin = null)
    {
        var client = new TestClient();
        client.socket.Options.Proxy = null;
        if (origin != null)
            client.socket.Options.SetRequestHeader("Origin", origin);
        await client.socket.ConnectAsync(new($"ws://{address.Authority}/gateway"), Patience());
        return client;
    }

    /// <summary>Sends a message by the number that ends its name, to the hall or to the card table.</summary>
    public Task Send(IMessage message)
    {
        const int FirstOfCardTable = 100_000;
        var (id, payload) = (IdOf(message.GetType()), message.ToByteArray());
        var frame = new byte[14 + payload.Length];
        BinaryPrimitives.WriteInt32BigEndian(frame, id);
        BinaryPrimitives.WriteInt32BigEndian(frame.AsSpan(4), payload.Length + 2);
        (frame[8], frame[9]) = (0x65, (byte)(id < FirstOfCardTable ? 1 : 2));
        payload.CopyTo(frame, 14);
        return SendRaw(frame);
    }

    public Task SendRaw(byte[] bytes) => socket.SendAsync(bytes, WebSocketMessageType.Binary, true, Patience());

    /// <summary>The next message; null when the server has hung up.</summary>
    public async Task<(int Id, byte[] Payload)?> Receive()
    {
        var buffer = new byte[200_000];
        var length = 0;
        WebSocketReceiveResult part;
        do
        {
            try
            {
                part = await socket.ReceiveAsync(new ArraySegment<byte>(buffer, length, buffer.Length - length), Patience());
            }
            catch (WebSocketException)
            {
                return null;
            }
            if (part.MessageType == WebSocketMessageType.Close)
                return null;
            length += part.Count;
        }
        while (!part.EndOfMessage);

        Assert.Equal(length - 12, BinaryPrimitives.ReadInt32BigEndian(buffer.AsSpan(4)));
        return (BinaryPrimitives.ReadInt32BigEndian(buffer), buffer[14..length]);
    }

    /// <summary>The next message that isn't talk of the house: that comes when it likes.</summary>
    public async Task<(int Id, byte[] Payload)?> ReceiveAnswer()
    {
        const int Talk = 4101;
        var received = await Receive();
        while (received?.Id == Talk)
            received = await Receive();
        return received;
    }

    /// <summary>The next message is of this kind.</summary>
    public async Task<T> Receive<T>() where T : IMessage<T>, new()
    {
        var received = await ReceiveAnswer();
        Assert.NotNull(received);
        Assert.Equal(IdOf(typeof(T)), received.Value.Id);
        return Read<T>(received.Value.Payload);
    }

    /// <summary>Reads on to the next message of a kind; what comes before it is other news.</summary>
    public async Task<T> Next<T>() where T : IMessage<T>, new() => Read<T>((await Next(IdOf(typeof(T)))).Payload);

    /// <summary>Sends a request and reads on to its answer.</summary>
    public async Task<T> Ask<T>(IMessage request) where T : IMessage<T>, new()
    {
        var (answer, refusal) = await Try<T>(request);
        Assert.True(answer != null, $"refused with text {refusal}: {request}");
        return answer;
    }

    /// <summary>The answer to a request, or the number of the text with which it is refused.</summary>
    public async Task<(T? Answer, int Refusal)> Try<T>(IMessage request) where T : IMessage<T>, new()
    {
        await Send(request);
        var (id, payload) = await Next(IdOf(typeof(T)), Refused);
        return id == IdOf(typeof(T)) ? (Read<T>(payload), 0) : (default, Read<ClientMessage.ErrorResp_2>(payload).Info.Id);
    }

    /// <summary>The number of the text with which a request is refused.</summary>
    public async Task<int> Refusal(IMessage request) => (await Ask<ClientMessage.ErrorResp_2>(request)).Info.Id;

    /// <summary>The same number, and no news before it, since nothing has changed.</summary>
    public async Task<int> RefusalAtOnce(IMessage request)
    {
        await Send(request);
        return (await Receive<ClientMessage.ErrorResp_2>()).Info.Id;
    }

    /// <summary>Whether a request is answered, and not refused.</summary>
    public async Task<bool> Gets(IMessage request)
    {
        await Send(request);
        return (await Next(IdOf(request.GetType()), Refused)).Id != Refused;
    }

    async Task<(int Id, byte[] Payload)> Next(params int[] kinds)
    {
        var others = new List<string>();
        try
        {
            while (await Receive() is var (id, payload))
            {
                if (kinds.Contains(id))
                    return (id, payload);
                others.Add(id == Refused ? $"a refusal with text {Read<ClientMessage.ErrorResp_2>(payload).Info.Id}" : $"{id}");
            }
        }
        catch (OperationCanceledException)
        {
            throw new TimeoutException($"{kinds[0]} hasn't come. What came: {string.Join(", ", others)}");
        }
        throw new IOException($"the server has hung up before {kinds[0]}. What came: {string.Join(", ", others)}");
    }

    static T Read<T>(byte[] payload) where T : IMessage<T>, new() => new MessageParser<T>(() => new T()).ParseFrom(payload);

    /// <summary>The number that ends a message's name.</summary>
    public static int IdOf(Type message) => int.Parse(message.Name.Split('_')[^1]);

    public async Task<PlayerMessage.MsgPlayer> LogIn(string account)
    {
        await Send(new EngineMessage.LoginReq_103 { Channel = "cft", PlayerId = account });
        return (await Receive<EngineMessage.LoginResp_103>()).MsgPlayer;
    }

    public ValueTask DisposeAsync()
    {
        socket.Dispose();
        return default;
    }

    /// <summary>Long enough for a machine that does much else.</summary>
    static CancellationToken Patience() => new CancellationTokenSource(TimeSpan.FromSeconds(60)).Token;
}
