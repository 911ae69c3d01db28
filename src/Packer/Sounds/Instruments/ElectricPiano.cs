namespace Packer.Sounds;

/// <summary>
/// The warmth under the tunes: a tine and a tone bar, told by one sine that bends the phase of another. The bend is
/// strong at the attack and melts away, so that a chord begins with a bell and ends as a hum.
/// </summary>
sealed class ElectricPiano(Settings settings) : Instrument
{
    readonly double decay = settings.Number("decay", 5), damp = settings.Number("damp", 0.18), soft = settings.Number("soft", 0.004);
    readonly double bark = settings.Number("bark", 0.9), tine = settings.Number("tine", 0.1);

    public override float[] Play(Note note, Dice dice)
    {
        var hertz = Note.Hertz(note.Pitch) * Math.Pow(2, 0.02 * dice.Sway() / 12);
        var falling = decay * Math.Pow(262 / hertz, 0.5);
        var registers = Math.Clamp(Math.Pow(262 / hertz, 0.5), 0.4, 1.3); // high notes take less bend
        var output = new float[Track.Count(Math.Min(note.Length, falling) + 3 * damp)];
        double phase = 0, ended = 1;
        var release = Math.Exp(-3 / (damp * Track.Rate));

        for (var i = 0; i < output.Length; i++)
        {
            var time = (double)i / Track.Rate;
            if (time > note.Length)
                ended *= release;
            phase += hertz / Track.Rate;
            phase -= Math.Floor(phase);
            var angle = 2 * Math.PI * phase;
            var bend = bark * note.Strength * registers * (0.25 + 0.75 * Math.Exp(-time / 0.35));
            var body = Math.Sin(angle + bend * Math.Sin(angle)) * (0.35 * Math.Exp(-time / 0.25) + 0.65 * Math.Exp(-6.9 * time / falling));
            var bell = tine * note.Strength * Math.Sin(4 * angle) * Math.Exp(-time / 0.09);
            output[i] = (float)((body + bell) * ended * Math.Min(1, time / soft));
        }
        Fade.Out(output, Track.Count(0.01));
        return output;
    }
}
