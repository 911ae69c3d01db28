using Quorvel.Core.Json;

namespace Quorvel.Core.Serialization;

/// <summary>The ready serializers, one for each format.</summary>
public static class Serializer
{
    /// <summary>Table files.</summary>
    public static BinarySerializer Binary { get; } = new();

    public static JsonSerializer Json { get; } = new();

    public static ProtobufSerializer Protobuf { get; } = new();

    /// <summary>Tables such as the list of all assets.</summary>
    public static FlatBufferSerializer FlatBuffer { get; } = new();
}
