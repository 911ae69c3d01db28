using Practice.Accounts;
using Practice.ComputerPlayers;
using Practice.Hall;

namespace Practice.Missions;

/// <summary>Everybody who has entered a player's invitation code: other players, and regulars by the calendar.</summary>
public sealed class InvitedGuests(HallLoop hall)
{
    /// <summary>On these days of a player's life another regular enters the code.</summary>
    static readonly int[] daysOfRegulars = [2, 3, 4, 8, 12, 16, 20, 24, 28, 32];

    public IReadOnlyList<int> LevelsOf(Player player) =>
    [
        .. player.State<Guests>().Players.Select(id => hall.Accounts.Find(id)?.Record.Lv ?? 0),
        .. RegularsOf(player).Select(regular => regular.Guest.Info.Lv),
    ];

    IEnumerable<Regular> RegularsOf(Player player)
    {
        var day = 1 + (int)Math.Round((hall.Today - DateTimeOffset.FromUnixTimeMilliseconds(player.State<Guests>().FirstDay)).TotalDays);
        var regulars = hall.Regulars.All.ToArray();
        hall.Diary.Dice(int.Parse(player.Id.AsSpan(1)), 'i').Shuffle(regulars);
        return regulars.Take(daysOfRegulars.Count(due => due <= day));
    }
}
