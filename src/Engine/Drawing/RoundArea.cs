using System.Numerics;

namespace Ginkgo;

/// <summary>A rectangle with round corners somewhere in the world; what lies outside of it is cut smoothly.</summary>
/// <param name="ToMiddle">From the world to the space of the rectangle, counted from its middle.</param>
readonly record struct RoundArea(Matrix4x4 ToMiddle, Vector2 HalfSize, float CornerRadius)
{
    public static RoundArea Of(RectTransform transform, float cornerRadius)
    {
        var rect = transform.Rect;
        Matrix4x4.Invert(transform.World, out var toLocal);
        var toMiddle = toLocal * Matrix4x4.CreateTranslation(new(-rect.Center, 0));
        return new(toMiddle, rect.Size / 2, MathF.Min(cornerRadius, MathF.Min(rect.Width, rect.Height) / 2));
    }
}
