namespace Packer.Sounds;

/// <summary>
/// A soft bamboo flute. It plays a whole breath of notes at once, because a player doesn't start anew on each: the pitch
/// glides, the breath dips between notes. A few partials carry the tone, noise that resonates in the pipe is the air.
/// </summary>
sealed class BambooFlute(Settings settings) : Instrument
{
    const int Step = 48; // one millisecond

    static readonly double[] partials = [1, 0.42, 0.24, 0.09, 0.05, 0.025];

    readonly double rise = settings.Number("rise", 0.07), fall = settings.Number("fall", 0.16);
    readonly double air = settings.Number("air", 0.16), warm = settings.Number("warm", 0.75);
    readonly double vibrato = settings.Number("shake", 16), rate = settings.Number("shakerate", 4.7);

    public override bool Joins(Note note, Note next) => next.Start - note.End <= 0.06;

    public override float[] Play(Note note, Dice dice) => Play([note], dice);

    public override float[] Play(IReadOnlyList<Note> breath, Dice dice)
    {
        var curves = Draw(breath);
        var output = new float[(curves.Length - 1) * Step];
        double phase = 0, shakePhase = dice.Roll(), drift = 0, gust = 0;
        double hertz = Note.Hertz(curves[0].Pitch), strength = 0, hiss = 0;
        Resonator pipe = new(), octave = new();
        var breeze = Biquad.Band(2600, 0.6);
        for (var s = 0; s < curves.Length - 1; s++)
        {
            var (pitch, force, sway, chiff) = curves[s];
            drift += 0.012 * (dice.Noise() - drift); // the pitch wanders by a few cents, the breath by a few percent
            gust += 0.02 * (dice.Noise() - gust);
            shakePhase += (rate + 2 * drift) / 1000;
            var shake = sway * Math.Sin(2 * Math.PI * shakePhase);

            var nextHertz = Note.Hertz(pitch + (vibrato * shake + 30 * drift) / 100);
            var nextStrength = force * (1 + 0.1 * shake + 0.5 * gust);
            var nextHiss = air * (force * (1 + 0.8 * gust) + chiff);
            pipe.Tune(nextHertz, 9);
            octave.Tune(2 * nextHertz, 9);

            for (var i = 0; i < Step; i++)
            {
                var part = (double)i / Step;
                var now = strength + (nextStrength - strength) * part;
                phase += (hertz + (nextHertz - hertz) * part) / Track.Rate;
                phase -= Math.Floor(phase);
                var white = dice.Noise();
                var wind = 3 * pipe.Next(white) + 1.5 * octave.Next(white) + 0.2 * breeze.Next(white);
                output[s * Step + i] = (float)(now * Tone(phase, now, nextHertz) + (hiss + (nextHiss - hiss) * part) * wind);
            }
            hertz = nextHertz;
            strength = nextStrength;
            hiss = nextHiss;
        }
        Fade.Out(output, Track.Count(0.02));
        return output;
    }

    /// <summary>A stronger breath has more partials.</summary>
    double Tone(double phase, double strength, double hertz)
    {
        // Each partial's sine follows from the two before: sin (k+1)x = 2 cos x sin kx - sin (k-1)x.
        var (sine, cosine) = Math.SinCos(2 * Math.PI * phase);
        double tone = 0, fullness = 1, before = 0, more = warm * Math.Sqrt(strength) + 0.1;
        for (var k = 0; k < partials.Length && (k + 1) * hertz < 9000; k++)
        {
            tone += partials[k] * fullness * sine;
            fullness *= more;
            (before, sine) = (sine, 2 * cosine * sine - before);
        }
        return tone;
    }

    /// <summary>Draws pitch, breath, vibrato and the spit of each attack as curves, one value a millisecond.</summary>
    (double Pitch, double Force, double Sway, double Chiff)[] Draw(IReadOnlyList<Note> breath)
    {
        var curves = new (double, double, double, double)[(int)((breath[^1].End - breath[0].Start + 4 * fall) * 1000) + 2];
        var n = 0;
        double glide = breath[0].Pitch, glide2 = glide, level = 0, level2 = 0;
        for (var s = 0; s < curves.Length; s++)
        {
            var time = breath[0].Start + s / 1000.0;
            while (n + 1 < breath.Count && breath[n + 1].Start <= time)
                n++;
            var note = breath[n];
            var since = time - note.Start;
            var sounding = time < breath[^1].End;

            var goal = note.Pitch + (note.SlideTo - note.Pitch) * note.SlidePart(since);
            if (note.Scoop)
                goal -= 1.6 * Math.Exp(-since / 0.06);
            glide += (goal - glide) / 14; // two soft steps of 14 ms: fingers, not a switch
            glide2 += (glide - glide2) / 14;

            // A long note blooms and settles; between notes the tongue takes a little off.
            var bloom = note.Length > 0.7 ? 0.86 + 0.14 * Math.Sin(Math.PI * Math.Min(1, since / note.Length)) : 0.92;
            var tongue = n > 0 && since < 0.035 ? (breath[n - 1].Pitch == note.Pitch ? 0.25 : 0.7) : 1;
            var aim = sounding ? note.Strength * bloom * tongue : 0;
            var speed = sounding ? (n == 0 && since < 4 * rise ? rise / 2 : 0.018) : fall / 2;
            level += (aim - level) / (1000 * speed);
            level2 += (level - level2) / (1000 * speed);

            var late = note.Shake ? 0.1 : 0.38;
            var sway = Math.Clamp((since - late) / 0.45, 0, 1) * (note.Shake ? 1.7 : 1);
            var chiff = (n == 0 ? 0.9 : 0.25) * note.Strength * Math.Exp(-since / 0.035) * Math.Min(1, since / 0.012);
            curves[s] = (glide2, level2, sway, chiff);
        }
        return curves;
    }
}
