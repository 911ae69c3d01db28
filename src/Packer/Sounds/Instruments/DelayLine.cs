namespace Packer.Sounds;

/// <summary>Remembers what was written, up to so many samples ago.</summary>
struct DelayLine(double longest)
{
    readonly double[] values = new double[(int)BitOperations.RoundUpToPowerOf2((uint)longest + 4)];
    int end;

    public void Write(double value) => values[end++ & values.Length - 1] = value;

    /// <summary>The value so many samples ago, between two of them by a cubic through four.</summary>
    public readonly double Read(double delay)
    {
        var whole = (int)delay;
        var t = delay - whole;
        var i = end - whole + 1;
        double inner = t * (t - 1), outer = (t + 1) * (t - 2);
        return values[i - 1 & values.Length - 1] * outer * (t - 1) / 2 - values[i & values.Length - 1] * inner * (t - 2) / 6
            - values[i - 2 & values.Length - 1] * outer * t / 2 + values[i - 3 & values.Length - 1] * inner * (t + 1) / 6;
    }
}
