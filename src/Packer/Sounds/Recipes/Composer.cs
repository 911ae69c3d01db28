/*
 * Walks the sections in order, keeping a running count of beats, and fills the note lists of the
 * parts it was given. In a section the chords come first, since their bars set its length and the
 * other passages draw pitches from them. Notation turns a passage into written notes, and Play
 * makes each a timed one with the help of Pitch and Clock. Positions stay in beats, counted from
 * the start of the piece, until Clock makes them seconds.
 */
namespace Packer.Sounds;

/// <summary>Turns written sections into notes: pitch from key and chord, time from tempo, swing and breath.</summary>
sealed class Composer(string recipe, Settings settings, Dictionary<string, Part> parts, RecipeFaults faults)
{
    readonly int key = (int)settings.Number("key", 62), meter = (int)settings.Number("meter", 4);
    readonly double tempo = settings.Number("tempo", 100), swing = settings.Number("swing", 0.5), breath = settings.Number("breath", 0);
    /// <summary>
    /// The chord read last, kept across bars and sections because Harmony leads the next one's
    /// voices from it.
    /// </summary>
    Chord? chord;

    /// <summary>Adds the notes to the parts and returns the length of the music in seconds.</summary>
    public double Write(IEnumerable<Section> form)
    {
        double beat = 0;
        foreach (var section in form)
            beat += Write(section, beat);
        return Clock(beat);
    }

    double Write(Section section, double start)
    {
        if (!section.Passages.TryGetValue(Section.Chords, out var progression))
        {
            faults.Add(section.Line, "the section has no chords");
            // Takes no time, so the next section starts at the same beat.
            return 0;
        }
        double beats = progression.Bars.Length * meter;
        var known = faults.Count;
        var chords = ReadChords(progression);
        // With a bad chord nothing is laid, but the beats still count, so later sections keep
        // their place.
        if (faults.Count > known)
            return beats;

        foreach (var (name, passage) in section.Passages.Where(passage => passage.Key != Section.Chords))
        {
            var length = passage.Bars.Length * meter;
            // A repeating passage may be shorter and needn't fit evenly: in four beats, 3 bars
            // under 8 start at beats 0, 12 and 24, and the last round lays only what starts before
            // beat 32.
            if (length != beats && !(passage.Repeats && length < beats))
            {
                faults.Add(passage.Bars[0].Line, $"{name} has {passage.Bars.Length} bars where the chords have {progression.Bars.Length}");
                continue;
            }
            var part = parts[name];
            var notes = Notation.Read(passage.Bars, meter, faults);
            for (double again = 0; again < beats; again += length)
                foreach (var note in notes.Where(note => again + note.Beat < beats))
                    part.Notes.Add(Play(note, start, again + note.Beat, chords, part));
        }
        return beats;
    }

    List<(double Beat, Chord Chord)> ReadChords(Passage progression)
    {
        List<(double, Chord)> chords = [];
        foreach (var (index, bar) in progression.Bars.Index())
        {
            var names = bar.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            faults.Try(bar.Line, () =>
            {
                // Two chords in the second bar of four beats fall on beats 4 and 6; the cast keeps
                // three from being cut to whole beats.
                foreach (var (i, name) in names.Index())
                    chords.Add((index * meter + (double)i * meter / names.Length, chord = Harmony.Read(name, key, chord)));
            });
        }
        return chords;
    }

    /// <summary>Gives a written note its time and pitch, and the small faults of a good player.</summary>
    Note Play(WrittenNote note, double start, double beat, List<(double Beat, Chord Chord)> chords, Part part)
    {
        var chord = chords.Last(chord => chord.Beat <= beat + 1e-9).Chord;
        // The seed holds the beat within the piece, so each round of a pattern sways differently.
        // Lateness rolls before strength; swapping them would change the sound.
        var dice = new Dice($"{recipe} {part.Name} {start + beat} {note.Pitch}");
        double begin = Clock(start + beat), end = Clock(start + beat + note.Beats);
        var late = part.Settings.Number("late", 0) + note.Roll * part.Settings.Number("roll", 0.028)
            + dice.Sway() * part.Settings.Number("human", settings.Number("human", 0.008));
        var stress = beat % meter < 1e-9 ? 1.05 : beat % 1 < 1e-9 ? 1 : 0.94;
        var pitch = Pitch(note.Pitch, chord, part.Settings);
        return new(begin + late, end - begin, pitch, Math.Clamp(note.Strength * stress * (1 + 0.07 * dice.Sway()), 0.05, 1))
        {
            SlideTo = note.Slide is null ? pitch : Pitch(note.Slide, chord, part.Settings),
            Tremolo = note.Marks.Contains('*'),
            Shake = note.Marks.Contains('~'),
            Scoop = note.Marks.Contains('/') || part.Settings.IsOn("scoop"),
        };
    }

    double Pitch(string text, Chord chord, Settings part)
    {
        var octaves = 12 * (text.Count(mark => mark == '\'') - text.Count(mark => mark == ','));
        var own = 12 * part.Number("octave", 0);
        // Octave marks count in each case, the part's own octave only for voices and degrees. In
        // key 62 "5'" is 62 + 7 + 12 = 81. A lone "b" is the second voice, "b7" a degree.
        return octaves + text.TrimEnd('\'', ',') switch
        {
            "x" => part.Number("note", 69),
            "r" => chord.Root,
            "v" => chord.Fifth,
            [>= 'a' and <= 'd' and var voice] => chord.Voices[voice - 'a'] + own,
            var degree => key + Harmony.Degree(degree) + own,
        };
    }

    /// <summary>Beats as seconds: the second half of a beat swings late, and every four bars the music breathes.</summary>
    double Clock(double beat)
    {
        // The margin lets a beat rounded to just under 3 count as 3. With swing 0.6, beat 2.5
        // becomes 2.6 and 2.75 becomes 2.8.
        double whole = Math.Floor(beat + 1e-9), part = Math.Max(0, beat - whole), phrase = 4 * meter;
        var swung = whole + (part < 0.5 ? 2 * part * swing : swing + (2 * part - 1) * (1 - swing));
        // The sine is zero where a phrase starts and ends, so breath moves the beats inside it but
        // not its length. Beyond 1 either way, time would run backwards.
        return (swung + breath * phrase / (2 * Math.PI) * Math.Sin(2 * Math.PI * swung / phrase)) * 60 / tempo;
    }
}
