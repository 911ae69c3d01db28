using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.RegularExpressions;

namespace Ginkgo;

/// <summary>Sets a text into lines. Works in design units and knows nothing of pixels: a text breaks alike in every window.</summary>
public sealed partial class TextLayout
{
    /// <summary>The height of a line by itself, in units of the font size.</summary>
    public const float NaturalLine = 1.2f;

    const float Ascent = .98f;
    const float Descent = NaturalLine - Ascent;
    const float TabWidth = 2;

    /// <summary>Sums of widths that differ by rounding alone are the same width.</summary>
    const float Tolerance = .01f;

    static readonly Rune ellipsis = new('…');

    readonly List<TextCharacter> whole = [];
    readonly List<TextCharacter> shown = [];
    readonly List<TextLine> lines = [];
    readonly List<TextLine> measured = [];
    string? text;
    TextFormat format;
    Rect? room;

    /// <summary>The text without tags and with "\n" for each line end.</summary>
    public string Plain { get; private set; } = "";

    /// <summary>The widest line if nothing is wrapped or cut.</summary>
    public float PreferredWidth { get; private set; }

    /// <summary>Characters in the order of the text, blanks and line ends included; lines refer to them.</summary>
    public ReadOnlySpan<TextCharacter> Characters => CollectionsMarshal.AsSpan(shown);

    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(lines);

    /// <summary>Takes a text and how it is to be set. The same ones again cost nothing.</summary>
    public void Set(string newText, in TextFormat newFormat)
    {
        if (text == newText && format == newFormat)
            return;
        text = newText;
        format = newFormat;
        room = null;
        Shape(text.Contains('\r') ? LineEnd().Replace(text, "\n") : text);
        PreferredWidth = Break(whole, float.PositiveInfinity, measured).X;
    }

    /// <summary>The height of all lines in this width.</summary>
    public float PreferredHeight(float width) => Break(whole, format.Wraps ? width : float.PositiveInfinity, measured).Y;

    /// <summary>Sets the lines into a rectangle. The same one again costs nothing.</summary>
    public void Arrange(Rect newRoom)
    {
        if (room == newRoom)
            return;
        room = newRoom;
        shown.Clear();
        shown.AddRange(whole);
        var width = format.Wraps ? newRoom.Width : float.PositiveInfinity;
        var size = Break(shown, width, lines);
        if (format.Cuts && !Fits(size, newRoom))
            size = Cut(width, newRoom);
        Place(size.Y, newRoom);
    }

    /// <summary>Where the caret stands before a character: left edge and baseline. The index counts in <see cref="Plain"/>.</summary>
    public Vector2 CaretAt(int index)
    {
        foreach (var line in Lines)
        {
            var (first, end) = (line.First, line.First + line.Count);
            if (end < shown.Count && shown[end].Index < index)
                continue;
            for (var i = first; i < end; i++)
            {
                if (shown[i].Index >= index)
                    return new(shown[i].Place.X, line.Baseline);
            }
            // A wrapped line ends where the next one begins; the caret stands there.
            if (end == shown.Count || shown[end].EndsLine)
                return new(End(line), line.Baseline);
        }
        return lines.Count == 0 ? default : new(End(lines[^1]), lines[^1].Baseline);
    }

    /// <summary>The index of the character whose left edge is nearest to a point.</summary>
    public int IndexAt(Vector2 point)
    {
        if (lines.Count == 0)
            return 0;
        var nearest = lines[^1];
        foreach (var line in Lines)
        {
            if (point.Y < line.Baseline - Descent * line.Size)
                continue;
            nearest = line;
            break;
        }
        foreach (ref readonly var character in Characters.Slice(nearest.First, nearest.Count))
        {
            if (point.X < character.Place.X + character.Width / 2)
                return character.Index;
        }
        var end = nearest.First + nearest.Count;
        return end < shown.Count ? shown[end].Index : Plain.Length;
    }

    float End(in TextLine line) =>
        line.Count == 0 ? line.Left : shown[line.First + line.Count - 1].Place.X + shown[line.First + line.Count - 1].Width;

    void Shape(string source)
    {
        whole.Clear();
        if (!format.IsRich || !source.Contains('<'))
        {
            Plain = source;
            Shape(source, format.Style, 0);
            return;
        }
        var runs = TextMarkup.Read(source, format.Style);
        Plain = string.Concat(runs.Select(run => run.Text));
        var start = 0;
        foreach (var run in runs)
        {
            Shape(run.Text, run.Style with { Color = Tone(run.Style.Color) }, start);
            start += run.Text.Length;
        }
    }

    Color? Tone(Color? color) => color is { } given && format.Tones is { } tones ? tones.Of(given) : color;

