namespace Quorvel.Core.Logging;

/// <summary>Logs under a label of its own.</summary>
public sealed class TagLogger(string tag)
{
    public string Tag => tag;

    public void Fatal(string message) => Logger.Log(LogLevel.Fatal, message, tag);
    public void Error(string message) => Logger.Log(LogLevel.Error, message, tag);
    public void Warn(string message) => Logger.Log(LogLevel.Warn, message, tag);
    public void Info(string message) => Logger.Log(LogLevel.Info, message, tag);
    public void Debug(string message) => Logger.Log(LogLevel.Debug, message, tag);
    public void Trace(string message) => Logger.Log(LogLevel.Trace, message, tag);
}
