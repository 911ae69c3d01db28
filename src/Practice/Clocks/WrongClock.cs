using Practice.Hall;

namespace Practice.Clocks;

/// <summary>
/// What holds when the machine's clock is wrong, or has been: somebody has tried a date, two systems on one machine differ by
/// hours, a battery is empty. While the house is open its clock never goes back (<see cref="SteadyClock"/>), but each start
/// believes the machine.
/// </summary>
/// <remarks>
/// <para>
/// Made up: what has fallen due while the house was closed (<see cref="DueWork"/>). After a clock that was wrong some of it is done
/// again. So prizes name the day on which their contest has ended, and come once for each (<see cref="Social.Letters.SendPrize"/>).
/// What judges how everybody stands now is done for the first of the times that were missed, and not again for one that was judged
/// before the clock was set back. Of years nobody makes up more than the last.
/// </para>
/// <para>
/// Comes back: what belongs to a day, a month, a season or a run. Another one lays it aside and doesn't end it
/// (<see cref="NowAndBefore{T}"/>), so that nothing can be taken twice, and nothing that was reached or paid for is gone. Purchases are
/// counted in the same way. Trophies that have fallen for a date to come are the player's until then
/// (<see cref="Contests.TakenTrophies"/>); regulars go on from the sums that they had before it (<see cref="ComputerPlayers.Careers"/>).
/// </para>
/// <para>
/// Lapses: whatever would have to wait until the clock has caught up. What goes on since a moment to come goes on since now, and
/// nothing takes longer than others of its kind; for that the methods below are there. A season or festival to come that was only
/// looked at leaves nothing behind.
/// </para>
/// <para>
/// Stays: what was given, bought, won and said, whatever the date was. A start ahead has its price: contests that end by that date
/// pay at once, as everybody stands then, and whoever stays away until it has passed may miss one prize.
/// </para>
/// <para>
/// Can't be told apart: two starts behind, on either side of a midnight or of a Monday, look like life after a clock that was
/// ahead. They end a newcomer's first days, and what is judged by the week or month is judged once more.
/// </para>
/// </remarks>
static class WrongClock
{
    /// <summary>Who seems to have stayed away for longer had a clock that was years behind.</summary>
    public static readonly TimeSpan LongestAbsence = TimeSpan.FromDays(366);

    /// <summary>Whether a moment lies less than a time back; one that is still to come doesn't.</summary>
    public static bool IsWithin(this HallLoop hall, TimeSpan time, long moment) =>
        hall.Now - moment is >= 0 and var past && past < time.TotalMilliseconds;

    /// <summary>Since when something goes on.</summary>
    /// <param name="noted">In Unix milliseconds.</param>
    public static long AtLatestNow(this HallLoop hall, long noted) => Math.Min(noted, hall.Now);

    /// <summary>The day since which something counts.</summary>
    public static DateTimeOffset? AtLatestToday(this HallLoop hall, DateTimeOffset? noted) =>
        noted > hall.Clock.GetUtcNow() ? hall.Today : noted;

    /// <summary>When something is over that never takes longer than a time.</summary>
    /// <param name="noted">In Unix milliseconds.</param>
    public static long AtLatestIn(this HallLoop hall, TimeSpan longest, long noted) =>
        Math.Min(noted, hall.Now + (long)longest.TotalMilliseconds);
}
