namespace Quorvel.Core.Utils;

public sealed class SafeLock;
