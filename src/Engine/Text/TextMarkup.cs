/*
 * Turns tagged text into runs of plain characters, each with the style in force there. Read takes
 * the tags from FindPairs, which scans from left to right, has ReadTag judge each candidate and
 * returns those with a partner, in text order. Read then walks them with a stack of styles: an
 * opening tag pushes a changed copy of the top, a closing one pops it. A tag without a partner
 * stays in the text as ordinary characters.
 */
using System.Globalization;
using System.Runtime.InteropServices;

namespace Ginkgo;

/// <summary>
/// Reads the tags of rich text: color, size, b and i, one inside the other.
/// Whatever is no whole pair of tags is shown as it stands.
/// </summary>
public static class TextMarkup
{
    const float LargestSize = 400;

    static readonly Dictionary<string, Color> colorNames = new(StringComparer.OrdinalIgnoreCase)
    {
        ["aqua"] = Color.Parse("#00FFFF"), ["black"] = Color.Parse("#000000"), ["blue"] = Color.Parse("#0000FF"),
        ["brown"] = Color.Parse("#A52A2A"), ["cyan"] = Color.Parse("#00FFFF"), ["darkblue"] = Color.Parse("#0000A0"),
        ["fuchsia"] = Color.Parse("#FF00FF"), ["gray"] = Color.Parse("#808080"), ["green"] = Color.Parse("#008000"),
        ["grey"] = Color.Parse("#808080"), ["lightblue"] = Color.Parse("#ADD8E6"), ["lime"] = Color.Parse("#00FF00"),
        ["magenta"] = Color.Parse("#FF00FF"), ["maroon"] = Color.Parse("#800000"), ["navy"] = Color.Parse("#000080"),
        ["olive"] = Color.Parse("#808000"), ["orange"] = Color.Parse("#FFA500"), ["purple"] = Color.Parse("#800080"),
        ["red"] = Color.Parse("#FF0000"), ["silver"] = Color.Parse("#C0C0C0"), ["teal"] = Color.Parse("#008080"),
        ["white"] = Color.Parse("#FFFFFF"), ["yellow"] = Color.Parse("#FFFF00"),
    };

    /// <summary>A stretch of characters in one style.</summary>
    public readonly record struct Run(string Text, TextStyle Style);

    enum Kind { Color, Size, Bold, Italic }

    /// <summary>
    /// ReadTag leaves Start and End at zero; FindPairs fills them in, with End just past the
    /// closing bracket.
    /// </summary>
    record struct Tag(int Start, int End, Kind Kind, bool Closes, Color Color = default, float Size = 0, bool IsPaired = false);

    /// <summary>The text without its tags.</summary>
    public static string Strip(string text) =>
        text.Contains('<') ? string.Concat(Read(text, default).Select(run => run.Text)) : text;

    public static List<Run> Read(string text, TextStyle style)
    {
        var runs = new List<Run>();
        // The base style stays at the bottom: each closing tag that arrives here has its opener
        // before it, so Pop never empties the stack.
        var styles = new Stack<TextStyle>([style]);
        var shownUpTo = 0;
        foreach (var tag in FindPairs(text))
        {
            // Must run before the stack changes, since the characters up to here still have the
            // style outside the tag.
            Show(tag.Start);
            shownUpTo = tag.End;
            if (tag.Closes)
                styles.Pop();
            else
                styles.Push(Apply(tag, styles.Peek()));
        }
        Show(text.Length);
        return runs;

        void Show(int end)
        {
            if (end > shownUpTo)
                runs.Add(new(text[shownUpTo..end], styles.Peek()));
        }
    }

    /// <summary>
    /// Changes one property and keeps the rest, so nested tags add up: i inside b gives bold
    /// italic.
    /// </summary>
    static TextStyle Apply(in Tag tag, TextStyle style) => tag.Kind switch
    {
        Kind.Color => style with { Color = tag.Color },
        Kind.Size => style with { Size = tag.Size },
        Kind.Bold => style with { IsBold = true },
        _ => style with { IsItalic = true },
    };

    static IEnumerable<Tag> FindPairs(string text)
    {
        var tags = new List<Tag>();
        var open = new Stack<int>();
        for (var start = text.IndexOf('<'); start >= 0; start = text.IndexOf('<', start + 1))
        {
            var end = text.IndexOf('>', start);
            if (end < 0)
                break;
            // The next search starts one character on, not behind the closing bracket, so a real
            // tag after a stray opening bracket is still found.
            if (ReadTag(text.AsSpan(start + 1, end - start - 1)) is not { } tag)
                continue;
            if (!tag.Closes)
            {
                open.Push(tags.Count);
            }
            else if (open.Any(opener => tags[opener].Kind == tag.Kind))
            {
                // What was opened in between and never closed is no tag.
                while (tags[open.Peek()].Kind != tag.Kind)
                    open.Pop();
                // Take the order b, i, /b, /i: here /b has dropped i from the stack and pairs with
                // b, then /i finds no opener, so both i tags stay text. The span gives access to
                // the stored struct, where the list's indexer would return a copy.
                CollectionsMarshal.AsSpan(tags)[open.Pop()].IsPaired = true;
                tag.IsPaired = true;
            }
            tags.Add(tag with { Start = start, End = end + 1 });
        }
        return tags.Where(tag => tag.IsPaired);
    }

    static Tag? ReadTag(ReadOnlySpan<char> tag)
    {
        var closes = tag.StartsWith("/");
        var equals = tag.IndexOf('=');
        // With an equals sign the slash stays in the name, so "/color=red" matches no name and is
        // no tag.
        var name = (equals < 0 ? tag[(closes ? 1 : 0)..] : tag[..equals]).Trim();
        var value = equals < 0 ? default : tag[(equals + 1)..].Trim().Trim('"');
        if (Is(name, "b") && equals < 0)
            return new(0, 0, Kind.Bold, closes);
        if (Is(name, "i") && equals < 0)
            return new(0, 0, Kind.Italic, closes);
        if (Is(name, "color"))
        {
            if (closes)
                return new(0, 0, Kind.Color, closes);
            var text = value.ToString();
            if (colorNames.TryGetValue(text, out var color) || text.StartsWith('#') && Color.TryParse(text, out color))
                return new(0, 0, Kind.Color, closes, color);
        }
        if (Is(name, "size"))
        {
            if (closes)
                return new(0, 0, Kind.Size, closes);
            // A size out of range, such as 500, makes no tag and is shown as text. The invariant
            // culture reads "1.5" alike under every regional setting.
            if (float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var size) && size is > 0 and <= LargestSize)
                return new(0, 0, Kind.Size, closes, Size: size);
        }
        return null;

        static bool Is(ReadOnlySpan<char> name, string wanted) => name.Equals(wanted, StringComparison.OrdinalIgnoreCase);
    }
}
