namespace Packer.Sounds;

/// <summary>The wooden body of an instrument.</summary>
static class Wood
{
    /// <summary>
    /// The way through the wood: three short all-pass echoes. They leave the spectrum as it is, but spread the sharp pulse
    /// of a fresh string over two milliseconds, which takes away the wiry edge and a third of the peak.
    /// </summary>
    public static void Pass(float[] sound, double size)
    {
        foreach (var milliseconds in (double[])[0.29, 0.47, 0.83])
        {
            var line = new float[Math.Max(1, Track.Count(milliseconds * size / 1000))];
            for (var at = 0; at < sound.Length; at += line.Length)
                Pass(sound.AsSpan(at, Math.Min(line.Length, sound.Length - at)), line);
        }
    }

    static void Pass(Span<float> sound, Span<float> line)
    {
        const float Strength = 0.55f;
        for (var i = 0; i < sound.Length; i++)
        {
            var old = line[i];
            line[i] = sound[i] + Strength * old;
            sound[i] = old - Strength * line[i];
        }
    }

    /// <summary>Adds resonances, each "hertz:sharpness:strength", to the sound itself.</summary>
    public static void Resonate(float[] sound, double[][] resonances)
    {
        if (resonances.Length == 0)
            return;
        var bands = resonances.Select(r => Biquad.Band(r[0], r[1])).ToArray();
        for (var i = 0; i < sound.Length; i++)
        {
            double x = sound[i], sum = x;
            for (var k = 0; k < bands.Length; k++)
                sum += resonances[k][2] * bands[k].Next(x);
            sound[i] = (float)sum;
        }
    }
}
