using Game.Fight;

namespace Practice.CardTable;

/// <summary>How a game has ended for one of its players.</summary>
/// <param name="Guest">The player as they leave the game, without the reward for new levels.</param>
/// <param name="PlainAmount">The gold as the cards alone would have it; no winner gets what skills have spared the losers.</param>
/// <param name="Amount">The gold won before fees, or lost when negative.</param>
/// <param name="Score">The cards left, negative for losers; the winner has those of all others.</param>
/// <param name="Multiplier">How many times each card counted; 0 where it was once.</param>
/// <param name="LevelReward">Gold for the levels that the player has reached.</param>
/// <param name="Skills">Those that have fired.</param>
public sealed record GameResult(
    Guest Guest, CardSet CardsLeft, long PlainAmount, long Amount,
    int Score, int Multiplier, long LevelReward, IReadOnlyList<TableSkill> Skills)
{
    /// <summary>The player with the last group on the table, before anything was counted.</summary>
    public required Finish Finish { get; init; }

    /// <summary>What the pet beside them has added to the win, or would have, in ten-thousandths.</summary>
    public long PetBonus { get; init; }

    /// <summary>The beads that the game has brought. A pet that came along learns from them.</summary>
    public int Beads { get; init; }

    /// <summary>What of the win goes to the player's association.</summary>
    public long Tax { get; init; }

    /// <summary>The gold from below the tree that the win has brought on top.</summary>
    public long Leaves { get; init; }

    /// <summary>The best kind of group that the player has laid.</summary>
    public CardCategory BestGroup { get; init; }

    /// <summary>Whether they, or their partner, have played all cards.</summary>
    public bool HasWon { get; init; }
}
