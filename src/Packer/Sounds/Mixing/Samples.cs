using System.Runtime.InteropServices;

namespace Packer.Sounds;

/// <summary>Sums over long rows of samples, several at a time.</summary>
static class Samples
{
    /// <summary>Adds the values, each times the gain, to the sum.</summary>
    public static void Add(Span<float> sum, ReadOnlySpan<float> values, float gain)
    {
        values = values[..sum.Length];
        var sums = MemoryMarshal.Cast<float, Vector<float>>(sum);
        var many = MemoryMarshal.Cast<float, Vector<float>>(values);
        for (var i = 0; i < sums.Length; i++)
            sums[i] += many[i] * gain;
        for (var i = sums.Length * Vector<float>.Count; i < sum.Length; i++)
            sum[i] += values[i] * gain;
    }

    public static void Scale(Span<float> values, float gain)
    {
        var many = MemoryMarshal.Cast<float, Vector<float>>(values);
        for (var i = 0; i < many.Length; i++)
            many[i] *= gain;
        for (var i = many.Length * Vector<float>.Count; i < values.Length; i++)
            values[i] *= gain;
    }

    /// <summary>Makes the sums of two rows the first of them, and their differences the second.</summary>
    public static void Cross(Span<float> a, Span<float> b)
    {
        var first = MemoryMarshal.Cast<float, Vector<float>>(a);
        var second = MemoryMarshal.Cast<float, Vector<float>>(b);
        for (var i = 0; i < first.Length; i++)
            (first[i], second[i]) = (first[i] + second[i], first[i] - second[i]);
        for (var i = first.Length * Vector<float>.Count; i < a.Length; i++)
            (a[i], b[i]) = (a[i] + b[i], a[i] - b[i]);
    }
}
