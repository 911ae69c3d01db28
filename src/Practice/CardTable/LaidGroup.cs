using Game.Fight;

namespace Practice.CardTable;

/// <summary>What somebody has just played.</summary>
/// <param name="Beaten">The group that was on the table; <see cref="CardGroup.None"/> for whoever led.</param>
/// <param name="BeatenId">Whose group that was.</param>
public sealed record LaidGroup(string PlayerId, CardGroup Group, CardGroup Beaten, string BeatenId);
