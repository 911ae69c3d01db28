using System.Numerics;

namespace Quorvel.Core.Maths;

public static class MathEx
{
    /// <summary>Never fails: the maximum wins where the bounds are crossed, and what is no number becomes the minimum.</summary>
    public static float Clamp(float value, float min, float max) => value > max ? max : value >= min ? value : min;

    public static Number<T> Clamp<T>(Number<T> value, Number<T> min, Number<T> max) where T : struct, INumber<T> =>
        value > max ? max : value < min ? min : value;

    /// <summary>So many bytes, in the unit that suits them.</summary>
    public static string ToSize(int value, int decimalPlaces) => ToSize(value.ToNumber(), decimalPlaces);

    public static string ToSize<T>(Number<T> value, int decimalPlaces) where T : struct, INumber<T> =>
        ToString(value, decimalPlaces, Suffix.Size);

    public static string ToString(int value, int decimalPlaces, Suffix suffix) => ToString(value.ToNumber(), decimalPlaces, suffix);

    public static string ToString(long value, int decimalPlaces, Suffix suffix) => ToString(value.ToNumber(), decimalPlaces, suffix);

    public static string ToString<T>(Number<T> value, int decimalPlaces, Suffix suffix) where T : struct, INumber<T> =>
        suffix.ToString(value, decimalPlaces);
}
