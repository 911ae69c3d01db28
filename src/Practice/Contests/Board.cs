using Practice.Accounts;

namespace Practice.Contests;

/// <summary>What a board counts.</summary>
/// <param name="Count">Tells everybody's value as it is now, in any order. Whoever has none stays off the board.</param>
public sealed record Board(Func<IEnumerable<BoardEntry>> Count)
{
    /// <summary>Under which id a player finds themselves there.</summary>
    public Func<Player, string> IdOf { get; init; } = player => player.Id;

    /// <summary>How whoever has an id looks in a row; without it the board is one of players and regulars.</summary>
    public Func<string, RankingMessage.MsgRankingEntry>? Describe { get; init; }
}
