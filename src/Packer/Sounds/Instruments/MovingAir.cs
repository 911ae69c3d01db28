namespace Packer.Sounds;

/// <summary>
/// Noise in a band that can move: a sleeve, a card on felt, a brush on a drum, sand, a crack. With "grain" it is not a
/// stream but a rain of tiny knocks, so many a second.
/// </summary>
sealed class MovingAir(Settings settings) : Instrument
{
    readonly double from = settings.Number("from", 2000), to = settings.Number("to", settings.Number("from", 2000));
    readonly double sharpness = settings.Number("q", 1), dark = settings.Number("dark", 9000), grain = settings.Number("grain", 0);
    readonly double rise = settings.Number("rise", 0.002), hold = settings.Number("hold", 0);
    readonly double fall = settings.Number("fall", 0.05), curve = settings.Number("curve", 2);

    public override float[] Play(Note note, Dice dice)
    {
        var length = rise + hold + fall;
        var output = new float[Track.Count(length)];
        Resonator first = new(), second = new();
        var roof = Biquad.LowPass(dark);
        double knock = 0;
        for (var i = 0; i < output.Length; i++)
        {
            var time = (double)i / Track.Rate;
            var hertz = Math.Min(from * Math.Pow(to / from, time / length), 15000);
            first.Tune(hertz, sharpness);
            second.Tune(hertz, sharpness);

            var x = dice.Noise();
            if (grain > 0)
            {
                if (dice.Roll() < grain / Track.Rate)
                    knock = Math.Pow(dice.Roll(), 2) * 6;
                x *= knock;
                knock *= 0.985;
            }
            output[i] = (float)(roof.Next(second.Next(first.Next(x))) * Envelope(time) * note.Strength);
        }
        return output;
    }

    double Envelope(double time)
    {
        var up = Math.Min(1, time / rise);
        var down = Math.Clamp(1 - (time - rise - hold) / fall, 0, 1);
        return (0.5 - 0.5 * Math.Cos(Math.PI * up)) * Math.Pow(down, curve);
    }
}
