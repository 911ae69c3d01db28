using System.Buffers.Binary;
using System.Net.WebSockets;
using Google.Protobuf;

namespace Practice.Tests;

/// <summary>A client that speaks the frame format by hand, so that a mistake of the server's own code shows.</summary>
sealed class TestClient : IAsyncDisposable
{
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

    public Task Send(int id, IMessage message, byte serverType = 1)
    {
        var payload = message.ToByteArray();
        var frame = new byte[14 + payload.Length];
        BinaryPrimitives.WriteInt32BigEndian(frame, id);
        BinaryPrimitives.WriteInt32BigEndian(frame.AsSpan(4), payload.Length + 2);
        (frame[8], frame[9]) = (0x65, serverType);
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
    public async Task<T> Receive<T>(int id) where T : IMessage<T>, new()
    {
        var received = await ReceiveAnswer();
        Assert.NotNull(received);
        Assert.Equal(id, received.Value.Id);
        return new MessageParser<T>(() => new T()).ParseFrom(received.Value.Payload);
    }

    /// <summary>Reads on to the next message of a kind; what comes before it is other news.</summary>
    public async Task<T> Next<T>() where T : IMessage<T>, new()
    {
        var others = new List<string>();
        try
        {
            while (await Receive() is var (id, payload))
            {
                if (id == IdOf(typeof(T)))
                    return new MessageParser<T>(() => new T()).ParseFrom(payload);
                others.Add(id == 2 ? $"a refusal with text {ClientMessage.ErrorResp_2.Parser.ParseFrom(payload).Info.Id}" : $"{id}");
            }
        }
        catch (OperationCanceledException)
        {
            throw new TimeoutException($"{typeof(T).Name} hasn't come. What came: {string.Join(", ", others)}");
        }
        throw new IOException($"the server has hung up before {typeof(T).Name}. What came: {string.Join(", ", others)}");
    }

    public async Task<T> Ask<T>(IMessage request) where T : IMessage<T>, new()
    {
        await Send(IdOf(request.GetType()), request);
        return await Next<T>();
    }

    /// <summary>The number of the text with which a request is refused.</summary>
    public async Task<int> Refusal(IMessage request) => (await Ask<ClientMessage.ErrorResp_2>(request)).Info.Id;

    /// <summary>Whether a request is answered, and not refused.</summary>
    public async Task<bool> Gets(IMessage request)
    {
        var id = IdOf(request.GetType());
        await Send(id, request);
        while (await Receive() is var (answer, _))
        {
            if (answer == id || answer == 2)
                return answer == id;
        }
        throw new IOException($"the server has hung up before it answered {request}");
    }

    static int IdOf(Type message) => int.Parse(message.Name.Split('_')[^1]);

    public async Task<PlayerMessage.MsgPlayer> LogIn(string account)
    {
        await Send(103, new EngineMessage.LoginReq_103 { Channel = "cft", PlayerId = account });
        return (await Receive<EngineMessage.LoginResp_103>(103)).MsgPlayer;
    }

    public ValueTask DisposeAsync()
    {
        socket.Dispose();
        return default;
    }

    /// <summary>Long enough for a machine that does much else.</summary>
    static CancellationToken Patience() => new CancellationTokenSource(TimeSpan.FromSeconds(60)).Token;
}
