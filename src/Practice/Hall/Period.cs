using System.Text.Json;

namespace Practice.Hall;

/// <summary>A part of each day, by its distance from midnight.</summary>
public readonly record struct Period(TimeSpan Begin, TimeSpan End)
{
    public bool Holds(TimeSpan time) => Begin <= time && time < End;

    /// <summary>
    /// From when to when it lasts on a day, by the clock on the wall:
    /// when summer time begins or ends, hours since midnight are others.
    /// </summary>
    public (DateTimeOffset Begin, DateTimeOffset End) On(DateTimeOffset midnight, HallLoop hall) =>
        (hall.MomentOf(midnight.DateTime + Begin), hall.MomentOf(midnight.DateTime + End));

    /// <summary>Reads what a table says: [{"sTimeStr":"12:00","eTimeStr":"14:00"}].</summary>
    public static Period[] ReadAll(string json)
    {
        if (json == "")
            return [];
        using var periods = JsonDocument.Parse(json);
        return [.. periods.RootElement.EnumerateArray().Select(period => new Period(Time(period, "sTimeStr"), Time(period, "eTimeStr")))];

        static TimeSpan Time(JsonElement period, string name) => TimeSpan.Parse(period.GetProperty(name).GetString()!);
    }
}
