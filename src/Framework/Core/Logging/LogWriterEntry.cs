using Quorvel.Core.Logging.Writers;

namespace Quorvel.Core.Logging;

/// <summary>A writer and the least severe level that it takes.</summary>
public readonly record struct LogWriterEntry(ILogWriter Writer, LogLevel Level);
