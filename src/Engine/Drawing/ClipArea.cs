using System.Numerics;

namespace Ginkgo;

/// <summary>A rectangle somewhere in the world outside of which nothing shows.</summary>
/// <param name="ToArea">From the world to the space of the rectangle.</param>
/// <param name="IsWindow">It is counted in the world's own units, and needs no cut at its edges: nothing can be drawn beyond them.</param>
readonly record struct ClipArea(Matrix4x4 ToArea, Rect Rect, bool IsWindow = false)
{
    /// <summary>How much of something shows.</summary>
    public enum Share { None, Part, All }

    public static ClipArea Of(RectTransform transform) =>
        new(Matrix4x4.Invert(transform.World, out var toLocal) ? toLocal : default, transform.Rect);

    /// <summary>This area as far as it lies in another one; exact as long as neither is turned against the other.</summary>
    public ClipArea Within(in ClipArea other)
    {
        if (!Matrix4x4.Invert(other.ToArea, out var fromOther))
            return this with { Rect = default };
        return this with { Rect = Rect.Intersect(Bounds(other.Rect, fromOther * ToArea)) };
    }

    /// <summary>How much of a rectangle shows, and the way from its space to this area, whose edges then lie at -1 and 1.</summary>
    public Share Cut(Rect drawn, in Matrix4x4 toWorld, out Matrix3x2 toEdges)
    {
        toEdges = default;
        // A mask that lies outside the one around it has no size left.
        if (Rect.Width <= 0 || Rect.Height <= 0)
            return Share.None;
        if (IsWindow)
            return Rect.Overlaps(Bounds(drawn, toWorld)) ? Share.All : Share.None;
        var toArea = toWorld * ToArea;
        var bounds = Bounds(drawn, toArea);
        if (!Rect.Overlaps(bounds))
            return Share.None;
        if (Rect.Contains(bounds.Min) && bounds.Right <= Rect.Right && bounds.Top <= Rect.Top)
            return Share.All;
        toEdges = new Matrix3x2(toArea.M11, toArea.M12, toArea.M21, toArea.M22, toArea.M41, toArea.M42)
            * Matrix3x2.CreateTranslation(-Rect.Center) * Matrix3x2.CreateScale(new Vector2(2) / Rect.Size);
        return Share.Part;
    }

    /// <summary>The smallest upright rectangle round another one that has been moved.</summary>
    public static Rect Bounds(Rect rect, in Matrix4x4 matrix)
    {
        var (x, y) = (new Vector2(matrix.M11, matrix.M12), new Vector2(matrix.M21, matrix.M22));
        var middle = Vector2.Transform(rect.Center, matrix);
        var reach = Vector2.Abs(x) * rect.Width / 2 + Vector2.Abs(y) * rect.Height / 2;
        return Rect.FromCorners(middle - reach, middle + reach);
    }
}
