namespace Packer.Sounds;

/// <summary>
/// Anything that is hit and rings: wood, bells, gongs, porcelain, a drum's skin. It is a list of partials, each
/// "ratio to the note:strength:seconds to fall by 60 dB", started softly by the mallet.
/// </summary>
sealed class StruckThing(Settings settings) : Instrument
{
    const int Step = 32;

    readonly double[][] modes = settings.Table("modes"), body = settings.Table("body");
    readonly double mallet = settings.Number("mallet", 6000), soft = settings.Number("soft", 0.0008), beat = settings.Number("beat", 0);
    readonly double bend = settings.Number("bend", 0), bendTime = settings.Number("bendtime", 0.08);
    readonly double decay = settings.Number("decay", 1), keep = settings.Number("keep", 0.3), damp = settings.Number("damp", 0);
    readonly double tick = settings.Number("tick", 0);
    readonly double tickTone = settings.Number("ticktone", 3000), tickTime = settings.Number("ticktime", 0.006);

    public override float[] Play(Note note, Dice dice)
    {
        var hertz = Note.Hertz(note.Pitch);
        var registers = decay * Math.Pow(440 / hertz, keep);
        var length = modes.Max(mode => mode[2]) * registers + 0.02;
        if (damp > 0)
            length = Math.Min(length, note.Length + damp);
        var output = new float[Track.Count(length)];

        var hardness = mallet * Math.Pow(2, 1.2 * (note.Strength - 0.7));
        foreach (var mode in modes)
        {
            var f = hertz * mode[0];
            var strength = mode[1];
            var seconds = mode[2] * registers;
            if (beat > 0)
            {
                Ring(output, f, 0.6 * strength, seconds, hardness, dice);
                Ring(output, f + beat, 0.4 * strength, seconds, hardness, dice);
            }
            else
            {
                Ring(output, f, strength, seconds, hardness, dice);
            }
        }

        // The mallet stays on the thing for a moment: no partial starts at once.
        Fade.In(output, Math.Max(1, Track.Count(soft)));
        if (tick > 0)
            Tick(output, note.Strength, dice);
        if (damp > 0)
            Fade.Out(output, Track.Count(damp));
        Wood.Resonate(output, body);
        Fade.Out(output, Track.Count(0.005));
        return output;
    }

    /// <summary>Adds a partial: a vector that turns and shrinks. A soft mallet hardly wakes the high ones.</summary>
    void Ring(float[] output, double hertz, double strength, double seconds, double hardness, Dice dice)
    {
        strength *= Math.Exp(-Math.Pow(hertz / hardness, 2)) * (1 + 0.12 * dice.Sway());
        if (hertz > 15000 || Math.Abs(strength) < 1e-4)
            return;
        var fade = Math.Pow(10, -3 / (seconds * Track.Rate));
        double x = 0, y = strength, cos = 0, sin = 0;
        var length = Math.Min(output.Length, Track.Count(1.1 * seconds));
        for (var i = 0; i < length; i++)
        {
            if (i % Step == 0 && (i == 0 || bend != 0))
            {
                var now = hertz * Math.Pow(2, bend * Math.Exp(-(double)i / Track.Rate / bendTime) / 12);
                (sin, cos) = Math.SinCos(2 * Math.PI * now / Track.Rate);
                (sin, cos) = (sin * fade, cos * fade);
            }
            output[i] += (float)x;
            (x, y) = (x * cos + y * sin, y * cos - x * sin);
        }
    }

    /// <summary>Adds the noise of the blow itself.</summary>
    void Tick(float[] output, double strength, Dice dice)
    {
        var band = Biquad.Band(tickTone, 0.8);
        for (var i = 0; i < Math.Min(output.Length, Track.Count(5 * tickTime)); i++)
        {
            var time = (double)i / Track.Rate;
            output[i] += (float)(tick * strength * band.Next(dice.Noise()) * Math.Min(1, time / 0.0006) * Math.Exp(-time / tickTime));
        }
    }
}
