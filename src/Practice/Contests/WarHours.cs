/*
 * Adds fixed hours to a given midnight, so callers choose the day and it must be a midnight they
 * pass.
 */
using Practice.Hall;

namespace Practice.Contests;

/// <summary>When associations play against each other: each evening.</summary>
static class WarHours
{
    static readonly TimeSpan begin = TimeSpan.FromHours(20), end = TimeSpan.FromHours(22);

    public static DateTimeOffset BeginOf(DateTimeOffset midnight) => midnight + begin;

    public static DateTimeOffset EndOf(DateTimeOffset midnight) => midnight + end;

    /// <summary>
    /// True at 20:00 exactly, no longer at 22:00.
    /// </summary>
    public static bool AreOn(HallLoop hall) => hall.Clock.GetUtcNow() is var now && BeginOf(hall.Today) <= now && now < EndOf(hall.Today);
}
