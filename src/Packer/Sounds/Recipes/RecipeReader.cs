/*
 * Turns the lines of one sound into a Recipe in a single pass from top to bottom. Each line is
 * told by its words and changes the state kept here: parts, patterns, sections, the order of play,
 * settings. Names are looked up at once, so a pattern or section must stand above the line that
 * uses it. A FormatException costs only its own line; after the last one, Finish hands the played
 * sections to the Composer and settles the length.
 */
using System.Text.RegularExpressions;

namespace Packer.Sounds;

/// <summary>Reads the text of one sound. The README beside the recipes tells the language.</summary>
sealed partial class RecipeReader
{
    readonly string name;
    readonly Orchestra orchestra;
    readonly RecipeFaults faults;
    readonly Settings settings = new();
    readonly Dictionary<string, Part> parts = [];
    readonly Dictionary<string, Passage> patterns = [];
    readonly Dictionary<string, Section> sections = [];
    readonly List<Section> form = [];
    readonly HashSet<string> begun = []; // parts that already have a line in the open section
    Section? open;

    RecipeReader(string name, Orchestra orchestra, RecipeFaults faults)
    {
        this.name = name;
        this.orchestra = orchestra;
        this.faults = faults;
    }

    /// <summary>
    /// Gives a recipe even after faults, so the caller must look at their count before using it, as
    /// SoundPacker does.
    /// </summary>
    public static Recipe Read(string name, IEnumerable<Line> lines, Orchestra orchestra, RecipeFaults faults)
    {
        var reader = new RecipeReader(name, orchestra, faults);
        foreach (var line in lines)
            faults.Try(line, () => reader.Read(line));
        return reader.Finish();
    }

    void Read(Line line)
    {
        switch (line.Words)
        {
            case ["part", var part, var instrument, .. var changes]:
                parts[part] = orchestra.Hire(part, instrument, changes);
                break;
            case ["at", var time, var instrument, var notes, .. var changes]:
                Place(Settings.ReadNumber(time), instrument, notes.Split(','), changes);
                break;
            case ["pattern", var pattern, ..]:
                patterns[pattern] = ReadPassage(line, line.Text[(line.Text.IndexOf(pattern) + pattern.Length)..]);
                break;
            case ["section", var section, "from", var other]:
                // The dictionary is copied, so that "off" and new passages here leave the other
                // section as it was.
                Open(section, new(line) { Passages = new(Find(other).Passages) });
                break;
            case ["section", var section]:
                Open(section, new(line));
                break;
            case ["off", .. var resting]:
                foreach (var part in resting)
                    open?.Passages.Remove(part);
                break;
            case ["play", .. var names]:
                form.AddRange(names.Select(Find));
                break;
            // A part that has no line above yet falls through to the settings, which fault its
            // name as an unknown word.
            case [var part, ..] when part == Section.Chords || parts.ContainsKey(part):
                AddPassage(line, part);
                break;
            // Must follow the full forms above, as it matches them too; without it, a line cut
            // short would be faulted as an unknown setting.
            case ["part" or "at" or "pattern" or "section", ..]:
                throw new FormatException($"'{line.Words[0]}' wants more words");
            default:
                settings.Read(line.Words);
                break;
        }
    }

    /// <summary>Lays single notes by the clock, for effects.</summary>
    void Place(double time, string instrument, string[] notes, string[] changes)
    {
        // The count of parts sets calls of one instrument apart: with two parts there already,
        // "bell" becomes "bell2".
        var part = orchestra.Hire($"{instrument}{parts.Count}", instrument, changes);
        foreach (var (index, note) in notes.Index())
        {
            var pitch = note == "-" ? part.Settings.Number("note", 69) : Note.ReadPitch(note);
            // With a gap of 0.1, notes placed at 0.5 start at 0.5, 0.6 and 0.7; without a gap they
            // sound together.
            var start = time + index * part.Settings.Number("gap", 0);
            part.Notes.Add(new(start, part.Settings.Number("len", 0.3), pitch, part.Settings.Number("hit", 0.7))
            {
                Tremolo = part.Settings.IsOn("roll"),
                Scoop = part.Settings.IsOn("scoop"),
            });
        }
        parts[part.Name] = part;
    }

    void Open(string section, Section opened)
    {
        open = sections[section] = opened;
        begun.Clear();
    }

    Section Find(string section) =>
        sections.GetValueOrDefault(section) ?? throw new FormatException($"there is no section '{section}' above");

    void AddPassage(Line line, string part)
    {
        // A recipe without sections gets one that has no name; "play" can't find it, but Finish
        // falls back on it.
        open ??= new(line);
        var passage = ReadPassage(line, line.Text[part.Length..]);
        // A second line goes on where the first ended; the first replaces what a copied section had.
        open.Passages[part] = begun.Add(part) ? passage : open.Passages[part] + passage;
    }

    Passage ReadPassage(Line line, string text)
    {
        List<Bar> bars = [];
        var repeats = true;
        foreach (var piece in BarLineOrPattern().Split(text).Select(piece => piece.Trim()).Where(piece => piece != ""))
        {
            if (piece[0] == '@')
            {
                bars.AddRange(Repeat(piece[1..].Split('*')));
                continue;
            }
            bars.Add(new(piece, line));
            // One bar written out is enough: only a passage made wholly of patterns keeps this
            // true.
            repeats = false;
        }
        return bars.Count > 0 ? new([.. bars], repeats) : throw new FormatException("there are no bars");
    }

    IEnumerable<Bar> Repeat(string[] use)
    {
        var pattern = patterns.GetValueOrDefault(use[0]) ?? throw new FormatException($"there is no pattern '{use[0]}' above");
        return Enumerable.Repeat(pattern.Bars, use.Length > 1 ? (int)Settings.ReadNumber(use[1]) : 1).SelectMany(bars => bars);
    }

    Recipe Finish()
    {
        // Without "play", only the section opened last is heard.
        if (form.Count == 0 && open is not null)
            form.Add(open);
        var music = new Composer(name, settings, parts, faults).Write(form);
        // Without notes the end is 0, so the length is then just the tail unless "length" is set.
        var end = parts.Values.SelectMany(part => part.Notes).Select(note => note.End).DefaultIfEmpty().Max();
        var length = settings.IsOn("loop") && form.Count > 0
            ? music
            : settings.Number("length", end + settings.Number("tail", 2.5)); // silence is cut off later
        return new(name, settings, parts.Values, length, IsMusic: form.Count > 0);
    }

    [GeneratedRegex(@"\||(@\w+(?:\*\d+)?)")]
    private static partial Regex BarLineOrPattern();
}
