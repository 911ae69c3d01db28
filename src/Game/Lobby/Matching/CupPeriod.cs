using Game.Data;
using Newtonsoft.Json.Linq;

namespace Game.Hall;

/// <summary>A time of the day at which the gold cup is played.</summary>
public sealed record CupPeriod(TimeSpan Start, TimeSpan End)
{
    static readonly DayOfWeek[] weekend = [DayOfWeek.Saturday, DayOfWeek.Sunday];

    /// <summary>The period that runs, or else the next one today; none when the day's last is over.</summary>
    public static CupPeriod? At(DateTime now, CompetitionData? table)
    {
        var json = weekend.Contains(now.DayOfWeek) ? table?.weekendGameTime : table?.gameTime;
        return string.IsNullOrEmpty(json) ? null : JArray.Parse(json)
            .Select(period => new CupPeriod(TimeOfDay.Read($"{period["sTimeStr"]}"), TimeOfDay.Read($"{period["eTimeStr"]}")))
            .FirstOrDefault(period => period.End > now.TimeOfDay);
    }

    /// <summary>The same for this moment.</summary>
    public static CupPeriod? Current => At(Now, DataManager.Instance.CompetitionTemplate);

    /// <summary>Whether the cup is played at this moment.</summary>
    public static bool IsRunning => Current?.Holds(Now) == true;

    public static DateTime Now => ServerTimeManager.GetServerTime();

    public bool Holds(DateTime now) => Start <= now.TimeOfDay && now.TimeOfDay < End;

    /// <summary>When the present period begins and ends, in Unix milliseconds.</summary>
    public static IEnumerable<long> Changes => Current is { } period ? [Moments.Next(period.Start), Moments.Next(period.End)] : [];
}
