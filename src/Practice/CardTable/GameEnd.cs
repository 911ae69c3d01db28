using Game.Fight;

namespace Practice.CardTable;

/// <summary>The end of a game as one of its players sees it.</summary>
/// <param name="WinsBefore">How many games in a row they had won before this one.</param>
/// <param name="LastGroup">What the winner has laid last.</param>
/// <param name="FullestHand">The most cards that somebody else still holds.</param>
/// <param name="SharesWin">Whether their partner has won, and they with them.</param>
public readonly record struct GameEnd(
    bool HasWon, int WinsBefore, CardSet LastGroup, CardSet WildCards, int FullestHand, bool SharesWin = false);
