using System.Text.Json;

namespace Game.Data;

/// <summary>Marks a field that holds a reward list, or a JSON object with such a list in one member.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RewardsAttribute(string? member = null) : Attribute
{
    public string? Member => member;

    /// <summary>False where the list is a price, or only repeats what other lists give.</summary>
    public bool Gives { get; init; } = true;

    /// <summary>The list in a value of the field.</summary>
    public IReadOnlyList<Reward> Read(string text)
    {
        if (member is null || text == "")
            return Reward.ReadAll(text);

        using var json = JsonDocument.Parse(text);
        return json.RootElement.TryGetProperty(member, out var list) ? Reward.ReadAll(list) : [];
    }
}
