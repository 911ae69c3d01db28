using Game.Data;
using Practice.Accounts;
using Practice.ComputerPlayers;
using Practice.Hall;

namespace Practice.Social;

/// <summary>The one way to write to players, whether they are on the line or not.</summary>
public sealed class Letters(HallLoop hall)
{
    /// <summary>The date of the letters that are written now, if they are about the past.</summary>
    DateTimeOffset? date;

    /// <param name="row">The letter in the table.</param>
    /// <param name="things">What lies in it, in place of what the table names.</param>
    /// <param name="from">Who signs it, in place of the name in the table.</param>
    /// <param name="words">What stands in the holes of the text.</param>
    public void Send(Player player, int row, IEnumerable<Reward>? things = null, string from = "", params IEnumerable<string> words)
    {
        Put(player, row, things, from, words);
        // After the answer to what is under way, which may be the login.
        hall.Post(() => hall.SessionOf(player.Id)?.Send(new MailMessage.NewMailResp_4005()));
    }

    /// <summary>
    /// Sends what somebody has won, once for each day on which a contest ends:
    /// a clock that was ahead has paid for some too early.
    /// </summary>
    public void SendPrize(Player player, int row, string contest, DateTimeOffset end)
    {
        hall.Accounts.Use(player);
        if (player.State<MailBox>().NotePrize(contest, Diary.DayNumber(hall.MidnightOf(end))))
            Send(player, row);
    }

    /// <summary>Gives all letters that are written meanwhile the date of what they are about.</summary>
    public void WriteAbout(DateTimeOffset moment, Action write)
    {
        var before = date;
        date = moment;
        try
        {
            write();
        }
        finally
        {
            date = before;
        }
    }

    /// <summary>Leaves a letter that the player finds when they look.</summary>
    public void Put(Player player, int row, IEnumerable<Reward>? things = null, string from = "", params IEnumerable<string> words)
    {
        hall.Accounts.Use(player);
        var inside = things == null ? hall.Tables.Row<MailData>(row).annexs
            : things.ToList() is { Count: > 0 } given ? given.ToJson()
            : "";
        player.State<MailBox>().Add(new()
        {
            Row = row,
            Sent = date?.ToUnixTimeMilliseconds() ?? hall.Now,
            Things = inside,
            From = from,
            Words = [.. words],
        });
    }
}
