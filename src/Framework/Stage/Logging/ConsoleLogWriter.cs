using Ginkgo;
using Quorvel.Core.Logging;
using Quorvel.Core.Logging.Formatters;
using Quorvel.Core.Logging.Writers;

namespace Quorvel.Stage.Core.Logging;

/// <summary>Hands records to the engine's log stream, from where they reach the console and all who listen there.</summary>
public sealed class ConsoleLogWriter : ILogWriter
{
    readonly IFormatter formatter;

    public ConsoleLogWriter(IFormatter? formatter = null)
    {
        Log.Enabled = true;
        foreach (var kind in Enum.GetValues<LogKind>())
            StageApplication.SetStackTraceLogType(kind, withStack: kind is not (LogKind.Log or LogKind.Warning));
        this.formatter = formatter ?? (StageApplication.IsEditor ? new EditorConsoleFormatter() : Formatter.Default);
    }

    /// <summary>Never fails: what goes wrong here is told to the log stream itself.</summary>
    public void Write(Data data)
    {
        try
        {
            var line = formatter.Format(data);
            switch (data.Level)
            {
                case LogLevel.Fatal or LogLevel.Error:
                    Log.Error(line);
                    break;
                case LogLevel.Warn:
                    Log.Warning(line);
                    break;
                default:
                    Log.Info(line);
                    break;
            }
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

    public void Dispose() { }
}
