namespace Ginkgo;

/// <summary>One line of the log; the stack is empty for kinds that keep none.</summary>
public readonly record struct LogEntry(LogKind Kind, string Message, string Stack);
