namespace Quorvel.Core.Logging;

/// <summary>Wraps an exception together with stack frames that were captured elsewhere.</summary>
public sealed class FramedPackedException(Exception exception, LogFrame[] frames) : Exception(exception.Message, exception)
{
    public LogFrame[] Frames => frames;
}
