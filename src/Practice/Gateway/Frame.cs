using System.Buffers.Binary;
using System.Collections.Concurrent;
using Google.Protobuf;
using static Protocol.FrameFormat;

namespace Practice.Gateway;

/// <summary>One message on the line: 14 bytes of header (big-endian), then its protobuf bytes.</summary>
public readonly record struct Frame(int Id, byte ServerType, ReadOnlyMemory<byte> Payload)
{
    /// <summary>For the parts of a message beside its long list.</summary>
    const int RoomForOthers = 4096;

    static readonly ConcurrentDictionary<Type, int> ids = new();

    /// <summary>Reads a received frame; false for anything that isn't exactly one.</summary>
    public static bool TryRead(ReadOnlyMemory<byte> bytes, out Frame frame)
    {
        frame = default;
        var header = bytes.Span;
        if (header.Length is < HeaderLength or > LargestFrame || header[8] != Marker)
            return false;
        // The length counts the payload and two bytes of the header.
        if (BinaryPrimitives.ReadInt32BigEndian(header[4..]) != header.Length - HeaderLength + 2)
            return false;
        frame = new(BinaryPrimitives.ReadInt32BigEndian(header), header[9], bytes[HeaderLength..]);
        return true;
    }

    public static byte[] Write(IMessage message, byte serverType)
    {
        message = Unread.LeaveOut(message);
        var bytes = new byte[HeaderLength + message.CalculateSize()];
        BinaryPrimitives.WriteInt32BigEndian(bytes, IdOf(message.GetType()));
        BinaryPrimitives.WriteInt32BigEndian(bytes.AsSpan(4), bytes.Length - HeaderLength + 2);
        (bytes[8], bytes[9]) = (Marker, serverType);
        message.WriteTo(bytes.AsSpan(HeaderLength));
        return bytes;
    }

    /// <summary>The first entries of a list that may be too long for one message.</summary>
    public static IEnumerable<T> Fitting<T>(IEnumerable<T> entries) where T : IMessage
    {
        const int LongestHead = 6;
        var left = LargestFrame - RoomForOthers;
        return entries.TakeWhile(entry => (left -= entry.CalculateSize() + LongestHead) > 0);
    }

    /// <summary>A message's id is the number that ends its name.</summary>
    public static int IdOf(Type message) => ids.GetOrAdd(message, static type =>
        int.Parse(type.Name.AsSpan(type.Name.LastIndexOf('_') + 1)));
}
