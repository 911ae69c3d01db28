using Game.Data;
using Practice.ComputerPlayers;
using Practice.Hall;
using Practice.Missions;

namespace Practice.Accounts;

/// <summary>
/// Knows what each player has done. Nothing is ever reset: whoever asks names the midnight from which it counts. Of what
/// can also go away again, such as a guest for some days, the best counts, so that what was finished stays finished.
/// </summary>
public sealed class Deeds
{
    readonly HallLoop hall;
    readonly InvitedGuests guests;
    readonly HashSet<string> changed = [];

    /// <summary>Up to when the time on the line is noted, by player.</summary>
    readonly Dictionary<string, DateTimeOffset> onLineSince = [];

    public Deeds(HallLoop hall)
    {
        (this.hall, guests) = (hall, new(hall));
        hall.LoggedIn += session =>
        {
            onLineSince[session.Player!.Id] = hall.Clock.GetUtcNow();
            NoteLogin(session.Player);
        };
        hall.LoggedOut += session =>
        {
            NoteTime(session.Player!);
            onLineSince.Remove(session.Player!.Id);
        };
    }

    /// <summary>Raised once after work that has changed what a player has done or owns.</summary>
    public event Action<Player>? Noted;

    /// <param name="rank">For deeds that differ in worth, how good this one was.</param>
    public void Note(Player player, Deed deed, long amount = 1, int rank = 0)
    {
        BookOf(player).Note(Diary.DayNumber(hall.Today), deed, rank, amount);
        TellSoon(player);
    }

    /// <summary>How much was done since a midnight, or ever.</summary>
    /// <param name="rank">Counts deeds of this rank or a better one.</param>
    public long Count(Player player, Deed deed, DateTimeOffset? from = null, int rank = 0)
    {
        if (deed == Deed.Guests)
            return guests.LevelsOf(player).Count(level => level >= rank);
        if (deed == Deed.Seconds)
            NoteTime(player);
        var book = BookOf(player);
        var now = StandsAt(player, deed);
        if (from is not { } first)
            return Math.Max(now, book.Always.AmountOf(deed, rank));
        var amounts = PagesSince(book, first).Select(page => page.AmountOf(deed, rank));
        return DeedBook.IsSum(deed) ? amounts.Sum() : amounts.Append(now).Max();
    }

    /// <summary>On how many days since a midnight at least so much was done.</summary>
    public int Days(Player player, Deed deed, DateTimeOffset from, long least = 1) =>
        PagesSince(BookOf(player), from).Count(page => page.AmountOf(deed, rank: 0) >= least);

    /// <summary>Writes down what the player owns and has reached, as far as it is the day's best.</summary>
    internal void Measure(Player player)
    {
        foreach (var deed in standing)
        {
            if (StandsAt(player, deed) is var amount and > 0)
                BookOf(player).Note(Diary.DayNumber(hall.Today), deed, rank: 0, amount);
        }
        TellSoon(player);
    }

    /// <summary>Notes a day on which the player is in the house, once.</summary>
    internal void NoteLogin(Player player)
    {
        NoteTime(player);
        if (Count(player, Deed.Logins, hall.Today) == 0)
            Note(player, Deed.Logins);
    }

    static readonly Deed[] standing =
        [Deed.Companions, Deed.Level, Deed.Stars, Deed.Pets, Deed.Garments, Deed.Association, Deed.Trophies, Deed.CardLevels];

    /// <summary>What can be read off the player at this moment; 0 for deeds that leave no trace there.</summary>
    long StandsAt(Player player, Deed deed) => deed switch
    {
        Deed.Companions => CompanionsOf(player).Count(),
        Deed.Stars => CompanionsOf(player).Sum(role => (long)role.Star),
        Deed.Level => player.Record.Lv,
        Deed.Pets => player.State<HeldPets>().All.Count,
        Deed.Garments => player.Record.ClothingId.Count,
        Deed.Association => player.Record.MsgAssociation?.AssociationId > 0 ? 1 : 0,
        Deed.Trophies => player.State<Honours>().MostTrophies,
        Deed.CardLevels => player.State<HeldCards>().Cards.Sum(card => card.Level - 1L),
        _ => 0,
    };

    /// <summary>Whoever may sit down with the player today, guests for some days too, but no figure of the player's own.</summary>
    IEnumerable<HeldRole> CompanionsOf(Player player) =>
        player.State<HeldRoles>().Where(role => role.Id is not (Gender.Man or Gender.Woman) && role.IsUsable(hall.Now));

    IEnumerable<DeedBook.Page> PagesSince(DeedBook book, DateTimeOffset midnight)
    {
        var (first, today) = (Diary.DayNumber(midnight), Diary.DayNumber(hall.Today));
        return book.Days.Where(day => first <= day.Key && day.Key <= today).Select(day => day.Value);
    }

    /// <summary>The book of an old account begins with the games of its record.</summary>
    DeedBook BookOf(Player player)
    {
        var book = player.State<DeedBook>();
        if (!book.HasBegun)
        {
            book.HasBegun = true;
            book.Always.Note(Deed.Games, 0, player.Record.SumJuNum);
            book.Always.Note(Deed.Wins, 0, player.Record.WinJuNum);
        }
        return book;
    }

    /// <summary>Notes the time on the line up to now, to each day what belongs to it.</summary>
    void NoteTime(Player player)
    {
        if (!onLineSince.TryGetValue(player.Id, out var since))
            return;
        var now = hall.Clock.GetUtcNow();
        // Each midnight notes the day before: what is older was a leap of the clock, or the computer's sleep.
        if (hall.MidnightOf(now, days: -1) is var yesterday && since < yesterday)
            since = yesterday;

        while (since < now)
        {
            var midnight = hall.MidnightOf(since, days: 1);
            var seconds = (long)((midnight < now ? midnight : now) - since).TotalSeconds;
            if (seconds > 0)
                BookOf(player).Note(Diary.DayNumber(hall.MidnightOf(since)), Deed.Seconds, rank: 0, seconds);
            if (midnight > now)
            {
                since = since.AddSeconds(seconds);
                break;
            }
            since = midnight;
        }
        onLineSince[player.Id] = since;
    }

    void TellSoon(Player player)
    {
        if (changed.Add(player.Id) && changed.Count == 1)
            hall.Post(Tell);
    }

    void Tell()
    {
        var players = changed.ToArray();
        changed.Clear();
        foreach (var player in players.Select(hall.Accounts.Find).OfType<Player>())
            Noted?.Invoke(player);
    }
}
