using System.Text.Json;

namespace Game.Data;

/// <summary>
/// Reads the lists that tables hold as texts, with some numbers by their names in each entry: [{"minIndex":1,"maxIndex":3}].
/// What can't be read is missing.
/// </summary>
public static class NamedNumbers
{
    public static IReadOnlyList<IReadOnlyDictionary<string, int>> Read(string list)
    {
        if (list == "")
            return [];
        try
        {
            using var document = JsonDocument.Parse(list);
            return [.. document.RootElement.EnumerateArray().Select(ReadEntry)];
        }
        catch (Exception unreadable) when (unreadable is JsonException or InvalidOperationException)
        {
            return [];
        }
    }

    static Dictionary<string, int> ReadEntry(JsonElement entry)
    {
        var numbers = new Dictionary<string, int>();
        foreach (var part in entry.EnumerateObject())
        {
            if (int.TryParse(part.Value.ToString(), out var number))
                numbers[part.Name] = number;
        }
        return numbers;
    }
}
