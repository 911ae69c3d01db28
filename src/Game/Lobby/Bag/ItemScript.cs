using System.Text.Json;
using Game.Data;

namespace Game.Hall;

/// <summary>What a row of the item table says about using the thing.</summary>
/// <param name="Gifts">What is inside.</param>
/// <param name="Needed">The level, or the days in the bag, from which it can be used; 0 for at once.</param>
/// <param name="Experience">What one piece teaches.</param>
public sealed record ItemScript(IReadOnlyList<Reward> Gifts, int Needed = 0, long Experience = 0)
{
    static readonly ItemScript empty = new([]);

    /// <summary>A row whose script makes no sense has no condition and no contents.</summary>
    public static ItemScript Of(int item)
    {
        if (!DataManager.Instance.ItemTable.TryGetValue(item, out var row) || row.funScript == "")
            return empty;
        try
        {
            using var script = JsonDocument.Parse(row.funScript);
            return new(
                script.RootElement.TryGetProperty("gift", out var gifts) ? Reward.ReadAll(gifts) : [],
                (int)(Number("needNum") ?? 0), Number("exp") ?? 0);

            long? Number(string name) =>
                script.RootElement.TryGetProperty(name, out var value) && long.TryParse(value.ToString(), out var number)
                    ? number
                    : null;
        }
        catch (Exception unreadable) when (unreadable is JsonException or InvalidOperationException)
        {
            Log.Warning($"the script of item {item} can't be read: {unreadable.Message}");
            return empty;
        }
    }
}
