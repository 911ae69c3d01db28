using System.Globalization;
using System.Text.Json;
using Game.Data;

namespace Practice.ComputerPlayers;

/// <summary>When the gold cup is played: some periods of each day, others at the weekend.</summary>
public sealed class CupHours(CompetitionData table)
{
    readonly Period[] weekday = Read(table.gameTime), weekend = Read(table.weekendGameTime);

    /// <summary>The periods of a day, by their distance from midnight.</summary>
    public IReadOnlyList<Period> On(DateTimeOffset midnight) =>
        midnight.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday ? weekend : weekday;

    static Period[] Read(string json)
    {
        if (json == "")
            return [];
        using var periods = JsonDocument.Parse(json);
        return [.. periods.RootElement.EnumerateArray().Select(period => new Period(Time(period, "sTimeStr"), Time(period, "eTimeStr")))];

        static TimeSpan Time(JsonElement period, string name) =>
            TimeSpan.Parse(period.GetProperty(name).GetString()!, CultureInfo.InvariantCulture);
    }

    public readonly record struct Period(TimeSpan Begin, TimeSpan End)
    {
        public bool Holds(TimeSpan time) => Begin <= time && time < End;
    }
}
