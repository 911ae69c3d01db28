using System.Buffers.Binary;
using System.Collections.Concurrent;
using Google.Protobuf;
using Protocol;

namespace Game;

/// <summary>Puts messages into frames and takes them out again: a header of 14 bytes, big-endian, then the message.</summary>
public static class ProtobuffMerge
{
    static readonly ConcurrentDictionary<Type, int> ids = new();

    /// <summary>The game server that matchmaking has chosen; all later frames name it, those to the hall too.</summary>
    public static int gameServerId { get; set; }

    /// <param name="messageType">Counts for nothing: the class name says which message it is.</param>
    public static byte[] GetBytes(IMessage message, int messageType = 0, byte serverType = FrameFormat.Hall)
    {
        var id = GetId(message.GetType());
        Helper.Info($"发送队列: {id}");
        var size = message.CalculateSize();
        var frame = new byte[FrameFormat.HeaderLength + size];
        BinaryPrimitives.WriteInt32BigEndian(frame, id);
        BinaryPrimitives.WriteInt32BigEndian(frame.AsSpan(4), size + 2);
        frame[8] = FrameFormat.Marker;
        frame[9] = serverType;
        BinaryPrimitives.WriteInt32BigEndian(frame.AsSpan(10), gameServerId);
        message.WriteTo(frame.AsSpan(FrameFormat.HeaderLength));
        return frame;
    }

    public static byte[] GetBytesNoHead(IMessage message) => message.ToByteArray();

    public static T ToMessage<T>(byte[] frame) where T : IMessage, new()
    {
        var message = new T();
        ToMessage(message, frame);
        return message;
    }

    public static void ToMessage(IMessage message, byte[] frame) => message.MergeFrom(frame.AsSpan(FrameFormat.HeaderLength));

    public static T ToMessageNoHead<T>(byte[] bytes) where T : IMessage, new()
    {
        var message = new T();
        ToMessageNoHead(message, bytes);
        return message;
    }

    public static void ToMessageNoHead(IMessage message, byte[] bytes) => message.MergeFrom(bytes);

    /// <summary>Turns an integer's bytes from the machine's order into that of the line, or back, in place.</summary>
    public static byte[] Reverse(byte[] bytes)
    {
        Array.Reverse(bytes);
        return bytes;
    }

    /// <summary>
    /// The number in a class name such as LoginReq_103.
    /// Reading it from the message's descriptor would load whole message files.
    /// </summary>
    public static int GetId(Type message) => ids.GetOrAdd(message, static type =>
        int.TryParse(type.Name.Split('_').ElementAtOrDefault(1), out var id)
            ? id
            : throw new ArgumentException($"{type.Name} has no number and only travels inside other messages"));
}
