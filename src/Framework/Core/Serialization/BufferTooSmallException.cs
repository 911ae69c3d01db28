namespace Quorvel.Core.Serialization;

/// <summary>The room that was taken for a file doesn't suffice.</summary>
public sealed class BufferTooSmallException(int size) : Exception($"{size} bytes are too few for what is to be written.");
