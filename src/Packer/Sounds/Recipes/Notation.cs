/*
 * Turns the bars of one passage into written notes, placed in beats from its start. Each bar is
 * cut into words, its places are counted against the meter, and Share walks them from left to
 * right, calling itself for round brackets and Strum for the others. One reader serves the whole
 * passage, so a hold, a "%" or a dynamic can reach over a bar line. Strengths hold only accents
 * until the last bar is read; then Level scales them, as a growing dynamic needs the mark it leads
 * to.
 */
using System.Text.RegularExpressions;

namespace Packer.Sounds;

/// <summary>
/// Reads bars such as "mf 5 (6 1') 2' -". What stands in a bar shares it evenly, what stands in brackets shares one
/// place; "-" holds on, "." is silence, "%" plays the bar before once more.
/// </summary>
sealed partial class Notation
{
    static readonly Dictionary<string, double> dynamics = new()
    {
        ["pp"] = 0.32, ["p"] = 0.44, ["mp"] = 0.56, ["mf"] = 0.68, ["f"] = 0.82, ["ff"] = 0.95,
    };

    /// <summary>
    /// In order of beat, which Hold relies on to find the latest notes at the end.
    /// </summary>
    readonly List<WrittenNote> notes = [];
    /// <summary>
    /// Starts with a level at beat 0, so Level finds one for any note.
    /// </summary>
    readonly List<(double Beat, double Strength, bool Grows)> levels = [(0, dynamics["mf"], false)];
    /// <summary>
    /// Whether a "-" now would lengthen a rest instead of a note.
    /// </summary>
    bool silent = true;

    Notation() { }

    public static WrittenNote[] Read(Bar[] bars, int meter, RecipeFaults faults)
    {
        var reader = new Notation();
        string[] before = [];
        // A bar that fails leaves the words before it in place for the next "%".
        foreach (var (index, bar) in bars.Index())
            faults.Try(bar.Line, () => before = reader.Read(bar.Text, before, index * meter, meter));
        return [.. reader.notes.Select(note => note with { Strength = reader.Level(note.Beat) * note.Strength })];
    }

    string[] Read(string bar, string[] before, double beat, int meter)
    {
        var words = Token().Matches(bar).Select(match => match.Value).ToArray();
        // Counts only when alone in its bar. In the first bar there are no words to repeat, so the
        // count is 0 and it fails.
        if (words is ["%"])
            words = before;
        var count = Places(words);
        // The places must divide the meter or be a multiple of it: for four beats 1, 2, 4, 8 or 12
        // will do, but 3 or 6 won't, and a triplet needs brackets.
        if (count == 0 || count % meter != 0 && meter % count != 0)
            throw new FormatException($"'| {bar} |' has {count} places for {meter} beats");
        // In four beats, "mf 5 (6 1') 2' -" starts notes at 0, 1, 1.5 and 2, and the last is held
        // to beat 4.
        Share(words, beat, meter);
        return words;
    }

    /// <summary>Gives each of the words, or groups of words, an equal part of the beats.</summary>
    void Share(ReadOnlySpan<string> words, double beat, double beats)
    {
        var each = beats / Places(words);
        for (var at = 0; at < words.Length; at++)
        {
            var word = words[at];
            if (IsDynamic(word))
            {
                // Takes no place: it holds from the beat where the next word starts.
                levels.Add((beat, dynamics[word.TrimEnd('<')], word.EndsWith('<')));
                continue;
            }

            if (Opens(word))
            {
                var length = GroupLength(words[at..]);
                var inside = words.Slice(at + 1, length - 2);
                // Moves to the closing bracket, whose accent the strum reads below.
                at += length - 1;
                if (word == "(")
                    Share(inside, beat, each);
                else
                    Strum(inside, beat, each, word == "{", Accent(words[at]));
            }
            else if (word == "-")
            {
                Hold(beat + each);
            }
            else if (!(silent = word == "."))
            {
                notes.Add(One(word, beat, each));
            }
            beat += each;
        }
    }

