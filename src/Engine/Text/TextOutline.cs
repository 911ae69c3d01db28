namespace Ginkgo;

/// <summary>A line round each letter, outside of it.</summary>
public readonly record struct TextOutline(TextGradient Colors, float Width)
{
    public TextOutline(Color color, float width) : this(new TextGradient(new(color)), width) { }
}
