namespace Ginkgo;

/// <summary>Four distances from the edges of a rectangle.</summary>
public record struct Borders(float Left, float Top, float Right, float Bottom)
{
    public readonly float Width => Left + Right;
    public readonly float Height => Top + Bottom;

    public static Borders operator *(Borders borders, float times) =>
        new(borders.Left * times, borders.Top * times, borders.Right * times, borders.Bottom * times);

    /// <summary>The rectangle that reaches this much further on each side.</summary>
    public readonly Rect Around(Rect rect) => new(rect.X - Left, rect.Y - Bottom, rect.Width + Width, rect.Height + Height);
}
