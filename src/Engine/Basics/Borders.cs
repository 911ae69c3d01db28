namespace Ginkgo;

/// <summary>Four distances from the edges of a rectangle.</summary>
public record struct Borders(float Left, float Top, float Right, float Bottom)
{
    public readonly float Width => Left + Right;
    public readonly float Height => Top + Bottom;

    /// <summary>The rectangle that reaches this much further on each side.</summary>
    public readonly Rect Around(Rect rect) => new(rect.X - Left, rect.Y - Bottom, rect.Width + Width, rect.Height + Height);
}
