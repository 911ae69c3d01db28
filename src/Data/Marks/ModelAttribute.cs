namespace Game.Data;

/// <summary>Marks a field that names the template of a figure, a garment or a thing in space.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ModelAttribute : Attribute;
