using Game.Fight;

namespace Practice.CardTable;

/// <summary>A game that is over, as it was seen at the table.</summary>
/// <param name="BaseScore">What a lost card has cost, with what skills have added to it.</param>
/// <param name="Results">In the order of the seats.</param>
public sealed record PlayedGame(PlayType PlayType, long BaseScore, CardSet WildCards, IReadOnlyList<GameResult> Results)
{
    /// <summary>The people who had gone before the end.</summary>
    public IReadOnlyList<string> Absent { get; init; } = [];

    /// <summary>The place of one of its players: the fewer cards are left, the better.</summary>
    public int PlaceOf(GameResult result) => 1 + Results.Count(other => other.CardsLeft.Count < result.CardsLeft.Count);
}
