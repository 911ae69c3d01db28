namespace Packer.Sounds;

/// <summary>A mouth organ far away: reeds that swell slowly and stand a little apart in pitch. The haze behind a scene.</summary>
sealed class Reeds(Settings settings) : Instrument
{
    const int Size = 2048, Step = 48;

    static readonly double[] sine = [.. Enumerable.Range(0, Size).Select(i => Math.Sin(2 * Math.PI * i / Size))];

    readonly double rise = settings.Number("rise", 0.6), fall = settings.Number("fall", 0.9), apart = settings.Number("apart", 5);
    readonly double slope = settings.Number("slope", 1.7), top = settings.Number("top", 2600);

    public override float[] Play(Note note, Dice dice)
    {
        var output = new float[Track.Count(note.Length + fall)];
        foreach (var cents in (double[])[-apart, 0.3 * apart, apart])
            Blow(output, Note.Hertz(note.Pitch) * Math.Pow(2, cents / 1200), note.Length, dice);
        return output;
    }

    void Blow(float[] output, double hertz, double length, Dice dice)
    {
        var wave = Wave(hertz);
        const double Turn = 1ul << 32; // the phase counts a whole turn of the reed as 32 bits and starts anew by itself
        uint phase = (uint)(dice.Roll() * Turn), step = (uint)(hertz / Track.Rate * Turn);
        double breathing = dice.Roll(), strength = 0;
        for (var start = 0; start < output.Length; start += Step)
        {
            var time = (double)(start + Step) / Track.Rate;
            var swell = 1 + 0.12 * Math.Sin(2 * Math.PI * (0.31 * time + breathing));
            var change = (swell * Envelope(time, length) / 3 - strength) / Step;
            for (var i = start; i < Math.Min(start + Step, output.Length); i++)
            {
                phase += step;
                var place = phase * (Size / Turn);
                var at = (int)place;
                strength += change;
                output[i] += (float)(strength * (wave[at] + (wave[at + 1] - wave[at]) * (place - at)));
            }
        }
    }

    /// <summary>One turn of the reed, with one value more so that the last place has a neighbour.</summary>
    double[] Wave(double hertz)
    {
        var wave = new double[Size + 1];
        for (var k = 1; k <= 12 && k * hertz < 8000; k++)
        {
            var strength = Math.Pow(k, -slope) / (1 + Math.Pow(k * hertz / top, 2));
            for (var i = 0; i <= Size; i++)
                wave[i] += strength * sine[k * i % Size];
        }
        return wave;
    }

    double Envelope(double time, double length)
    {
        var up = Math.Min(1, time / Math.Min(rise, 0.7 * length));
        var down = Math.Clamp(1 - (time - length) / fall, 0, 1);
        return (0.5 - 0.5 * Math.Cos(Math.PI * up)) * (0.5 - 0.5 * Math.Cos(Math.PI * down));
    }
}
