/*
 * Hangs five boards that rank players and regulars together, sends a board to whoever asks, and
 * gives out prizes weekly and monthly. Four boards go through Hang and Count with one value
 * function for players and one for regulars; the fast games have a count of their own. When a
 * month of trophies ends, EndTrophies cuts players down to a line and keeps what it took in
 * TakenTrophies, from which GiveTrophiesBack can undo the cut if the clock turns out to be wrong.
 */
using Game.Data;
using Game.Fight;
using Practice.Accounts;
using Practice.Companions;
using Practice.ComputerPlayers;
using Practice.Hall;

namespace Practice.Contests;

/// <summary>Shows the boards on which players stand among the regulars, and sends the prizes at their hours.</summary>
sealed class Rankings : IFeature
{
    /// <summary>
    /// Without a least number of games, one win in a single game would stand at the full 10,000.
    /// </summary>
    const int GamesForBoard = 10;

    static readonly TimeSpan evening = TimeSpan.FromHours(18), week = TimeSpan.FromDays(7);

    HallLoop hall = null!;

    public void Listen(HallLoop hall)
    {
        // Must be set before the calls of Hang below, which read the field.
        this.hall = hall;
        hall.On<RankingMessage.GetRankingsReq_4301>((session, request) =>
            session.Send(hall.Boards.DescribeFor(session.Player!, (BoardType)request.Type)));
        var collection = new Collection(hall.Tables, hall.PetBook);
        Hang(BoardType.Gold, player => player.Record.Money, regular => hall.Diary.CareerOf(regular).Gold);
        Hang(BoardType.Trophies, player => player.Record.TotalTrophyNum, regular => hall.Diary.CareerOf(regular).Trophies);
        Hang(BoardType.Honour, player => new Household(hall, player).Honour,
            regular => collection.HonourOf(regular, hall.Diary.CareerOf(regular), hall.RoleBook));
        // The month is looked up inside the function, at each count, so a new month needs no new
        // board.
        Hang(BoardType.WinsOfMonth, player => WinsSince(player, MonthOf(hall.Today)), regular => hall.Diary.CareerOf(regular).WinsOfMonth);
        hall.Boards.Hang(BoardType.FastGames, new(() => CountFastGames(hall.Clock.GetUtcNow())));

        hall.Due.Weekly("prizes of the week", DayOfWeek.Monday, evening, end =>
        {
            foreach (var type in (BoardType[])[BoardType.Gold, BoardType.Honour])
                hall.Boards.SendPrizes(type, hall.Boards.Read(type), end);
            // Counts up to the hour the prizes are for, not up to now, so games that end later
            // don't change them.
            hall.Boards.SendPrizes(BoardType.FastGames, Boards.Sort(CountFastGames(end)), end);
        }, isMadeUpOnce: true);
        hall.Due.Monthly("trophies", 15, evening, EndTrophies, isMadeUpOnce: true);
        hall.Due.Monthly("wins of the month", 1, TimeSpan.Zero, EndWins);
        hall.Met += GiveTrophiesBack;
    }

    void Hang(BoardType type, Func<Player, long> valueOfPlayer, Func<Regular, long> valueOfRegular) =>
        hall.Boards.Hang(type, new(() => Count(valueOfPlayer, valueOfRegular)));

    IEnumerable<BoardEntry> Count(Func<Player, long> valueOfPlayer, Func<Regular, long> valueOfRegular) =>
        Players.Select(player => new BoardEntry(player.Id, valueOfPlayer(player)))
            .Concat(hall.Regulars.All.Select(regular => new BoardEntry(regular.Id, valueOfRegular(regular))));

    /// <summary>Who has made a figure; before, nobody would know them.</summary>
    IEnumerable<Player> Players => hall.Accounts.All.Where(player => player.Record.CreateRoleId > 0);

    // ---- Trophies

    void EndTrophies(DateTimeOffset end)
    {
        // The prizes come before the reset and the cut, because the board is made from the very
        // numbers that both of them change.
        hall.Boards.SendPrizes(BoardType.Trophies, hall.Boards.Read(BoardType.Trophies), end);
        hall.Diary.ResetTrophies();
        // The ids are put in a list first, since the loop changes the number by which they are
        // chosen.
        foreach (var id in Players.Where(player => player.Record.TotalTrophyNum > Careers.TrophyLine).Select(player => player.Id).ToList())
        {
            var player = hall.Accounts.Find(id)!;
            // Noted while the record still has the uncut number.
            player.State<Honours>().Note(player.Record);
            var taken = player.State<TakenTrophies>(taken => taken.Number == 0 || taken.End == end);
            taken.End = end;
            // Adds to what is there, as the same end may come twice: 300 above the line adds 300
            // here and leaves the player at the line.
            taken.Number += player.Record.TotalTrophyNum - Careers.TrophyLine;
            taken.Returned = 0;
            SetTrophies(player, Careers.TrophyLine);
        }
    }

