namespace Quorvel.Core.Logging;

/// <summary>How much a record matters; the smaller, the more severe.</summary>
public enum LogLevel
{
    Fatal,
    Error,
    Warn,
    Info,
    Debug,
    Trace,
}
