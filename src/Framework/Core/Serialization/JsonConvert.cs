using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newton = Newtonsoft.Json.JsonConvert;

namespace Quorvel.Core.Serialization;

/// <summary>JSON texts, written indented; an object that leads back to itself is left out there.</summary>
public static class JsonConvert
{
    public static string Serialize(object? value) =>
        Newton.SerializeObject(value, Formatting.Indented,
            new JsonSerializerSettings { ReferenceLoopHandling = ReferenceLoopHandling.Ignore });

    public static T? Deserialize<T>(string value) => Newton.DeserializeObject<T>(value);

    /// <summary>The text as a tree. What looks like a date becomes one.</summary>
    public static JToken Deserialize(string value) => JToken.Parse(value);
}
