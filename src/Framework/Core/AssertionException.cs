namespace Quorvel.Core;

/// <summary>Tells that something did not hold that the program relies on.</summary>
public sealed class AssertionException(string message) : Exception(message);
