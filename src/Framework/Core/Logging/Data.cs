namespace Quorvel.Core.Logging;

/// <summary>One log record.</summary>
public readonly record struct Data(
    DateTime Time,
    string Label,
    LogLevel Level,
    int ThreadId,
    string Message,
    LogFrame[] Frames);
