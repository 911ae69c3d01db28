namespace Game.Fight;

/// <summary>The best play that was found, and its score: the lower, the better.</summary>
public sealed record AiActionResult(double Score, CardGroup? ActionCardGroup, IReadOnlyList<CardGroup>? RemainingCardGroup);
