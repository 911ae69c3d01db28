namespace Packer.Sounds;

/// <summary>What can be said of a sound without hearing it. Loudness in LUFS, the peak in dBFS.</summary>
/// <param name="Rise">Milliseconds from the first audible sample to the highest one: how tight an effect answers a click.</param>
public sealed record SoundMeasure(string Name, double Seconds, double Loudness, double Loudest, double Peak, double Rise)
{
    internal static SoundMeasure Of(string name, Track track) => new(name, track.Seconds,
        Sounds.Loudness.Whole(track), Sounds.Loudness.Loudest(track), 20 * Math.Log10(TruePeak(track)), RiseOf(track));

    public override string ToString() =>
        $"{Name}: {Seconds:F2} s, {Loudness:F1} LUFS, loudest {Loudest:F1}, peak {Peak:F1} dB, highest after {Rise:F1} ms";

    /// <summary>The highest point of the curve through the samples, looked for at three places between each two.</summary>
    static double TruePeak(Track track)
    {
        const int Taps = 12;
        double most = 1e-9;
        double[][] weights = [.. Enumerable.Range(0, 4).Select(quarter => Weights(quarter / 4.0, Taps))];
        foreach (var side in track.Sides)
        {
            for (var i = Taps; i < side.Length - Taps; i++)
            {
                if (Math.Abs(side[i]) < 0.7 * most && Math.Abs(side[i + 1]) < 0.7 * most)
                    continue; // no peak can hide between two low samples
                foreach (var weight in weights)
                {
                    double sum = 0;
                    for (var k = 0; k < weight.Length; k++)
                        sum += weight[k] * side[i - Taps + 1 + k];
                    most = Math.Max(most, Math.Abs(sum));
                }
            }
        }
        return most;
    }

    static double[] Weights(double shift, int taps) =>
        [.. Enumerable.Range(-taps + 1, 2 * taps).Select(k => Sinc(k - shift) * (0.5 + 0.5 * Math.Cos(Math.PI * (k - shift) / taps)))];

    static double Sinc(double x) => Math.Abs(x) < 1e-9 ? 1 : Math.Sin(Math.PI * x) / (Math.PI * x);

    static double RiseOf(Track track)
    {
        var sum = track.Left.Zip(track.Right, (left, right) => Math.Abs(left) + Math.Abs(right)).ToArray();
        var most = sum.Max();
        return 1000.0 * (Array.IndexOf(sum, most) - Array.FindIndex(sum, sample => sample > 0.01 * most)) / Track.Rate;
    }
}
