namespace Ginkgo;

/// <summary>What an animator is playing.</summary>
/// <param name="Share">How much of the clip is done; beyond 1 it has begun again or holds its last pose.</param>
public readonly record struct AnimatorState(string Name, float Length, float Share);
