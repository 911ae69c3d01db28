namespace Packer.Sounds;

/// <summary>Lets the parts of a recipe play, and mixes them.</summary>
static class Mixer
{
    public static Track Mix(Recipe recipe)
    {
        var length = (int)Math.Round(recipe.Length * Track.Rate);
        Track dry = new(length, recipe.Loops), wet = new(length, recipe.Loops);
        foreach (var part in recipe.Parts)
        {
            var track = Play(recipe, part, length);
            dry.Add(track, 1);
            wet.Add(track, part.Settings.Number("room", 1));
        }
        Room.Fill(wet, recipe.Settings.Number("size", 1.1));
        dry.Add(wet, recipe.Settings.Number("room", 0.2));
        return Master.Finish(dry, recipe.Settings);
    }

    static Track Play(Recipe recipe, Part part, int length)
    {
        var track = new Track(length, recipe.Loops);
        var volume = Math.Pow(10, part.Settings.Number("vol", 0) / 20);
        double pan = part.Settings.Number("pan", 0), spread = part.Settings.Number("spread", 0);
        // Played side by side, laid down in order: the same sums, so the same file, on every machine.
        var played = Phrases(part).AsParallel().AsOrdered().WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(phrase => (phrase[0], Strength: phrase.Max(note => note.Strength), Play(recipe, part, phrase)));
        foreach (var (first, strength, sound) in played)
        {
            var touch = Math.Pow(strength / 0.7, 1.4); // a soft touch is much softer
            track.Add(sound, first.Start, Loudness.Evenness(sound) * touch * volume, pan + spread * (first.Pitch - 67) / 12);
        }
        Colour(track, part.Settings);
        return track;
    }

    static float[] Play(Recipe recipe, Part part, List<Note> phrase) =>
        part.Instrument.Play(phrase, new Dice($"{recipe.Name} {part.Name} {phrase[0].Start:F4} {phrase[0].Pitch}"));

    static IEnumerable<List<Note>> Phrases(Part part)
    {
        List<Note> phrase = [];
        foreach (var note in part.Notes.OrderBy(note => note.Start))
        {
            if (phrase.Count > 0 && !part.Instrument.Joins(phrase[^1], note))
            {
                yield return phrase;
                phrase = [];
            }
            phrase.Add(note);
        }
        if (phrase.Count > 0)
            yield return phrase;
    }

    /// <summary>Takes away what a part doesn't need, so that the others have room, and lets it sway from side to side.</summary>
    static void Colour(Track track, Settings settings)
    {
        if (settings.Has("thin"))
            track.Filter(Biquad.HighPass(settings.Number("thin", 100)));
        if (settings.Has("dull"))
            track.Filter(Biquad.LowPass(settings.Number("dull", 8000)));
        foreach (var bell in settings.Table("bell"))
            track.Filter(Biquad.Bell(bell[0], bell[1], bell[2]));
        if (settings.Number("sway", 0) is > 0 and var depth)
        {
            // Whole turns in a loop, or it would jump at the seam.
            var turns = Math.Max(1, Math.Round(settings.Number("swayrate", 0.7) * track.Seconds));
            for (var i = 0; i < track.Length; i++)
            {
                var side = depth * Math.Sin(2 * Math.PI * turns * i / track.Length);
                track.Left[i] *= (float)(1 + side);
                track.Right[i] *= (float)(1 - side);
            }
        }
    }
}
