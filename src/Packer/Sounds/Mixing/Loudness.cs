namespace Packer.Sounds;

/// <summary>Loudness after ITU-R BS.1770, in LUFS.</summary>
static class Loudness
{
    /// <summary>Of a whole piece, its pauses left out.</summary>
    public static double Whole(Track track)
    {
        var loud = Blocks(track).Where(block => Level(block) > -70).ToArray();
        if (loud.Length == 0)
            return -70;
        var gate = Level(loud.Average()) - 10;
        return Level(loud.Where(block => Level(block) > gate).Average());
    }

    /// <summary>Of the loudest 400 ms: what counts for a short sound.</summary>
    public static double Loudest(Track track) => Level(Blocks(track).Max());

    /// <summary>
    /// The gain that brings a note to the same loudness whatever its pitch, instrument and settings, so that "vol" alone
    /// sets the mix: the loudest 100 ms, heard through the ear's weighting, become 0.1.
    /// </summary>
    public static double Evenness(ReadOnlySpan<float> sound)
    {
        var ear = new Ear();
        var squares = new double[Track.Rate / 10];
        double sum = 0, most = 0;
        for (int i = 0, at = 0; i < Math.Min(sound.Length, Track.Rate); i++)
        {
            var heard = ear.Next(sound[i]);
            sum += heard * heard - squares[at];
            squares[at] = heard * heard;
            most = Math.Max(most, sum);
            at = at + 1 == squares.Length ? 0 : at + 1;
        }
        return most < 1e-12 ? 0 : 0.1 / Math.Sqrt(most / squares.Length);
    }

    static double Level(double power) => power < 1e-12 ? -120 : -0.691 + 10 * Math.Log10(power);

    /// <summary>The mean power of each 400 ms, one begun every 100 ms; a shorter sound counts as if silence followed.</summary>
    static double[] Blocks(Track track)
    {
        const int Step = Track.Rate / 10;
        var steps = new double[Math.Max(4, (track.Length + Step - 1) / Step)];
        Ear left = new(), right = new();
        for (var i = 0; i < track.Length; i++)
        {
            double heardLeft = left.Next(track.Left[i]), heardRight = right.Next(track.Right[i]);
            steps[i / Step] += (heardLeft * heardLeft + heardRight * heardRight) / (4 * Step);
        }
        return [.. Enumerable.Range(0, steps.Length - 3).Select(i => steps[i] + steps[i + 1] + steps[i + 2] + steps[i + 3])];
    }
}