    /// <summary>
    /// Trophies that were taken for a day that is still to come are the player's until then:
    /// either the clock was ahead, or it is behind now.
    /// </summary>
    void GiveTrophiesBack(Player player)
    {
        var now = hall.Clock.GetUtcNow();
        var all = player.State<TakenTrophies>().All().ToList();
        // Of several months the most: together they may be more than the player ever had.
        if (all.Where(taken => taken.End > now && taken.Number > 0).ToList() is { Count: > 0 } early)
        {
            SetTrophies(player, player.Record.TotalTrophyNum + early.Max(taken => taken.Number));
            // The right side is read before either is set, so 300 taken becomes 0 taken and 300
            // returned, and the next call doesn't give them again.
            early.ForEach(taken => (taken.Number, taken.Returned) = (0, taken.Number));
        }
        if (all.Where(taken => taken.End <= now && taken.Returned > 0).ToList() is { Count: > 0 } late)
        {
            var trophies = player.Record.TotalTrophyNum;
            // Takes back no further than the line. With 300 returned, a player 500 above it keeps
            // 200 above, one 100 above lands on it, and one already below stays there.
            SetTrophies(player, Math.Max(trophies - late.Max(taken => taken.Returned), Math.Min(trophies, Careers.TrophyLine)));
            late.ForEach(taken => (taken.Number, taken.Returned) = (taken.Returned, 0));
        }
    }

    /// <summary>
    /// Number and level change together so that they agree; a player without a session gets the
    /// change but no message.
    /// </summary>
    void SetTrophies(Player player, long number)
    {
        player.Record.TotalTrophyNum = number;
        player.Record.TrophyLv = hall.Diary.TrophyLevelOf(number);
        // After the answer to what is under way, which may be the login.
        hall.Post(() => hall.SessionOf(player.Id)?.Send(RecordUpdate.Of(player.Record,
            PlayerMessage.MsgPlayer.TotalTrophyNumFieldNumber, PlayerMessage.MsgPlayer.TrophyLvFieldNumber)));
    }

    // ---- Wins of a month

    DateTimeOffset MonthOf(DateTimeOffset midnight) => hall.MidnightOf(midnight, days: 1 - midnight.Day);

    long WinsSince(Player player, DateTimeOffset midnight) => hall.Deeds.Count(player, Deed.Wins, midnight);

    /// <param name="end">The midnight with which the month was over.</param>
    void EndWins(DateTimeOffset end)
    {
        // The day before the end lies in the month that is over: from the midnight of 1 March it
        // goes to the last of February, then to the first.
        var begin = MonthOf(hall.MidnightOf(end, days: -1));
        // Wins after the end are subtracted in case this runs late: 12 since the month began less
        // 2 since it ended makes 10.
        hall.Boards.SendPrizes(BoardType.WinsOfMonth, Boards.Sort(Count(
            player => WinsSince(player, begin) - WinsSince(player, end),
            regular => hall.Diary.CareerOf(regular).WinsOfLastMonth)), end);
    }

    // ---- Where skills decide

    /// <summary>Counts the week before a moment.</summary>
    IEnumerable<BoardEntry> CountFastGames(DateTimeOffset end)
    {
        var (from, to) = ((end - week).ToUnixTimeMilliseconds(), end.ToUnixTimeMilliseconds());
        var players = Players.Select(player => Entry(player.Id, player.State<FastGames>().Select(game => (game.End, game.HasWon))));
        // The week ends in the evening and so touches eight calendar days, from Monday back to the
        // Monday before; the exact hours are cut in Entry.
        var regulars = hall.Regulars.All.Select(regular => Entry(
            regular.Id, Enumerable.Range(0, 8).SelectMany(day => hall.Diary.GamesOn(regular, hall.MidnightOf(end, days: -day)))
                .Where(game => game.Mode.LosersPaySkills).Select(game => (game.End, game.HasWon))));
        return players.Concat(regulars).Where(entry => entry.First >= GamesForBoard);

        BoardEntry Entry(string id, IEnumerable<(long End, bool HasWon)> games)
        {
            // The start is left out and the end counts, so a game that ends just on the border
            // belongs to one week only.
            var ofWeek = games.Where(game => from < game.End && game.End <= to).ToList();
            var wins = ofWeek.Count(game => game.HasWon);
            // The value is the share of wins in ten-thousandths, rounded down: 7 of 12 gives 5833.
            // No games gives 0 instead of a division by zero.
            return new(id, ofWeek.Count > 0 ? 10_000L * wins / ofWeek.Count : 0, ofWeek.Count, wins);
        }
    }
}
