using System.Numerics;

namespace Quorvel.Core.Maths;

/// <summary>A number that never fails in arithmetic: whole ones wrap round, and divided by nothing they give 0.</summary>
public readonly struct Number<T>(T value) : IComparable, IComparable<Number<T>>, IEquatable<Number<T>> where T : struct, INumber<T>
{
    static readonly bool isWhole = T.One / (T.One + T.One) == T.Zero;

    readonly T _value = value;

    public static Number<T> Zero => T.Zero;

    public T TypedValue => _value;

    public Number<T> Add(Number<T> b) => _value + b._value;

    public Number<T> Subtract(Number<T> b) => _value - b._value;

    public Number<T> Multiply(Number<T> b) => _value * b._value;

    public Number<T> Divide(Number<T> b)
    {
        if (isWhole && T.IsZero(b._value))
            return Zero;
        // The smallest number has no positive twin, and the processor refuses to look for it.
        return isWhole && T.IsNegative(b._value) && b._value == -T.One ? Negative() : _value / b._value;
    }

    public Number<T> Negative() => -_value;

    public static implicit operator Number<T>(T value) => new(value);
    public static implicit operator T(Number<T> number) => number._value;
    public static Number<T> operator +(Number<T> a, Number<T> b) => a.Add(b);
    public static Number<T> operator -(Number<T> a, Number<T> b) => a.Subtract(b);
    public static Number<T> operator *(Number<T> a, Number<T> b) => a.Multiply(b);
    public static Number<T> operator /(Number<T> a, Number<T> b) => a.Divide(b);
    public static Number<T> operator -(Number<T> a) => a.Negative();
    public static Number<T> operator +(Number<T> a) => a;
    public static bool operator >(Number<T> a, Number<T> b) => a.CompareTo(b) > 0;
    public static bool operator <(Number<T> a, Number<T> b) => a.CompareTo(b) < 0;
    public static bool operator ==(Number<T> a, Number<T> b) => a.Equals(b);
    public static bool operator !=(Number<T> a, Number<T> b) => !a.Equals(b);

    public static explicit operator byte(Number<T> number) => number.ToWhole<byte>();
    public static explicit operator sbyte(Number<T> number) => number.ToWhole<sbyte>();
    public static explicit operator short(Number<T> number) => number.ToWhole<short>();
    public static explicit operator ushort(Number<T> number) => number.ToWhole<ushort>();
    public static explicit operator int(Number<T> number) => number.ToWhole<int>();
    public static explicit operator uint(Number<T> number) => number.ToWhole<uint>();
    public static explicit operator long(Number<T> number) => number.ToWhole<long>();
    public static explicit operator float(Number<T> number) => float.CreateChecked(number._value);
    public static explicit operator double(Number<T> number) => double.CreateChecked(number._value);
    public static explicit operator decimal(Number<T> number) => decimal.CreateChecked(number._value);

    /// <summary>What is no number is equal to itself and below all others.</summary>
    public int CompareTo(Number<T> other) => _value.CompareTo(other._value);

    public int CompareTo(object? obj) => obj switch
    {
        null => 1,
        Number<T> other => CompareTo(other),
        _ => throw new ArgumentException("A Number object is required for comparison."),
    };

    public bool Equals(Number<T> other) => _value.Equals(other._value);

    public override bool Equals(object? obj) => obj is Number<T> other && Equals(other);

    public override int GetHashCode() => _value.GetHashCode();

    public override string ToString() => $"{_value}";

    /// <summary>Halves go to the even neighbour; what doesn't fit is an error.</summary>
    TWhole ToWhole<TWhole>() where TWhole : struct, INumber<TWhole> =>
        isWhole ? TWhole.CreateChecked(_value) : TWhole.CreateChecked(Math.Round(double.CreateChecked(_value)));
}
