namespace Game.Fight;

/// <summary>A play that could be made, and the groups that would stay in the hand.</summary>
public sealed record AiAction(CardGroup ActionCardGroup, IReadOnlyList<CardGroup> RemainingCardGroup);
