using Practice.Accounts;
using Practice.Hall;

namespace Practice.Clocks;

/// <summary>What belongs to a day.</summary>
public abstract class TodayAndBefore<T> : NowAndBefore<T> where T : TodayAndBefore<T>, new()
{
    /// <summary>The midnight with which it began.</summary>
    public DateTimeOffset Day { get; set; }

    /// <summary>That of a player today; empty on a new day.</summary>
    public static T Of(Player player, HallLoop hall)
    {
        var midnight = hall.Today;
        var kept = player.State<T>().Since(midnight, day => day.Day);
        var today = player.State<T>(day => day == kept || day.Day == default);
        if (today.Day == default)
            today.Day = midnight;
        return today;
    }
}
