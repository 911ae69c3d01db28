using System.Text;
using Quorvel.Core.Logging.Writers;

namespace Quorvel.Core.Logging;

/// <summary>The hub of all logging: makes records and hands them to the writers that take their level.</summary>
public static class Logger
{
    static readonly Lock registration = new();
    static volatile LogWriterEntry[] writers = [];

    public static bool IsActive { get; set; } = true;

    /// <summary>The writers in the order in which they joined.</summary>
    public static IReadOnlyList<LogWriterEntry> WriterEntries => writers;

    public static void AddWriter(ILogWriter writer, LogLevel level)
    {
        lock (registration)
            writers = [.. writers, new(writer, level)];
    }

    public static void Fatal(string message) => Log(LogLevel.Fatal, message);
    public static void Error(string message) => Log(LogLevel.Error, message);
    public static void Warn(string message) => Log(LogLevel.Warn, message);
    public static void Info(string message) => Log(LogLevel.Info, message);
    public static void Debug(string message) => Log(LogLevel.Debug, message);
    public static void Trace(string message) => Log(LogLevel.Trace, message);

    /// <summary>Logs an exception with all that is in it. Never fails itself.</summary>
    public static void Exception(Exception? exception)
    {
        try
        {
            LogException(exception);
        }
        catch (Exception failure)
        {
            try
            {
                LogException(failure);
            }
            catch (Exception secondFailure)
            {
                // A writer that always fails would fail on its own failure for ever.
                Console.Error.WriteLine($"{secondFailure}\nwhile logging: {exception}");
            }
        }
    }

    /// <summary>Whether a record of this level would reach anybody; spares building a text for nobody.</summary>
    public static bool Takes(LogLevel level) => IsActive && Array.Exists(writers, entry => entry.Level >= level);

    /// <summary>The first part of the frame's type name: the family that it comes from.</summary>
    public static string GetScope(LogFrame frame) => frame.TypeName.Split('.')[0];

    internal static void Log(LogLevel level, string message, string label = "", LogFrame[]? frames = null)
    {
        if (!Takes(level))
            return;
        if (frames is { Length: > 0 })
            message = $"{message}\n{StackText(frames)}";
        var data = new Data(DateTime.Now, label, level, Environment.CurrentManagedThreadId, message, frames ?? []);
        foreach (var entry in writers)
        {
            if (entry.Level >= level)
                entry.Writer.Write(data);
        }
    }

    static void LogException(Exception? exception)
    {
        ArgumentNullException.ThrowIfNull(exception);
        var frames = exception is FramedPackedException packed ? packed.Frames : LogFrame.Of(exception);
        var text = new StringBuilder();
        GatherExceptionMessages(exception, text);
        Log(LogLevel.Error, text.ToString(), frames: frames);
    }

    static void GatherExceptionMessages(Exception exception, StringBuilder text)
    {
        text.Append($"{exception.GetType().FullName}: {exception.Message}\n{exception.StackTrace}\n");
        if (exception.InnerException is { } inner)
            GatherExceptionMessages(inner, text);
        if (exception is AggregateException aggregate)
        {
            foreach (var each in aggregate.InnerExceptions)
                GatherExceptionMessages(each, text);
        }
    }

    static string StackText(LogFrame[] frames)
    {
        var text = new StringBuilder();
        foreach (var frame in frames.Where(frame => frame.TypeName != ""))
        {
            text.Append($"\t{frame.TypeName}.{frame.MethodName}({frame.ParameterTypeNames})\n");
            if (frame.FileName != "")
                text.Append($"\t\t(at {frame.FileName}:{frame.FileLineNumber},{frame.FileColumnNumber})\n");
        }
        return text.ToString();
    }
}
