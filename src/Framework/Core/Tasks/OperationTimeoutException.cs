namespace Quorvel.Core.Tasks;

/// <summary>Tells that an operation was given up because its time was over.</summary>
public sealed class OperationTimeoutException(string message, CancellationToken token)
    : OperationCanceledException(message, token);
