using System.Numerics;

namespace Quorvel.Core.Maths;

public static class NumberEx
{
    public static Number<T> ToNumber<T>(this T value) where T : struct, INumber<T> => new(value);
}
