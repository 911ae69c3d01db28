namespace Packer.Sounds;

/// <summary>One way through the room and back; in each round the highest tones lose twice as many decibels as the lowest.</summary>
sealed class EchoLine(int length, double gain)
{
    readonly float[] values = new float[length];
    readonly float now = (float)(gain * (1 + gain) / 2), before = (float)(gain * (1 - gain) / 2);
    int place;
    float last;

    /// <summary>Reads the oldest values. They stay until they are overwritten.</summary>
    public void Read(Span<float> output)
    {
        var end = Math.Min(output.Length, values.Length - place);
        Damp(values.AsSpan(place, end), output);
        Damp(values.AsSpan(0, output.Length - end), output[end..]);
    }

    public void Write(ReadOnlySpan<float> input)
    {
        var end = Math.Min(input.Length, values.Length - place);
        input[..end].CopyTo(values.AsSpan(place));
        input[end..].CopyTo(values);
        place = (place + input.Length) % values.Length;
    }

    /// <summary>The mean of each value and the one before, weighed: the lowest tones keep the gain, the highest its square.</summary>
    void Damp(ReadOnlySpan<float> input, Span<float> output)
    {
        if (input.IsEmpty)
            return;
        output = output[..input.Length];
        output.Clear();
        Samples.Add(output, input, now);
        Samples.Add(output[1..], input, before);
        output[0] += before * last;
        last = input[^1];
    }
}
