namespace Game.Data;

/// <summary>Marks a text that has only one field for both scripts. Its Simplified form stands in the string table.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TextAttribute : Attribute;
