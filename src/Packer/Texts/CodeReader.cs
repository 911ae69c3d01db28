/*
 * Scans C# source sign by sign and collects its string literals, each with its line, the call
 * around it and whether it is free of holes. Read starts ReadCode, which follows the brackets and
 * hands each opening quote to ReadText; that in turn calls ReadCode for each hole of an
 * interpolated text. Both move the shared position "at", and ReadText leaves it on the last quote,
 * because the loop in ReadCode steps on by one.
 */
using System.Text;

namespace Packer.Texts;

/// <summary>Reads the texts out of a file of code, but for those that go into the log or are chosen by the player's script.</summary>
public sealed class CodeReader
{
    readonly string code;
    readonly List<CodeText> texts = [];
    /// <summary>
    /// The names before the brackets now open, innermost on top, "" where none stands directly
    /// before one. Holes share it, so a text in a hole still counts as inside the outer call.
    /// </summary>
    readonly Stack<string> calls = [];
    int at;

    CodeReader(string code) => this.code = code;

    public static IReadOnlyList<CodeText> Read(string code)
    {
        var reader = new CodeReader(code);
        reader.ReadCode();
        return reader.texts;
    }

    bool IsAt(string word) => string.CompareOrdinal(code, at, word, 0, word.Length) == 0;

    /// <summary>Reads up to the end of the file, or of the hole in a text where it begins.</summary>
    void ReadCode()
    {
        for (var depth = 0; at < code.Length; at++)
        {
            // Comments and character literals are jumped over, so that quotes and brackets in them
            // count for nothing.
            if (IsAt("//"))
                at = Find("\n");
            else if (IsAt("/*"))
                at = Find("*/") + 1;
            else if (code[at] == '\'')
                at = code.IndexOf('\'', at + (code[at + 1] == '\\' ? 3 : 2));
            else if (code[at] == '(')
                calls.Push(NameBefore(at));
            else if (code[at] == ')')
                calls.TryPop(out _);
            else if (code[at] == '{')
                depth++;
            else if (code[at] == '}' && depth-- == 0)
                return;
            else if (code[at] == '"')
                ReadText();
        }
    }

    /// <summary>Reads a text, from its first quote to its last.</summary>
    void ReadText()
    {
        var begin = at;
        var marks = code[(code.AsSpan(0, at).LastIndexOfAnyExcept('$', '@') + 1)..at];
        var (isVerbatim, hasHoles) = (marks.Contains('@'), marks.Contains('$'));
        // Three or more quotes open a raw text, and as many must close it; two are an empty text.
        // In a verbatim text further quotes are escaped ones.
        var quotes = !isVerbatim && code.AsSpan(at).IndexOfAnyExcept('"') is var count and >= 3 ? count : 1;
        var isRaw = quotes > 1;
        var end = new string('"', quotes);
        var hole = new string('{', Math.Max(1, marks.Count(mark => mark == '$')));

        var text = new StringBuilder();
        var isWhole = true;
        for (at += quotes; !IsAt(end) || isVerbatim && IsAt("\"\""); at++)
        {
            // Outside raw texts "{{" is an escaped brace and no hole. ReadCode stops at the hole's
            // first closing brace, and the others are skipped after it: "a{x}b" yields "ab".
            if (hasHoles && IsAt(hole) && (isRaw || !IsAt("{{")))
            {
                at += hole.Length;
                ReadCode();
                at += hole.Length - 1;
                isWhole = false;
                continue;
            }
            if (isVerbatim && code[at] == '"' || hasHoles && !isRaw && code[at] is '{' or '}')
            {
                at++;
            }
            else if (!isRaw && !isVerbatim && code[at] == '\\')
            {
                text.Append(code[++at] switch { 'n' => '\n', 'r' => '\r', 't' => '\t', var sign => sign });
                continue;
            }
            text.Append(code[at]);
        }

        at += quotes - 1;
        // One passed-over call anywhere around the text is enough to drop it.
        if (!calls.Any(IsPassedOver))
            texts.Add(new(text.ToString(), code.AsSpan(0, begin).Count('\n') + 1, calls.FirstOrDefault(name => name != "") ?? "", isWhole));
    }

    static bool IsPassedOver(string call) =>
        call.StartsWith("Log.") || call.StartsWith("Logger.") || call == "Helper.Info"
        || call.EndsWith("Exception") || call.EndsWith("TextLanguage.Choose");

    int Find(string word) => code.IndexOf(word, at, StringComparison.Ordinal) is var found and >= 0 ? found : code.Length;

    string NameBefore(int bracket)
    {
        var begin = bracket;
        while (begin > 0 && (char.IsLetterOrDigit(code[begin - 1]) || code[begin - 1] is '.' or '_'))
            begin--;
        return code[begin..bracket];
    }
}
