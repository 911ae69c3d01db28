namespace Quorvel.Core.DependencyInjection;

/// <summary>Tells why something couldn't be made. Its message is the report alone, without those of all that lies inside.</summary>
public sealed class ResolveException(string message, params IEnumerable<Exception> innerExceptions)
    : AggregateException(message, innerExceptions)
{
    public override string Message { get; } = message;
}