    /// <summary>Notes at the same time, or rolled one after the other. Many strings at once are each struck more softly.</summary>
    void Strum(ReadOnlySpan<string> words, double beat, double beats, bool rolled, double accent)
    {
        for (var i = 0; i < words.Length; i++)
        {
            var note = One(words[i], beat, beats);
            // Four notes at once each get 4^-0.25, about 0.71 of their strength. Roll is a place
            // in the row, which the composer turns into seconds.
            notes.Add(note with { Roll = rolled ? i : 0, Strength = note.Strength * accent * Math.Pow(words.Length, -0.25) });
        }
        silent = false;
    }

    void Hold(double end)
    {
        if (silent)
            return;
        var last = notes[^1].Beat;
        // Measured from the start of the note, so a second "-" replaces the length instead of
        // adding to it. All notes of a strum share their beat and are held together.
        for (var i = notes.Count - 1; i >= 0 && notes[i].Beat == last; i--)
            notes[i] = notes[i] with { Beats = end - last };
    }

    static WrittenNote One(string word, double beat, double beats)
    {
        var match = NoteText().Match(word);
        if (!match.Success)
            throw new FormatException($"'{word}' is no note");
        // The scoop sign stands before the pitch but is kept among the marks, where the composer
        // looks for it.
        var marks = match.Groups["marks"].Value + match.Groups["scoop"].Value;
        var slide = match.Groups["slide"] is { Success: true } to ? to.Value : null;
        return new(match.Groups["pitch"].Value, beat, beats, marks, slide, Accent(marks), 0);
    }

    double Level(double beat)
    {
        var i = levels.FindLastIndex(level => level.Beat <= beat + 1e-9);
        var (from, strength, grows) = levels[i];
        if (!grows || i + 1 == levels.Count)
            return strength;
        var next = levels[i + 1];
        // A straight line to the next mark, louder or softer: from "p<" at beat 0 to "f" at beat
        // 8, beat 4 gets 0.44 + 0.38 / 2 = 0.63.
        return strength + (next.Strength - strength) * (beat - from) / Math.Max(1e-9, next.Beat - from);
    }

    /// <summary>
    /// Must skip the same words as Share, or the places would no longer fill the beats.
    /// </summary>
    static int Places(ReadOnlySpan<string> words)
    {
        var places = 0;
        for (var at = 0; at < words.Length; at++)
        {
            if (IsDynamic(words[at]))
                continue;
            places++;
            if (Opens(words[at]))
                at += GroupLength(words[at..]) - 1;
        }
        return places;
    }

    /// <summary>How many words a group has, from its opening bracket to its closing one.</summary>
    static int GroupLength(ReadOnlySpan<string> words)
    {
        for (int at = 0, depth = 0; at < words.Length; at++)
        {
            depth += Opens(words[at]) ? 1 : Closes(words[at]) ? -1 : 0;
            if (depth == 0)
                return at + 1;
        }
        throw new FormatException("a bracket isn't closed");
    }

    static bool IsDynamic(string word) => dynamics.ContainsKey(word.TrimEnd('<'));

    static bool Opens(string word) => word is "(" or "[" or "{";

    /// <summary>
    /// Looks at the first letter only, as an accent may follow: "]!".
    /// </summary>
    static bool Closes(string word) => word[0] is ')' or ']' or '}';

    static double Accent(string marks) => marks.Contains('!') ? 1.2 : marks.Contains('?') ? 0.68 : 1;

    [GeneratedRegex(@"[([{)]|[\]}][!?]?|[^\s()\[\]{}]+")]
    private static partial Regex Token();

    /// <summary>
    /// A slide can only lead to a degree, not to a chord voice.
    /// </summary>
    [GeneratedRegex(@"^(?<scoop>/?)(?<pitch>([#b]?[1-7]|[a-drvx])[',]*)(>(?<slide>[#b]?[1-7][',]*))?(?<marks>[!?~*]*)$")]
    private static partial Regex NoteText();
}
