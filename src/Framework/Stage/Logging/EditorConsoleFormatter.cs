/*
 * Builds one log line from time, level letter, thread, label and message, each wrapped in rich
 * text tags before the inherited Format joins them. The public helpers all go through WrapTag,
 * which cuts the text first and then tags it line by line.
 */
using System.Globalization;
using Quorvel.Core.Linq;
using Quorvel.Core.Logging;
using Quorvel.Core.Logging.Formatters;

namespace Quorvel.Stage.Core.Logging;

/// <summary>Colours the parts of a line for consoles that understand rich text.</summary>
public sealed class EditorConsoleFormatter : Formatter
{
    const int LongestMessage = 13000;

    /// <summary>
    /// Colour goes inside bold, and only the message has a limit. A limit counts tags already in
    /// the text, so it belongs to the innermost call.
    /// </summary>
    public override string Format(Data data) => Format(
        Color(data.Time.ToString("HH:mm:ss.fff", CultureInfo.InvariantCulture), "grey"),
        Bold(Color(data.Level.ToString()[..1], ColorOf(data.Level))),
        Color(data.ThreadId.ToString(CultureInfo.InvariantCulture), "grey"),
        Color(data.Label, "white"),
        Color(data.Message, "white", LongestMessage));

    public static string Color(string message, string color, int maxLen = 0) =>
        WrapTag(message, $"<color={color.ToLowerInvariant()}>", "</color>", maxLen);

    public static string Bold(string message, int maxLen = 0) => WrapTag(message, "<b>", "</b>", maxLen);

    public static string Size(string message, int size, int maxLen = 0) => WrapTag(message, $"<size={size}>", "</size>", maxLen);

    /// <summary>Wraps each line that isn't blank. With a longest length the text always ends in "...".</summary>
    static string WrapTag(string message, string open, string close, int maxLen)
    {
        // A limit of 0 cuts nothing; a limit of 5 turns "abc" into "abc...".
        if (maxLen >= 1)
            message = message[..Math.Min(maxLen, message.Length)] + "...";
        // Tags open and close within each line, so none spans a line break.
        return message.Split('\n').Select(line => string.IsNullOrWhiteSpace(line) ? "" : open + line + close).Join("\n");
    }

    static string ColorOf(LogLevel level) => level switch
    {
        LogLevel.Fatal or LogLevel.Error => "red",
        LogLevel.Warn => "yellow",
        LogLevel.Info => "white",
        _ => "grey",
    };
}
