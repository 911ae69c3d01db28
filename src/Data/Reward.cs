using System.Text.Json;

namespace Game.Data;

/// <summary>An entry of a reward list: so many of a thing, perhaps at a level, for some days, or by a chance.</summary>
public readonly record struct Reward(int Type, int Id, int Num, int Lv = 1, int Day = -1, int Weight = 0)
{
    public static Reward Gold(int amount) => new(ItemType.DATA_JSON_TYPE_MONEY, ItemType.DATA_JSON_TYPE_MONEY, amount);

    public static Reward Jewels(int amount) => new(ItemType.DATA_JSON_TYPE_JEWEL, ItemType.DATA_JSON_TYPE_JEWEL, amount);

    /// <summary>The beads by which pets grow.</summary>
    public static Reward Jade(int amount) => new(ItemType.DATA_JSON_TYPE_PETCOIN, ItemType.DATA_JSON_TYPE_PETCOIN, amount);

    /// <summary>A thing of the bag.</summary>
    public static Reward Item(int id, int count = 1) => new(ItemType.DATA_JSON_TYPE_ITEM, id, count);

    /// <summary>A companion, for good.</summary>
    public static Reward Role(int id) => new(ItemType.DATA_JSON_TYPE_ROLE, id, 1);

    public static Reward Garment(int id) => new(ItemType.DATA_JSON_TYPE_CLOTHING, id, 1);

    /// <summary>An animal for the yard.</summary>
    public static Reward Pet(int kind) => new(ItemType.DATA_JSON_TYPE_PET_ID, kind, 1);

    /// <summary>What comes in place of a thing that can be had only once, for whoever has it.</summary>
    public static Reward GoldInstead(int quality) => Gold(2000 * Math.Max(1, quality));

    /// <summary>The first entry of a list, or an empty one.</summary>
    public static Reward First(string json) => ReadAll(json).FirstOrDefault();

    /// <summary>Reads a list, or a single entry that stands without one.</summary>
    /// <param name="asTold">Takes the chances that players are told, where they are others than those by which things are drawn.</param>
    public static IReadOnlyList<Reward> ReadAll(string json, bool asTold = false)
    {
        if (string.IsNullOrWhiteSpace(json))
            return [];

        using var document = JsonDocument.Parse(json);
        return ReadAll(document.RootElement, asTold);
    }

    public static IReadOnlyList<Reward> ReadAll(JsonElement json, bool asTold = false) => json.ValueKind switch
    {
        JsonValueKind.Array => [.. json.EnumerateArray().SelectMany(entry => ReadIfSound(entry, asTold))],
        JsonValueKind.Object => [.. ReadIfSound(json, asTold)],
        _ => [],
    };

    /// <summary>An entry that can't be read costs only itself.</summary>
    static Reward[] ReadIfSound(JsonElement entry, bool asTold)
    {
        try
        {
            return [Read(entry, asTold)];
        }
        catch (Exception unreadable) when (unreadable is FormatException or OverflowException or InvalidOperationException)
        {
            return [];
        }
    }

    static Reward Read(JsonElement entry, bool asTold)
    {
        var weight = Number("weight", 0);
        return new(Number("type", 0), Number("id", 0), Number("num", 0), Number("lv", 1), Number("day", -1), asTold ? Number("weight2", weight) : weight);

        int Number(string name, int absent) =>
            entry.TryGetProperty(name, out var value) ? int.Parse(value.ToString()) : absent;
    }
}
