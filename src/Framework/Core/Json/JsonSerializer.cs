using Quorvel.Core.Help;
using Quorvel.Core.IO;
using Quorvel.Core.Serialization;

namespace Quorvel.Core.Json;

/// <summary>JSON as text or as a UTF-8 stream.</summary>
public sealed class JsonSerializer : ISerializer
{
    public string Serialize(object? source) => JsonConvert.Serialize(source);

    public T? Deserialize<T>(string json) => JsonConvert.Deserialize<T>(json);

    Stream ISerializer.Serialize<T>(T source) => Serialize(source).ToStream();

    T? ISerializer.Deserialize<T>(Stream stream) where T : default => Deserialize<T>(stream.GetString());
}
