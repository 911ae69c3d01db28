namespace Game.Data;

/// <summary>Marks the field, or the fields, by which a row is found: no two rows have the same.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class KeyAttribute : Attribute;
