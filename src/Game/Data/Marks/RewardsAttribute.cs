namespace Game.Data;

/// <summary>Marks a field that holds a reward list, or a JSON object with such a list in one member.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RewardsAttribute(string? member = null) : Attribute
{
    public string? Member => member;
}
