namespace Game.Data;

/// <summary>Marks a field that names a picture. With patterns such as "HeadIMG_{0}" its value is a part of the names.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SpriteAttribute(params string[] patterns) : Attribute
{
    public IReadOnlyList<string> Patterns => patterns.Length > 0 ? patterns : ["{0}"];
}
