using System.Numerics;

namespace Ginkgo;

/// <summary>A rectangle by its lower left corner and its size; y points up.</summary>
public record struct Rect(float X, float Y, float Width, float Height)
{
    public static Rect FromCorners(Vector2 min, Vector2 max) => new(min.X, min.Y, max.X - min.X, max.Y - min.Y);

    public readonly Vector2 Min => new(X, Y);
    public readonly Vector2 Max => new(X + Width, Y + Height);
    public readonly Vector2 Size => new(Width, Height);
    public readonly Vector2 Center => new(X + Width / 2, Y + Height / 2);
    public readonly float Right => X + Width;
    public readonly float Top => Y + Height;

    public readonly bool Contains(Vector2 point) =>
        point.X >= X && point.X < Right && point.Y >= Y && point.Y < Top;

    public readonly bool Holds(Rect other) =>
        other.X >= X && other.Right <= Right && other.Y >= Y && other.Top <= Top;

    public readonly bool Overlaps(Rect other) =>
        other.X < Right && X < other.Right && other.Y < Top && Y < other.Top;

    /// <summary>The part that both share; its size is never negative.</summary>
    public readonly Rect Intersect(Rect other)
    {
        var min = Vector2.Max(Min, other.Min);
        return FromCorners(min, Vector2.Max(min, Vector2.Min(Max, other.Max)));
    }

    /// <summary>The smallest rectangle that also holds a point.</summary>
    public readonly Rect With(Vector2 point) => FromCorners(Vector2.Min(Min, point), Vector2.Max(Max, point));
}
