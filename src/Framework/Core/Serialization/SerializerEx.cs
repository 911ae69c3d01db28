using Google.Protobuf;

namespace Quorvel.Core.Serialization;

/// <summary>The serializers as methods of values and streams. A stream that is read here is closed here.</summary>
public static class SerializerEx
{
    public static Stream SerializeBytes<T>(this T obj) => Serializer.Binary.Serialize(obj);

    public static T? DeserializeBytes<T>(this Stream stream)
    {
        using (stream)
            return Serializer.Binary.Deserialize<T>(stream);
    }

    public static string SerializeJson<T>(this T obj) => Serializer.Json.Serialize(obj);

    public static T? DeserializeJson<T>(this string json) => Serializer.Json.Deserialize<T>(json);

    public static Stream SerializeProtobuf<T>(this T obj) where T : IMessage<T> => Serializer.Protobuf.Serialize(obj);

    public static T DeserializeProtobuf<T>(this Stream stream) where T : IMessage<T>, new()
    {
        using (stream)
            return Serializer.Protobuf.Deserialize<T>(stream);
    }

    public static Stream SerializeFlatBuffer<T>(this T obj) where T : class, ITable<T> => Serializer.FlatBuffer.Serialize(obj);

    public static T DeserializeFlatBuffer<T>(this Stream stream) where T : class, ITable<T>
    {
        using (stream)
            return Serializer.FlatBuffer.Deserialize<T>(stream);
    }
}
