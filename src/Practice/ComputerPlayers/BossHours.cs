namespace Practice.ComputerPlayers;

/// <summary>When the old master takes on the whole street: three evenings a week.</summary>
public static class BossHours
{
    static readonly TimeSpan doors = new(18, 45, 0), begin = TimeSpan.FromHours(19), end = TimeSpan.FromHours(23);

    public static bool AreOn(DateTimeOffset midnight) =>
        midnight.DayOfWeek is DayOfWeek.Wednesday or DayOfWeek.Saturday or DayOfWeek.Sunday;

    /// <summary>From when on one may look in.</summary>
    public static DateTimeOffset DoorsOf(DateTimeOffset midnight) => midnight + doors;

    public static DateTimeOffset BeginOf(DateTimeOffset midnight) => midnight + begin;

    public static DateTimeOffset EndOf(DateTimeOffset midnight) => midnight + end;
}
