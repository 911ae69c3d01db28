using System.Globalization;
using Practice.ComputerPlayers;
using Practice.Hall;

namespace Practice.Contests;

/// <summary>What players and regulars give for the house: each day for itself.</summary>
sealed class Donations(HallLoop hall)
{
    /// <summary>So many past days can be looked at.</summary>
    public const int DaysShown = 8;

    public long Of(string playerId) => Players(hall.Today).GetValueOrDefault(playerId);

    public void Note(string playerId, long gold)
    {
        var book = hall.Accounts.House.State<DonationBook>();
        var today = Diary.DayNumber(hall.Today);
        foreach (var old in book.Keys.Where(day => day < today - DaysShown).ToList())
            book.Remove(old);
        if (!book.TryGetValue(today, out var gifts))
            book[today] = gifts = [];
        gifts[playerId] = gifts.GetValueOrDefault(playerId) + gold;
    }

    /// <summary>Who has given on a day, the most generous first.</summary>
    public IReadOnlyList<BoardEntry> On(DateTimeOffset midnight) => Boards.Sort(
        Players(midnight).Select(gift => new BoardEntry(gift.Key, gift.Value))
            .Concat(hall.Diary.GiftsOn(midnight).Select(gift => new BoardEntry(gift.Regular.Id, gift.Gold))));

    /// <summary>A past day by its date; null for one that isn't shown.</summary>
    public DateTimeOffset? PastDay(string date)
    {
        if (!DateOnly.TryParseExact(date, "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var day))
            return null;
        var ago = Diary.DayNumber(hall.Today) - day.DayNumber;
        return ago is > 0 and <= DaysShown ? hall.MidnightOf(hall.Today, days: -ago) : null;
    }

    Dictionary<string, long> Players(DateTimeOffset midnight) =>
        hall.Accounts.HouseToRead.State<DonationBook>().GetValueOrDefault(Diary.DayNumber(midnight), []);

    /// <summary>Gold by day and player.</summary>
    public sealed class DonationBook : Dictionary<int, Dictionary<string, long>>;
}
