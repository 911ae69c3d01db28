using Google.Protobuf;
using Quorvel.Core.Help;

namespace Quorvel.Core.Json;

/// <summary>Generated protobuf messages. The common interface can't serve them, since it takes any type.</summary>
public sealed class ProtobufSerializer : ISerializer
{
    public Stream Serialize<T>(T source) where T : IMessage<T> => new MemoryStream(source.ToByteArray());

    public T Deserialize<T>(Stream stream) where T : IMessage<T>, new() => Parser<T>.Shared.ParseFrom(stream);

    Stream ISerializer.Serialize<T>(T source) => throw new NotImplementedException();

    T? ISerializer.Deserialize<T>(Stream stream) where T : default => throw new NotImplementedException();

    static class Parser<T> where T : IMessage<T>, new()
    {
        public static readonly MessageParser<T> Shared = new(() => new T());
    }
}
