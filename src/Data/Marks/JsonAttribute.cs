namespace Game.Data;

/// <summary>Marks a text that must be JSON.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class JsonAttribute : Attribute;
