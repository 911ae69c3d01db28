using System.Numerics;

namespace Ginkgo;

public enum Axis
{
    Horizontal,
    Vertical,
}

public static class AxisParts
{
    /// <summary>The part of a vector along this axis.</summary>
    public static float Of(this Axis axis, Vector2 vector) => axis == Axis.Horizontal ? vector.X : vector.Y;

    /// <summary>The two borders that lie along this axis, the one where rows and columns begin first.</summary>
    public static (float Begin, float End) Of(this Axis axis, Borders borders) =>
        axis == Axis.Horizontal ? (borders.Left, borders.Right) : (borders.Top, borders.Bottom);

    /// <summary>How much of the free room lies before what is aligned: 0, a half or 1.</summary>
    public static float Of(this Axis axis, Alignment alignment) =>
        axis == Axis.Horizontal ? alignment.Left() : alignment.Above();
}
