/*
 * Answers the requests of two players who form a team and sends both of them what changes. Listen
 * ties requests, logins, logouts and the events of TeamBook to the methods below, which look the
 * team up in the book by a player's id. A request from somebody without a team is dropped, except
 * the question about the team itself, which gets an empty answer. The team's number also stands in
 * each member's record, so whatever forms or parts a team has to go through SetNumber.
 */
using Game.Data;
using Game.Fight;
using Google.Protobuf;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.CardTable;

/// <summary>Keeps two who play side by side informed about each other, until one of them leaves.</summary>
sealed class Teams : IFeature
{
    /// <summary>
    /// Compared with Team.Games, which CountGame raises: after the fifth game a regular leaves as
    /// soon as the partner asks about the team again.
    /// </summary>
    const int GamesOfRegular = 5;

    static readonly TimeSpan patienceWithAbsent = TimeSpan.FromMinutes(5);

    HallLoop hall = null!;

    TeamBook Book => hall.Teams;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        hall.On<PlayerMessage.InviteInfoReq_1590>((session, _) => Describe(session));
        hall.On<PlayerMessage.QuitInviteReq_1591>((session, _) => Quit(session.Player!.Id));
        hall.On<PlayerMessage.KickOutInvitedReq_1592>((session, _) => KickOut(session.Player!));
        hall.On<PlayerMessage.ChangeInvitePlayTypeReq_1594>(ChangeMode);
        // Only the leader's cancelling counts, and the leader hears of it too.
        hall.On<PlayerMessage.CancelPlayReq_1596>((session, _) =>
        {
            if (Book.Of(session.Player!.Id) is { } team && team.Leader == session.Player.Id)
                Tell(team, new PlayerMessage.CancelPlayResp_1596());
        });
        hall.On<PlayerMessage.ReadyPlayReq_1598>((session, request) => GetReady(session.Player!.Id, request.ReqType == TeamMark.Ready));
        hall.LoggedIn += session => TellOnline(session.Player!.Id, isOnline: true);
        hall.LoggedOut += session => LoseSight(session.Player!.Id);
        // TeamBook.Form raises this before it returns, so the new number goes out ahead of the
        // reply that TeamInvitations sends afterwards.
        hall.Teams.Formed += team => SetNumber(team.Id, team.Leader, team.Guest);
        hall.Teams.Failed += ClearMarks;
        hall.Teams.Played += CountGame;
    }

    void Describe(Session session)
    {
        var own = session.Player!;
        if (Book.Of(own.Id) is not { } team)
        {
            // A team doesn't outlive the server, the number in the record does.
            if (own.Record.NewRoomInviteId != 0)
                SetNumber(0, own.Id);
            session.Send(new PlayerMessage.InviteInfoResp_1590());
            return;
        }
        session.Send(new PlayerMessage.InviteInfoResp_1590
        {
            PlayType = (int)team.PlayType, PlayerId = team.Leader, BeInvitedPlayerId = team.Guest,
            State = TeamMark.Exists, ReadyPlayer = { team.Ready },
        });
        // Comes after the answer, so the player's screen knows the team before it hears that the
        // regular has quit.
        if (team.Games >= GamesOfRegular && hall.Regulars.Find(team.PartnerOf(own.Id)) is { } regular)
            Quit(regular.Id);
    }

    void Quit(string playerId)
    {
        if (Book.Of(playerId) is not { } team)
            return;
        // Told before Part, so both learn who has left before their number falls to 0.
        Tell(team, new PlayerMessage.QuitInviteResp_1591 { PlayerId = playerId, PlayerName = hall.People.NameOf(playerId) });
        Part(team);
    }

    void KickOut(Player leader)
    {
        if (Book.Of(leader.Id) is not { } team || team.Leader != leader.Id)
            return;
        Tell(team, new PlayerMessage.KickOutInvitedResp_1592 { PlayerId = leader.Id, PlayerName = leader.Record.Name });
        Part(team);
    }

    void Part(Team team)
    {
        Book.Part(team);
        SetNumber(0, team.Leader, team.Guest);
    }

    /// <summary>
    /// Requests from a guest, or for a mode other than these two, are dropped without an answer.
    /// Marks in Ready stay as they are.
    /// </summary>
    void ChangeMode(Session session, PlayerMessage.ChangeInvitePlayTypeReq_1594 request)
    {
        if (Book.Of(session.Player!.Id) is not { } team
            || team.Leader != session.Player.Id
            || (PlayType)request.PlayType is not (PlayType.FriendFight or PlayType.UnionWar))
        {
            return;
        }
        team.PlayType = (PlayType)request.PlayType;
        Tell(team, new PlayerMessage.ChangeInvitePlayTypeResp_1594 { PlayType = request.PlayType });
    }

    /// <summary>A regular follows the player a second later.</summary>
    void GetReady(string playerId, bool isReady)
    {
        if (Book.Of(playerId) is not { } team)
            return;
        Mark(team, playerId, isReady);
        var partner = team.PartnerOf(playerId);
        if (hall.Regulars.Find(partner) == null)
            return;
        hall.After(TimeSpan.FromSeconds(1), () =>
        {
            // Within that second the team may have parted or the player changed their mind. After
            // ready and then not ready, the first timer finds no mark and does nothing; the second
            // takes the regular's mark away.
            if (Book.Of(playerId) == team && team.Ready.Contains(playerId) == isReady)
                Mark(team, partner, isReady);
        });
    }

    void Mark(Team team, string playerId, bool isReady)
    {
        if (isReady)
            team.Ready.Add(playerId);
        else
            team.Ready.Remove(playerId);
        Tell(team, new PlayerMessage.ReadyPlayResp_1598
        {
            ChangePlayerId = playerId, ReqType = isReady ? TeamMark.Ready : TeamMark.NotReady,
        });
    }

    void ClearMarks(Team team)
    {
        // Mark changes Ready, so this loop runs over Members and not over the set itself.
        foreach (var member in team.Members)
            Mark(team, member, isReady: false);
    }

    /// <summary>Both hear that they have to say anew who wants another game: one of them may be in the lobby already.</summary>
    void CountGame(Team team)
    {
        team.Games++;
        ClearMarks(team);
    }

    void LoseSight(string playerId)
    {
        if (Book.Of(playerId) is not { } team)
            return;
        TellOnline(playerId, isOnline: false);
        // During a game the marks stay; the end of the game clears them through CountGame.
        if (team.Ready.Count > 0 && !hall.IsPlaying(playerId))
            ClearMarks(team);
        hall.After(patienceWithAbsent, () =>
        {
            // Coming back doesn't stop the timer: it finds the session and leaves the team alone.
            // Comparing the team keeps it from ending a newer one.
            if (hall.SessionOf(playerId) == null && Book.Of(playerId) == team)
                Quit(playerId);
        });
    }

    void TellOnline(string playerId, bool isOnline)
    {
        if (Book.Of(playerId) is { } team)
        {
            hall.SessionOf(team.PartnerOf(playerId))
                ?.Send(new PlayerMessage.PlayOnlineResp_1599 { ReqType = isOnline ? TeamMark.There : TeamMark.Away });
        }
    }

    /// <summary>
    /// Numbers of teams start at 1, so 0 means no team. A member without an account is passed over;
    /// one who is away gets the record changed, but no message.
    /// </summary>
    void SetNumber(long id, params ReadOnlySpan<string> members)
    {
        foreach (var member in members)
        {
            if (hall.Accounts.Find(member) is not { } player)
                continue;
            player.Record.NewRoomInviteId = id;
            hall.SessionOf(member)?.Send(RecordUpdate.Of(player.Record, PlayerMessage.MsgPlayer.NewRoomInviteIdFieldNumber));
        }
    }

    void Tell(Team team, IMessage message)
    {
        foreach (var member in team.Members)
            hall.SessionOf(member)?.Send(message);
    }
}
