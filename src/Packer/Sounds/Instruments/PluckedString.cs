namespace Packer.Sounds;

/// <summary>
/// A string after Karplus and Strong: a pulse runs round a delay line as long as one period, and loses its high
/// partials on the way. Two slightly different lines (the string swings up and down and to the sides) give the beating
/// of a real string; a few resonances give the wooden body.
/// </summary>
sealed class PluckedString(Settings settings) : Instrument
{
    const int Step = 24; // samples between two tunings of the line

    readonly double decay = settings.Number("decay", 5), shine = settings.Number("shine", 0.7), damp = settings.Number("damp", 0.3);
    readonly double ring = settings.Number("ring", 0.4), beat = settings.Number("beat", 0.5), wood = settings.Number("wood", 1);
    readonly double place = settings.Number("place", 0.14), tone = settings.Number("tone", 1800), nail = settings.Number("nail", 0.08);
    readonly double shake = settings.Number("shake", 6), shakeRate = settings.Number("shakerate", 5.2);
    readonly double[][] body = settings.Table("body");

    public override float[] Play(Note note, Dice dice)
    {
        var hertz = Note.Hertz(note.Pitch);
        var fundamental = decay * Math.Pow(440 / hertz, 0.6); // low strings ring longer
        var sounding = note.Length + ring;
        var length = (note.Tremolo ? sounding : Math.Min(sounding, 1.1 * fundamental)) + damp;
        var output = new float[Track.Count(length)];
        var strokes = Strokes(note, dice);
        Swing(output, note, strokes, detune: 0, fundamental, share: 0.7, dice);
        Swing(output, note, strokes, detune: 12 / Math.Log(2) * beat / hertz, 0.7 * fundamental, share: 0.3, dice);
        Wood.Pass(output, wood);
        Wood.Resonate(output, body);
        Fade.Out(output, Track.Count(0.01));
        return output;
    }

    /// <summary>Adds one direction of the string's swing: a delay line that stands so many semitones apart.</summary>
    void Swing(
        float[] output, Note note, List<(int At, double Strength)> strokes, double detune, double fundamental, double share, Dice dice)
    {
        var hertz = Note.Hertz(note.Pitch);
        var sounding = note.Length + ring;
        var line = new DelayLine(Track.Rate / hertz * 1.5);
        var finger = new Finger(nail, dice);
        var stroke = 0;
        double kept = 0, delay = 0;
        for (var start = 0; start < output.Length; start += Step)
        {
            var time = (double)start / Track.Rate;
            var f = Note.Hertz(PitchAt(time, note) + detune);
            var rest = time < sounding ? fundamental : damp;
            var (loss, pole, lag) = Loop(f, rest, Math.Min(shine, rest));
            var wanted = Track.Rate / f - lag;
            if (start == 0)
                delay = wanted;

            var glide = (wanted - delay) / Step;
            var part = output.AsSpan(start, Math.Min(Step, output.Length - start));
            for (var i = 0; i < part.Length; i++)
            {
                if (stroke < strokes.Count && strokes[stroke].At == start + i)
                    finger.Strike(strokes[stroke++].Strength, tone + hertz, place * Track.Rate / hertz);
                delay += glide;
                kept = loss * (1 - pole) * line.Read(delay) + pole * kept;
                var value = kept + finger.Next();
                line.Write(value);
                part[i] += (float)(value * share);
            }
        }
    }

    /// <summary>The pitch wanders with vibrato, slide and scoop. A pressed string only rises.</summary>
    double PitchAt(double time, Note note)
    {
        var depth = note.Shake ? Math.Max(24, 4 * shake) : shake;
        var press = depth / 100 * Math.Clamp((time - 0.18) / 0.3, 0, 1) * (0.5 - 0.5 * Math.Cos(2 * Math.PI * shakeRate * (time - 0.18)));
        var pitch = note.Pitch + press + (note.SlideTo - note.Pitch) * note.SlidePart(time);
        return note.Scoop ? pitch - 2 * Math.Exp(-Math.Pow(time / 0.07, 2)) : pitch;
    }

    /// <summary>
    /// The loss in one round so that the fundamental falls by 60 dB in one time and 4 kHz in another, as the gain and the
    /// pole of a one-pole low-pass, with the time in samples by which that filter delays the fundamental.
    /// </summary>
    static (double Loss, double Pole, double Lag) Loop(double hertz, double fundamental, double high)
    {
        const double Reference = 4000;
        double low = Math.Pow(10, -3 / (hertz * fundamental)), top = Math.Pow(10, -3 / (hertz * high));
        double w0 = 2 * Math.PI * hertz / Track.Rate, w1 = 2 * Math.PI * Math.Max(Reference, 2 * hertz) / Track.Rate;
        var (sin0, cos0) = Math.SinCos(w0);
        // The filter's gains at both pitches stand in the wanted proportion for two poles; one of them lies within the circle.
        var proportion = top * top / (low * low);
        double a = 1 - proportion, b = cos0 - proportion * Math.Cos(w1);
        var pole = a > 0 ? Math.Min((b - Math.Sqrt(b * b - a * a)) / a, 0.98) : 0;
        var gain = low * Math.Sqrt(1 - 2 * pole * cos0 + pole * pole) / (1 - pole);
        var lag = Math.Atan2(pole * sin0, 1 - pole * cos0) / w0;
        return (Math.Min(gain, 0.99995), pole, lag);
    }

    static List<(int At, double Strength)> Strokes(Note note, Dice dice)
    {
        List<(int, double)> strokes = [(0, note.Strength)];
        if (!note.Tremolo)
            return strokes;
        // Fingers roll about eleven times a second; the row swells and ebbs, and no two strokes are alike.
        for (var time = 0.09; time < note.Length - 0.04; time += (1 + 0.1 * dice.Sway()) / 11.5)
        {
            var swell = 0.45 + 0.3 * Math.Sin(Math.PI * Math.Min(1, time / note.Length));
            strokes.Add((Track.Count(time), note.Strength * swell * (1 + 0.2 * dice.Sway())));
        }
        return strokes;
    }
}
