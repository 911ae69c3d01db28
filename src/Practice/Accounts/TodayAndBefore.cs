using Practice.Hall;

namespace Practice.Accounts;

/// <summary>What belongs to a day.</summary>
public abstract class TodayAndBefore<T> : NowAndBefore<T> where T : TodayAndBefore<T>, new()
{
    /// <summary>The midnight with which it began.</summary>
    public DateTimeOffset Day { get; set; }

    /// <summary>That of a player today; empty on a new day.</summary>
    public static T Of(Player player, HallLoop hall)
    {
        var midnight = hall.Today;
        var today = player.State<T>(day => day.Day == default || day.Day.StandsFor(midnight, day.Before?.Day));
        if (today.Day == default)
            today.Day = midnight;
        return today;
    }
}
