namespace Quorvel.Core.DependencyInjection;

/// <summary>A type isn't registered, and nothing admits it.</summary>
public sealed class RegisterFailedException(string message) : Exception(message);
