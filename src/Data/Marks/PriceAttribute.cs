namespace Game.Data;

/// <summary>Marks a field that holds a price: a single amount of one currency.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PriceAttribute : Attribute;
