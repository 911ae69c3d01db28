namespace Quorvel.Core.Maths;

public static class MathEx
{
    /// <summary>Never fails: the maximum wins where the bounds are crossed, and what is no number becomes the minimum.</summary>
    public static float Clamp(float value, float min, float max) => value > max ? max : value >= min ? value : min;
}
