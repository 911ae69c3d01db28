using Quorvel.Core.Help;
using Quorvel.Core.IO;

namespace Quorvel.Core.Serialization;

/// <summary>
/// Tables in the open format that programs in many languages read.
/// The common interface can't serve them, since it takes any type.
/// </summary>
public sealed class FlatBufferSerializer : ISerializer
{
    /// <summary>Reads the rest of the stream. Damage further in shows only when that part is looked at.</summary>
    public T Deserialize<T>(Stream stream) where T : class, ITable<T> => T.Serializer.Parse(stream.GetBytes());

    public Stream Serialize<T>(T source) where T : class, ITable<T> => T.Serializer.Write(source).AsStream();

    Stream ISerializer.Serialize<T>(T source) => throw new NotImplementedException();

    T? ISerializer.Deserialize<T>(Stream stream) where T : default => throw new NotImplementedException();
}
