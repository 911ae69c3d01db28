using System.Numerics;

namespace Ginkgo;

/// <summary>A second look of the letters behind them.</summary>
public readonly record struct TextShadow(TextGradient Colors, Vector2 Offset)
{
    public TextShadow(Color color, Vector2 offset) : this(new TextGradient(new(color)), offset) { }
}
