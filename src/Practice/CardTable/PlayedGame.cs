using Game.Fight;

namespace Practice.CardTable;

/// <summary>A game that is over, as it was seen at the table.</summary>
/// <param name="BaseScore">What a lost card has cost, with what skills have added to it.</param>
/// <param name="Results">In the order of the seats.</param>
public sealed record PlayedGame(PlayType PlayType, long BaseScore, CardSet WildCards, IReadOnlyList<GameResult> Results);
