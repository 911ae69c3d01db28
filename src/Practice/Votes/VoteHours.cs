using System.Text.Json;
using Practice.Hall;

namespace Practice.Votes;

/// <summary>The hours of each week at which the vote opens and closes.</summary>
/// <param name="json">[{"day":1,"sTimeStr":"12:00"},{"day":7,"eTimeStr":"21:00"}], Monday is 1.</param>
sealed class VoteHours(HallLoop hall, string json)
{
    readonly TimeSpan begin = Read(json, "sTimeStr"), end = Read(json, "eTimeStr");

    /// <summary>The vote that has begun last; it may be closed.</summary>
    public VoteWeek LastAt(DateTimeOffset moment) =>
        InWeekOf(moment) is var week && week.Begin <= moment ? week : InWeekOf(moment.AddDays(-7));

    public VoteWeek After(VoteWeek week) => InWeekOf(week.Begin.AddDays(7));

    public VoteWeek Before(VoteWeek week) => InWeekOf(week.Begin.AddDays(-7));

    VoteWeek InWeekOf(DateTimeOffset moment)
    {
        var daysSinceMonday = ((int)hall.MidnightOf(moment).DayOfWeek + 6) % 7;
        return new(At(begin), At(end));

        DateTimeOffset At(TimeSpan hour) => hall.MidnightOf(moment, hour.Days - daysSinceMonday) + hour - TimeSpan.FromDays(hour.Days);
    }

    static TimeSpan Read(string json, string name)
    {
        using var table = JsonDocument.Parse(json);
        var day = table.RootElement.EnumerateArray().First(day => day.TryGetProperty(name, out _));
        return TimeSpan.FromDays(day.GetProperty("day").GetInt32() - 1) + TimeSpan.Parse(day.GetProperty(name).GetString()!);
    }
}