    void Shape(string run, TextStyle style, int start)
    {
        var face = style.IsBold ? format.Font.Bold : format.Font.Regular;
        var index = start;
        foreach (var value in run.EnumerateRunes())
        {
            whole.Add(Shape(value, face, style, index));
            index += value.Utf16SequenceLength;
        }
    }

    static TextCharacter Shape(Rune value, FontFace face, TextStyle style, int index)
    {
        var (letter, width) = value.Value == '\t' ? (FontFace.Nothing, TabWidth) : face.Find(value);
        return new() { Index = index, Value = value, Style = style, Face = face, Letter = letter, Width = width * style.Size };
    }

    /// <summary>Divides characters into lines of at most this width, and tells the size of all lines together.</summary>
    Vector2 Break(List<TextCharacter> characters, float width, List<TextLine> into)
    {
        into.Clear();
        var all = CollectionsMarshal.AsSpan(characters);
        var size = Vector2.Zero;
        for (var start = 0; start < all.Length;)
        {
            var (count, next) = TakeLine(all[start..], width);
            size = AddLine(into, start, all.Slice(start, count), size);
            start += next;
        }
        var isLineOpen = all.Length == 0 || all[^1].EndsLine;
        return isLineOpen ? AddLine(into, all.Length, [], size) : size;
    }

    /// <summary>How many characters the next line shows, and where the one after it begins.</summary>
    (int Count, int Next) TakeLine(ReadOnlySpan<TextCharacter> rest, float width)
    {
        var (x, end) = (0f, 0);
        for (var i = 0; i < rest.Length; i++)
        {
            if (rest[i].EndsLine)
                return (i, i + 1);
            if (i > 0 && LineBreaks.CanBreak(rest[i - 1].Value, rest[i].Value))
                end = i;
            x += rest[i].Width;
            if (x > width + Tolerance && i > 0 && !LineBreaks.IsSpace(rest[i].Value))
                return end > 0 ? (end, end) : (i, i);
            x += format.LetterSpacing;
        }
        return (rest.Length, rest.Length);
    }

    Vector2 AddLine(List<TextLine> into, int first, ReadOnlySpan<TextCharacter> line, Vector2 before)
    {
        var x = 0f;
        var width = 0f;
        var size = 0f;
        foreach (ref readonly var character in line)
        {
            x += character.Width;
            if (!LineBreaks.IsSpace(character.Value))
                width = x;
            x += format.LetterSpacing;
            size = MathF.Max(size, character.Style.Size);
        }
        if (line.Length == 0)
            size = into.Count > 0 ? into[^1].Size : format.Style.Size;
        var height = before.Y + size * (into.Count == 0 ? NaturalLine : format.LineSpacing);
        into.Add(new(first, line.Length, 0, width, Descent * size - height, size));
        return new(MathF.Max(before.X, width), height);
    }

    bool Fits(Vector2 size, Rect into) =>
        size.X <= into.Width + Tolerance && (lines.Count == 1 || size.Y <= into.Height + Descent * format.Style.Size);

    /// <summary>Leaves out the end of the text, as little as possible, and puts 「…」 there.</summary>
    Vector2 Cut(float width, Rect into)
    {
        var (least, most) = (0, whole.Count - 1);
        while (least < most)
        {
            var middle = (least + most + 1) / 2;
            if (Fits(CutAt(middle, width), into))
                least = middle;
            else
                most = middle - 1;
        }
        return CutAt(least, width);
    }

    Vector2 CutAt(int count, float width)
    {
        while (count > 0 && (whole[count - 1].EndsLine || LineBreaks.IsSpace(whole[count - 1].Value)))
            count--;
        var last = whole[Math.Max(0, count - 1)];
        shown.Clear();
        shown.AddRange(CollectionsMarshal.AsSpan(whole)[..count]);
        shown.Add(Shape(ellipsis, last.Face, last.Style, whole[count].Index));
        return Break(shown, width, lines);
    }

    void Place(float height, Rect into)
    {
        var characters = CollectionsMarshal.AsSpan(shown);
        var top = into.Top - (into.Height - height) * format.Alignment.Above();
        foreach (ref var line in CollectionsMarshal.AsSpan(lines))
        {
            line = line with { Left = into.X + (into.Width - line.Width) * format.Alignment.Left(), Baseline = top + line.Baseline };
            var x = line.Left;
            foreach (ref var character in characters.Slice(line.First, line.Count))
            {
                character.Place = new(x, line.Baseline);
                x += character.Width + format.LetterSpacing;
            }
        }
    }

    [GeneratedRegex("\r\n|\n\r|\r")]
    private static partial Regex LineEnd();
}
