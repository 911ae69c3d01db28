using System.Text.Json.Serialization;
using Game.Fight;

namespace Practice.ComputerPlayers;

/// <summary>A game that a regular has played.</summary>
/// <param name="End">In Unix milliseconds.</param>
/// <param name="Score">The cards that counted, as in a settlement: below zero for whoever has lost.</param>
/// <param name="Trophies">What the game has brought, or taken.</param>
/// <param name="Gold">The same; regulars among themselves leave it at the table.</param>
public readonly record struct DiaryGame(long End, PlayType Mode, int Score, int Trophies = 0, long Gold = 0)
{
    [JsonIgnore]
    public bool HasWon => Score > 0;
}
