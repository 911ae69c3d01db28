namespace Quorvel.Core.Logging.Exceptions;

/// <summary>Stands for another exception and can show a stack trace that was put together by hand.</summary>
public sealed class ModifiedException(Exception original) : Exception(original.Message, original.InnerException)
{
    string? stackTrace;

    public Exception OriginalException => original;
    public override string? StackTrace => stackTrace ?? base.StackTrace;

    public void SetStackTrace(string text) => stackTrace = text;
}
