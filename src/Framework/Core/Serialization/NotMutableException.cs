namespace Quorvel.Core.Serialization;

/// <summary>What was read from a file can't be changed: make a new object, which may hold the read ones.</summary>
public sealed class NotMutableException() : NotSupportedException("What was read from a file can't be changed.");
