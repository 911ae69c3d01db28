using Game.Fight;

namespace Practice.ComputerPlayers;

/// <summary>What a player on turn sees of the game.</summary>
/// <param name="RequiredCard">A card that the play must hold; empty after the first play of a game.</param>
/// <param name="CardsOfNext">Cards in the next player's hand.</param>
/// <param name="FewestCards">Cards in the smallest hand of all opponents.</param>
/// <param name="IsOfPartner">Whether the group to beat is the partner's.</param>
public sealed record TableView(
    CardSet Hand, CardGroup GroupToBeat, CardSet RequiredCard, int CardsOfNext, int FewestCards, bool IsOfPartner);
