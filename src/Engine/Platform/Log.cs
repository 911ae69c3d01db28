using System.Diagnostics;

namespace Ginkgo;

/// <summary>The one stream into which all threads write what happened; it also goes to the console.</summary>
public static class Log
{
    static readonly bool[] keepsStack = [false, false, true, true, true];

    [ThreadStatic] static bool delivering;

    /// <summary>What fails in a task that nobody awaits comes to light when the task is cleared away.</summary>
    static Log() => TaskScheduler.UnobservedTaskException += static (_, lost) =>
        Warning($"nobody awaits a task that has failed: {lost.Exception.InnerException}");

    /// <summary>Raised on the thread that wrote the entry.</summary>
    public static event Action<LogEntry>? Written;

    /// <summary>
    /// Switched off, the console stays silent, and listeners hear of exceptions only:
    /// who reports faults needs them most where nobody watches.
    /// </summary>
    public static bool Enabled { get; set; } = true;

    public static void Info(string message) => Write(LogKind.Log, message);
    public static void Warning(string message) => Write(LogKind.Warning, message);
    public static void Error(string message) => Write(LogKind.Error, message);
    public static void Assertion(string message) => Write(LogKind.Assertion, message);

    public static void Exception(Exception exception) =>
        Deliver(new(LogKind.Exception, $"{exception.GetType().Name}: {exception.Message}", Stack(exception)));

    /// <summary>Says whether entries of this kind carry the stack on which they were written.</summary>
    public static void KeepStack(LogKind kind, bool keep) => keepsStack[(int)kind] = keep;

    static void Write(LogKind kind, string message)
    {
        if (Enabled)
            Deliver(new(kind, message, keepsStack[(int)kind] ? new StackTrace(skipFrames: 2, fNeedFileInfo: true).ToString() : ""));
    }

    static string Stack(Exception exception)
    {
        if (!keepsStack[(int)LogKind.Exception])
            return "";
        var inner = exception.InnerException;
        return inner == null ? $"{exception.StackTrace}" : $"{exception.StackTrace}\ncaused by {inner}";
    }

    static void Deliver(LogEntry entry)
    {
        if (Enabled)
            Print(entry);

        // A listener that writes to the log, or fails, would otherwise call itself for ever.
        if (delivering)
            return;
        delivering = true;
        try
        {
            foreach (var listener in Delegate.EnumerateInvocationList(Written))
                Tell(listener, entry);
        }
        finally
        {
            delivering = false;
        }
    }

    static void Print(LogEntry entry)
    {
        var console = entry.Kind == LogKind.Log ? Console.Out : Console.Error;
        var message = TerminalText.Of(entry.Message,
            isColored: entry.Kind == LogKind.Log ? !Console.IsOutputRedirected : !Console.IsErrorRedirected);
        try
        {
            console.WriteLine(entry.Stack == "" ? message : $"{message}\n{entry.Stack.TrimEnd()}");
        }
        catch (IOException)
        {
            // The terminal that has started the program is closed, or the file that takes its words is full. The game goes on.
        }
    }

    static void Tell(Action<LogEntry> listener, LogEntry entry)
    {
        try
        {
            listener(entry);
        }
        catch (Exception failure)
        {
            Exception(failure);
        }
    }
}
