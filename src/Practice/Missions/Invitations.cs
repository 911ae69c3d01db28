/*
 * Gives players an invitation code of their own, lets each enter somebody else's code once, and
 * pays hosts for the levels that their guests reach. Listen ties this to the login and to two
 * requests. Welcome prepares the player's state at login, and Enter links a guest to a host. What
 * a host is owed is never stored: TasksOf works it out from the guests' present levels less the
 * counts in Rewarded, and Reward pays that difference and raises the counts.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Missions;

/// <summary>Thanks players for the guests whom they bring, by a code that the guests enter.</summary>
sealed class Invitations : IFeature
{
    const string Signs = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";

    HallLoop hall = null!;
    InvitedGuests invited = null!;

    public void Listen(HallLoop hall)
    {
        (this.hall, invited) = (hall, new(hall));
        hall.LoggedIn += session => Welcome(session.Player!);
        hall.On<PlayerMessage.EnterInvitationCodeReq_1041>((session, request) => Enter(session, request.InvitationCode));
        hall.On<PlayerMessage.inviteTaskInfoReq_1042>((session, request) =>
        {
            if (request.ReqType == RewardRequest.Take)
            {
                Reward(session, request.Id);
            }
            else
            {
                session.Send(new PlayerMessage.inviteTaskInfoResp_1042
                {
                    ReqType = request.ReqType,
                    TaskData = { TasksOf(session.Player!) },
                });
            }
        });
    }

    void Welcome(Player player)
    {
        var guests = player.State<Guests>();
        // The regulars who join as guests are counted by days since this midnight. A first day
        // later than now, as after the clock went back, would hold them all off until then, so it
        // starts afresh.
        if (guests.FirstDay == 0 || guests.FirstDay > hall.Now)
            guests.FirstDay = hall.Today.ToUnixTimeMilliseconds();
        // Draws again while a regular or an account has the same code. A player who already has a
        // code keeps it.
        while (player.Record.MyInvitationCode == "")
        {
            var code = new string(hall.Random.GetItems<char>(Signs, InvitationCode.Length));
            if (FindHost(code) == null)
                player.Record.MyInvitationCode = code;
        }
    }

    /// <summary>The id of whoever has a code.</summary>
    string? FindHost(string code) =>
        hall.Regulars.All.FirstOrDefault(regular => regular.InvitationCode == code)?.Id
        ?? hall.Accounts.FindWhere(record => record.MyInvitationCode == code)?.Id;

    void Enter(Session session, string code)
    {
        var player = session.Player!;
        // Codes are drawn in capitals and compared exactly, so small letters are raised first.
        if (FindHost(code.ToUpperInvariant()) is not { } host)
        {
            session.Refuse(Texts.CodeUnknown);
        }
        else if (host == player.Id)
        {
            session.Refuse(Texts.Yourself);
        }
        else if (player.State<Guests>().IsGuest)
        {
            session.Refuse(Texts.InvitedAlready);
        }
        else
        {
            player.State<Guests>().IsGuest = true;
            // A host without an account, such as a regular, has no list to join; the player is
            // rewarded all the same.
            hall.Accounts.Find(host)?.State<Guests>().Players.Add(player.Id);
            hall.Ledger.Give(player, Game.Data.Reward.ReadAll(hall.Tables.Read<PlayerCommongData>().Last().invitationCodeReward));
            session.Send(new PlayerMessage.EnterInvitationCodeResp_1041());
        }
    }

    void Reward(Session session, int id)
    {
        var player = session.Player!;
        // The number due is counted here, not taken from the request; an unknown id gives 0 and is
        // refused.
        var due = TasksOf(player).FirstOrDefault(task => task.Id == id)?.Num ?? 0;
        if (due == 0)
        {
            session.Refuse(Texts.NotReached);
            return;
        }
        var rewarded = player.State<Guests>().Rewarded;
        // Must come before the answer is built, so that TasksOf no longer counts these guests as
        // due.
        rewarded[id] = rewarded.GetValueOrDefault(id) + due;
        var things = Game.Data.Reward.ReadAll(hall.Tables.Row<InviteTaskData>(id).items);
        // Pays for all waiting guests at once: with 2 due, a reward of 50 becomes 100.
        hall.Ledger.Give(player, things.Select(thing => thing with { Num = thing.Num * due }));
        session.Send(new PlayerMessage.inviteTaskInfoResp_1042
        {
            ReqType = RewardRequest.Take, Id = id, Num = due, TaskData = { TasksOf(player) },
        });
    }

    /// <summary>How many guests have reached each level, without those for whom the player has been thanked.</summary>
    List<PlayerMessage.MsgInviteTaskData> TasksOf(Player player)
    {
        var rewarded = player.State<Guests>().Rewarded;
        var levels = invited.LevelsOf(player);
        // With levels 3, 12 and 15, a row for level 10 counts 2; if 1 has been rewarded, 1 is due.
        // An account that can't be found counts as level 0, so the count can fall below what was
        // rewarded, and Max keeps it from going negative.
        return
        [
            .. hall.Tables.Read<InviteTaskData>().Select(row => new PlayerMessage.MsgInviteTaskData
            {
                Id = row.id, Num = Math.Max(0, levels.Count(level => level >= row.lv) - rewarded.GetValueOrDefault(row.id)),
            }),
        ];
    }
}
