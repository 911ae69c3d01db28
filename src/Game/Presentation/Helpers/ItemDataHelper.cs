using Newtonsoft.Json.Linq;

namespace Game;

/// <summary>Reads rewards as texts. What can't be read is logged, and gives nothing.</summary>
public sealed class ItemDataHelper
{
    /// <summary>Reads a reward list, or a single reward that stands without one.</summary>
    public List<PropItemData?>? GetPropDataList(string jsonStr) => Read<List<PropItemData?>>(jsonStr, json => json switch
    {
        JArray list => [.. list.Select(reward => GetPropData($"{reward}"))],
        JObject => [GetPropData(jsonStr)],
        _ => throw new FormatException("neither a reward nor a list"),
    });

    public PropItemData? GetPropData(string jsonStr) =>
        Read(jsonStr, json => new PropItemData($"{json["type"]}", $"{json["num"]}", $"{json["id"]}", $"{json["lv"]}", $"{json["day"]}"));

    static T? Read<T>(string text, Func<JToken, T> read) where T : class
    {
        try
        {
            return read(JToken.Parse(text));
        }
        catch (Exception)
        {
            Helper.Info($"JsonError: {text}");
            return null;
        }
    }
}
