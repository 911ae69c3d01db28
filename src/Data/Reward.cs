using System.Globalization;
using System.Text.Json;

namespace Game.Data;

/// <summary>An entry of a reward list: so many of a thing, perhaps at a level, for some days, or by a chance.</summary>
public readonly record struct Reward(int Type, int Id, long Num, int Lv = 1, int Day = -1, int Weight = 0)
{
    public static Reward Gold(long amount) => new(ItemType.DATA_JSON_TYPE_MONEY, ItemType.DATA_JSON_TYPE_MONEY, amount);

    public static Reward Jewels(long amount) => new(ItemType.DATA_JSON_TYPE_JEWEL, ItemType.DATA_JSON_TYPE_JEWEL, amount);

    /// <summary>The beads by which pets grow.</summary>
    public static Reward Jade(long amount) => new(ItemType.DATA_JSON_TYPE_PETCOIN, ItemType.DATA_JSON_TYPE_PETCOIN, amount);

    /// <summary>A thing of the bag.</summary>
    public static Reward Item(int id, long count = 1) => new(ItemType.DATA_JSON_TYPE_ITEM, id, count);

    /// <summary>A companion, for good.</summary>
    public static Reward Role(int id) => new(ItemType.DATA_JSON_TYPE_ROLE, id, 1);

    public static Reward Garment(int id) => new(ItemType.DATA_JSON_TYPE_CLOTHING, id, 1);

    /// <summary>An animal for the yard.</summary>
    public static Reward Pet(int kind) => new(ItemType.DATA_JSON_TYPE_PET_ID, kind, 1);

    /// <summary>What comes in place of a thing that can be had only once, for whoever has it.</summary>
    public static Reward GoldInstead(int quality) => Gold(2000 * Math.Max(1, quality));

    /// <summary>The first entry of a list, or an empty one.</summary>
    public static Reward First(string json) => ReadAll(json).FirstOrDefault();

    /// <summary>Reads a list, or a single entry that stands without one. A text that makes no sense holds nothing.</summary>
    /// <param name="asTold">Takes the chances that players are told, where they are others than those by which things are drawn.</param>
    public static IReadOnlyList<Reward> ReadAll(string json, bool asTold = false)
    {
        if (string.IsNullOrWhiteSpace(json))
            return [];

        try
        {
            using var document = JsonDocument.Parse(json);
            return ReadAll(document.RootElement, asTold);
        }
        catch (JsonException)
        {
            return [];
        }
    }

    public static IReadOnlyList<Reward> ReadAll(JsonElement json, bool asTold = false) => json.ValueKind switch
    {
        JsonValueKind.Array => [.. json.EnumerateArray().Select(entry => Read(entry, asTold))],
        JsonValueKind.Object => [Read(json, asTold)],
        _ => [],
    };

    /// <summary>An entry that can't be read costs only itself: it stays empty, since in some lists the places count.</summary>
    static Reward Read(JsonElement entry, bool asTold)
    {
        try
        {
            var weight = Whole("weight", 0);
            return new(Whole("type", 0), Whole("id", 0), Number("num", 0), Whole("lv", 1), Whole("day", -1),
                asTold ? Whole("weight2", weight) : weight);
        }
        catch (Exception unreadable) when (unreadable is FormatException or OverflowException or InvalidOperationException)
        {
            return default;
        }

        int Whole(string name, int absent) => checked((int)Number(name, absent));

        long Number(string name, long absent) =>
            entry.TryGetProperty(name, out var value)
                ? long.Parse(value.ToString(), NumberStyles.Float, CultureInfo.InvariantCulture)
                : absent;
    }
}
