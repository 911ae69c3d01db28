using System.Globalization;

namespace Quorvel.Core.Logging.Formatters;

/// <summary>The plain line: time, level, thread, label in brackets, message.</summary>
public class Formatter : IFormatter
{
    public static Formatter Default { get; } = new();

    public virtual string Format(Data data) => Format(
        data.Time.ToString("yyyy-MM-dd HH:mm:ss.fff", CultureInfo.InvariantCulture),
        data.Level.ToString().ToUpperInvariant(),
        data.ThreadId.ToString(CultureInfo.InvariantCulture),
        data.Label,
        data.Message);

    public virtual string Format(string time, string level, string threadId, string label, string message) =>
        $"{time} {level,-5} {threadId,-3} {(label == "" ? "" : $"[{label}] ")}{message}";
}
