using Game.Data;
using Practice.Hall;

namespace Practice.ComputerPlayers;

/// <summary>When the gold cup is played: some periods of each day, others at the weekend.</summary>
public sealed class CupHours(CompetitionData table)
{
    readonly Period[] weekday = Period.ReadAll(table.gameTime), weekend = Period.ReadAll(table.weekendGameTime);

    public IReadOnlyList<Period> On(DateTimeOffset midnight) =>
        midnight.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday ? weekend : weekday;
}
