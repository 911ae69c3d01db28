using Practice.Hall;

namespace Practice.Clocks;

/// <summary>
/// Does what falls due by the clock, once for each time. How far each thing is done stands in the accounts, written
/// with its work; what has come due while the server was closed is made up for at the start.
/// </summary>
public sealed class DueWork(HallLoop hall)
{
    /// <summary>Timers stand still while a computer sleeps, and a woken one shows yesterday until the clock is read again.</summary>
    static readonly TimeSpan longestWait = TimeSpan.FromMinutes(1);

    readonly Dictionary<string, IDisposable> alarms = [];

    /// <summary>Does something at a time of each day.</summary>
    /// <param name="name">Tells this work from others for good: its mark is kept under this name.</param>
    /// <param name="work">Gets the moment for which it is done, which may be long past.</param>
    public void Daily(string name, TimeSpan time, Action<DateTimeOffset> work) => Do(name, after =>
    {
        var moment = hall.MidnightOf(after) + time;
        return moment > after ? moment : hall.MidnightOf(after, days: 1) + time;
    }, work);

    public void Weekly(
        string name, DayOfWeek day, TimeSpan time, Action<DateTimeOffset> work, bool isMadeUpOnce = false) => Do(name, after =>
    {
        var moment = hall.MidnightOf(after, days: ((int)day - (int)hall.MidnightOf(after).DayOfWeek + 7) % 7) + time;
        return moment > after ? moment : hall.MidnightOf(moment, days: 7) + time;
    }, work, isMadeUpOnce);

    /// <param name="day">The day of the month; each month must have it.</param>
    public void Monthly(string name, int day, TimeSpan time, Action<DateTimeOffset> work, bool isMadeUpOnce = false) => Do(name, after =>
    {
        var midnight = hall.MidnightOf(after);
        var moment = hall.MidnightOf(after, days: day - midnight.Day) + time;
        var daysOfMonth = DateTime.DaysInMonth(midnight.Year, midnight.Month);
        return moment > after ? moment : hall.MidnightOf(moment, days: daysOfMonth) + time;
    }, work, isMadeUpOnce);

    /// <summary>Does something at moments of its own.</summary>
    /// <param name="next">The first moment after another one; null when there is none.</param>
    /// <param name="isMadeUpOnce">For work that judges how everybody stands now: of all missed times only the first counts.</param>
    public void Do(string name, Func<DateTimeOffset, DateTimeOffset?> next, Action<DateTimeOffset> work, bool isMadeUpOnce = false) =>
        hall.PutOff(() => Continue(name, next, work, isMadeUpOnce));

    void Continue(string name, Func<DateTimeOffset, DateTimeOffset?> next, Action<DateTimeOffset> work, bool isMadeUpOnce)
    {
        var (house, now) = (hall.Accounts.House, hall.Clock.GetUtcNow());
        var marks = house.State<Marks>();
        Dictionary<string, DateTimeOffset>[] notes = [house.State<FormerMarks>(), house.State<SecondFormerMarks>()];
        var former = notes.Select(note => note.GetValueOrDefault(name)).Where(mark => mark <= now).DefaultIfEmpty().Max();

        if (!marks.TryGetValue(name, out var done))
        {
            done = marks[name] = now;
        }
        else if (done > now)
        {
            // A clock that was set back would let the work wait until it has caught up.
            // A note that is little later stands for this mark, too.
            notes.FirstOrDefault(note => !note.TryGetValue(name, out var mark) || mark - done <= WrongClock.LongestAbsence)
                ?.TryAdd(name, done);
            done = marks[name] = now;
        }
        else if (former > done)
        {
            // The clock was only behind for a while, and all this has long been done.
            // What isn't judged may be done again rather than missed: prizes come once.
            Forget(until: now);
            if (isMadeUpOnce || former - done > WrongClock.LongestAbsence)
                done = marks[name] = former;
        }

        var moment = next(done);
        var wait = moment - now ?? longestWait;
        // Set before the work: if that fails, it is tried again.
        SetAlarm(wait > TimeSpan.Zero && wait < longestWait ? wait : longestWait);
        if (wait > TimeSpan.Zero)
            return;

        var due = moment!.Value;
        marks[name] = isMadeUpOnce ? now
            : now - due > WrongClock.LongestAbsence ? now - WrongClock.LongestAbsence
            : due;
        Forget(until: due + WrongClock.LongestAbsence);
        hall.Letters.WriteAbout(due, () => work(due));
        SetAlarm(TimeSpan.Zero);

        void Forget(DateTimeOffset until)
        {
            foreach (var note in notes.Where(note => note.GetValueOrDefault(name) <= until))
                note.Remove(name);
        }

        void SetAlarm(TimeSpan wait)
        {
            if (alarms.Remove(name, out var alarm))
                alarm.Dispose();
            alarms[name] = hall.After(wait, () => Continue(name, next, work, isMadeUpOnce));
        }
    }

    /// <summary>Up to when each work is done.</summary>
    public sealed class Marks : Dictionary<string, DateTimeOffset>;

    /// <summary>
    /// Up to when each work was done before the clock was set back.
    /// Whatever is done in its own time shows that the clock had been ahead.
    /// </summary>
    public sealed class FormerMarks : Dictionary<string, DateTimeOffset>;

    /// <summary>The same for a clock that was set back once more: the first mark may lie years ahead, and stays until then.</summary>
    public sealed class SecondFormerMarks : Dictionary<string, DateTimeOffset>;
}
