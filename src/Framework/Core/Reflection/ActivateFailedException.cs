namespace Quorvel.Core.Reflection;

/// <summary>A constructor was found and has failed.</summary>
public sealed class ActivateFailedException(string message, Exception inner) : Exception(message, inner);
