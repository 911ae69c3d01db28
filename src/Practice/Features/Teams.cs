/*
 * Forms teams of two, a leader and a guest, and passes on what either does. An invitation is noted
 * in a dictionary, whether a player asked or a regular did; Answer removes it and, on a yes, has
 * the TeamBook form the team. From then on the handlers look the team up by a member's id and tell
 * both. The team's number is also kept in each player's record, so forming and parting must go
 * through SetNumber. Regulars have no session: messages to them fall away, and delayed calls act
 * in their place.
 */
using Game.Fight;
using Google.Protobuf;
using Practice.Accounts;
using Practice.CardTable;
using Practice.ComputerPlayers;
using Practice.Hall;

namespace Practice.Features;

/// <summary>Brings two together who want to play side by side: asks, answers for regulars, and keeps both informed.</summary>
sealed class Teams : IFeature
{
    const int Yes = 1, Exists = 1;
    const int ReadyMark = 0, NotReadyMark = 1;
    const int QuestionsADay = 3;
    const int GamesOfRegular = 5;

    static readonly TimeSpan lifeOfInvitation = TimeSpan.FromSeconds(60);
    static readonly TimeSpan quietTime = TimeSpan.FromMinutes(2);
    static readonly TimeSpan patienceWithAbsent = TimeSpan.FromMinutes(5);

    /// <summary>
    /// When each leader asked each guest. Entries grow stale by time alone and stay until they are
    /// answered, asked anew, or one of the two logs out.
    /// </summary>
    readonly Dictionary<(string Leader, string Guest), DateTimeOffset> invitations = [];
    HallLoop hall = null!;

    TeamBook Book => hall.Teams;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        hall.On<PlayerMessage.InviteFriendsMatchingReq_1013>(Invite);
        hall.On<PlayerMessage.ReplyInviteMatchingReq_1015>(Reply);
        hall.On<PlayerMessage.InviteInfoReq_1590>((session, _) => Describe(session));
        hall.On<PlayerMessage.QuitInviteReq_1591>((session, _) => Quit(session.Player!.Id));
        hall.On<PlayerMessage.KickOutInvitedReq_1592>((session, _) => KickOut(session.Player!));
        hall.On<PlayerMessage.ChangeInvitePlayTypeReq_1594>(ChangeMode);
        hall.On<PlayerMessage.CancelPlayReq_1596>((session, _) =>
        {
            // Only the leader can call off the start; the same request from the guest has no
            // effect.
            if (Book.Of(session.Player!.Id) is { } team && team.Leader == session.Player.Id)
                Tell(team, new PlayerMessage.CancelPlayResp_1596());
        });
        hall.On<PlayerMessage.inviteForbidReq_1597>((session, request) =>
        {
            session.Player!.Record.InviteForbid = request.InviteForbid;
            session.Send(new PlayerMessage.inviteForbidResp_1597 { InviteForbid = request.InviteForbid });
        });
        // Any type other than ReadyMark counts as not ready.
        hall.On<PlayerMessage.ReadyPlayReq_1598>((session, request) => GetReady(session.Player!.Id, request.ReqType == ReadyMark));
        hall.LoggedIn += session =>
        {
            TellOnline(session.Player!.Id, isOnline: true);
            WaitForQuiet(session);
        };
        hall.LoggedOut += session => LoseSight(session.Player!.Id);
        hall.Teams.Failed += ClearMarks;
        hall.Teams.Played += CountGame;
    }

    // ---- Asking

    void Invite(Session session, PlayerMessage.InviteFriendsMatchingReq_1013 request)
    {
        var (own, guest) = (session.Player!, request.PlayerId);
        // Once WhyNot has found no reason, the guest is either a regular who is in or a player
        // with a session, which the code below relies on.
        if (WhyNot(own, guest) is { } reason)
        {
            session.Refuse(reason);
            return;
        }
        // Noted before anybody can answer, because Answer does nothing without the entry.
        invitations[(own.Id, guest)] = hall.Clock.GetUtcNow();
        session.Send(new PlayerMessage.InviteFriendsMatchingResp_1013 { PlayerId = guest, PlayType = request.PlayType });
        // A regular takes two to four seconds to answer and says yes four times in five. A player
        // gets the question and answers through Reply.
        if (hall.Neighbours.Find(guest) is { } regular)
            hall.After(TimeSpan.FromSeconds(2 + 2 * hall.Random.NextDouble()), () => Answer(own.Id, regular.Id, hall.Random.Next(5) > 0));
        else
            hall.SessionOf(guest)!.Send(Question(own.Id));
    }

    /// <summary>
    /// Gives the text for a refusal, or null if the guest may be asked.
    /// </summary>
    int? WhyNot(Player own, string guest)
    {
        if (guest == own.Id)
            return Texts.Yourself;
        if (Book.Of(own.Id) != null || Book.Of(guest) != null || hall.IsPlaying(own.Id) || hall.IsPlaying(guest))
            return Texts.AlreadySeated;
        if (IsAsked(own.Id, guest))
            return Texts.AskedAlready;
        // Comes before the look at sessions, since a regular never has one and would always seem
        // offline.
        if (hall.Neighbours.Find(guest) is { } regular)
            return hall.Diary.IsIn(regular, hall.Clock.GetUtcNow()) ? null : Texts.FriendOffline;
        if (hall.SessionOf(guest) is not { } other)
            return Texts.FriendOffline;
        return other.Player!.Record.InviteForbid ? Texts.InvitesNobody : null;
    }

    /// <summary>
    /// Holds for less than 60 seconds: after 59 the guest can still answer, after 60 the leader may
    /// ask again.
    /// </summary>
    bool IsAsked(string leader, string guest) =>
        invitations.TryGetValue((leader, guest), out var time) && hall.Clock.GetUtcNow() - time < lifeOfInvitation;

    void Reply(Session session, PlayerMessage.ReplyInviteMatchingReq_1015 request)
    {
        // Here the request names the leader, and the session belongs to the guest. A leader who
        // has found another team meanwhile counts as expired too.
        if (!IsAsked(request.PlayerId, session.Player!.Id) || Book.Of(request.PlayerId) != null)
            session.Refuse(Texts.InvitationExpired);
        else
            Answer(request.PlayerId, session.Player.Id, request.ReplyResult == Yes);
    }

    /// <summary>The record comes first: from it both clients take the team's number.</summary>
    void Answer(string leader, string guest, bool isYes)
    {
        // Removing the entry lets an invitation be answered just once. A regular's delayed answer
        // also ends here if the player has logged out in between.
        if (!invitations.Remove((leader, guest)))
            return;
        // Stays 0 on a no, and also on a yes when either has joined a team since the question.
        // Both then read a no.
        var id = 0L;
        if (isYes && Book.Of(leader) == null && Book.Of(guest) == null)
        {
            id = Book.Form(leader, guest).Id;
            SetNumber(id, leader, guest);
        }
        var reply = new PlayerMessage.ReplyInviteMatchingResp_1015
        {
            ReplyResult = id > 0 ? Yes : 0,
            PlayType = (int)PlayType.FriendFight,
            PlayerId = leader,
            PlayerName = NameOf(leader),
            BeInvitedPlayerId = guest,
            BeInvitedPlayerName = NameOf(guest),
            InvitedId = id,
        };
        hall.SessionOf(leader)?.Send(reply);
        hall.SessionOf(guest)?.Send(reply);
    }

    PlayerMessage.BeInvitedMatchingResp_1014 Question(string leader)
    {
        var question = new PlayerMessage.BeInvitedMatchingResp_1014
        {
            PlayerId = leader, PlayerName = NameOf(leader), InviteTime = hall.Now, PlayType = (int)PlayType.FriendFight,
        };
        // For a leader whom People doesn't know, the question goes out without portrait, role,
        // head box and trophies.
        if (hall.People.Find(leader) is { } person)
            (question.PlayerIoc, question.PlayerRole, question.UseHeadBoxId, question.TrophyNum) = (person.Head, person.Role, person.HeadBox, person.Trophies);
        return question;
    }

    // ---- Regulars who ask by themselves

    void WaitForQuiet(Session session) => hall.After(quietTime, () =>
    {
        // The chain of checks ends with the session; a new login starts its own.
        if (!session.IsOpen || session.Player is not { } player)
            return;
        // Asks only somebody who has sent no request for two minutes. The check itself comes every
        // two minutes, so the question may arrive up to four minutes after the last request.
        if (hall.Clock.GetUtcNow() - session.LastRequest >= quietTime)
            LetRegularAsk(session, player);
        WaitForQuiet(session);
    });

    void LetRegularAsk(Session session, Player player)
    {
        var questions = player.State<Questions>();
        // The count starts over at the first check of a new day.
        if (questions.Day != hall.Today)
            (questions.Day, questions.Count) = (hall.Today, 0);
        // Asks only players who have created a role, accept invitations, have played at least
        // once, and are neither in a team nor in a game.
        var isFree = player.Record is { CreateRoleId: > 0, InviteForbid: false, SumJuNum: > 0 } && Book.Of(player.Id) == null && !hall.IsPlaying(player.Id);
        if (!isFree || questions.Count >= QuestionsADay || FindCompany(player) is not { } regular)
            return;
        questions.Count++;
        // The regular is the leader here, so the player's reply takes the same way through Reply
        // and Answer as with an invitation from a player.
        invitations[(regular.Id, player.Id)] = hall.Clock.GetUtcNow();
        session.Send(Question(regular.Id));
    }

    /// <summary>The same three regulars like to play with a player.</summary>
    Neighbour? FindCompany(Player player)
    {
        var all = hall.Neighbours.All;
        // Seeded with the letters of the id alone, so the same places in the list come up each
        // time. A place may come up twice, and then there are fewer than three to choose from.
        var dice = hall.Diary.Dice([.. player.Id.Select(letter => (int)letter)]);
        return Enumerable.Range(0, 3).Select(_ => all[dice.Next(all.Count)])
            .FirstOrDefault(regular => Book.Of(regular.Id) == null && hall.Diary.IsIn(regular, hall.Clock.GetUtcNow()));
    }

    // ---- The team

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
        // Sent before the regular may quit below, so the client knows the team whose end it then
        // hears of.
        session.Send(new PlayerMessage.InviteInfoResp_1590
        {
            InvitedId = team.Id, PlayType = (int)team.PlayType, PlayerId = team.Leader, BeInvitedPlayerId = team.Guest, State = Exists, ReadyPlayer = { team.Ready },
        });
        // After five games a regular takes leave, but only when the player next asks about the
        // team.
        if (team.Games >= GamesOfRegular && hall.Neighbours.Find(team.PartnerOf(own.Id)) is { } regular)
            Quit(regular.Id);
    }

    void Quit(string playerId)
    {
        if (Book.Of(playerId) is not { } team)
            return;
        // Told before parting, so that clients hear who left before their number goes back to 0.
        Tell(team, new PlayerMessage.QuitInviteResp_1591 { InvitedId = team.Id, PlayerId = playerId, PlayerName = NameOf(playerId) });
        Part(team);
    }

    void KickOut(Player leader)
    {
        if (Book.Of(leader.Id) is not { } team || team.Leader != leader.Id)
            return;
        Tell(team, new PlayerMessage.KickOutInvitedResp_1592 { InvitedId = team.Id, PlayerId = leader.Id, PlayerName = leader.Record.Name });
        Part(team);
    }

    void Part(Team team)
    {
        Book.Part(team);
        SetNumber(0, team.Leader, team.Guest);
    }

    void ChangeMode(Session session, PlayerMessage.ChangeInvitePlayTypeReq_1594 request)
    {
        // Passes over, without an answer, a guest's request and any mode but these two.
        if (Book.Of(session.Player!.Id) is not { } team || team.Leader != session.Player.Id || (PlayType)request.PlayType is not (PlayType.FriendFight or PlayType.UnionWar))
            return;
        team.PlayType = (PlayType)request.PlayType;
        Tell(team, new PlayerMessage.ChangeInvitePlayTypeResp_1594 { InvitedId = team.Id, PlayType = request.PlayType });
    }

    /// <summary>A regular follows the player a second later.</summary>
    void GetReady(string playerId, bool isReady)
    {
        // Marks the player at once and a regular as partner a second later. A player as partner
        // has to get ready on their own.
        if (Book.Of(playerId) is not { } team)
            return;
        Mark(team, playerId, isReady);
        var partner = team.PartnerOf(playerId);
        if (hall.Neighbours.Find(partner) == null)
            return;
        hall.After(TimeSpan.FromSeconds(1), () =>
        {
            // Within that second the team may have parted or the player changed their mind; the
            // regular then doesn't follow an outdated mark.
            if (Book.Of(playerId) == team && team.Ready.Contains(playerId) == isReady)
                Mark(team, partner, isReady);
        });
    }

    /// <summary>
    /// Both members are told of each mark, the one who set it included.
    /// </summary>
    void Mark(Team team, string playerId, bool isReady)
    {
        if (isReady)
            team.Ready.Add(playerId);
        else
            team.Ready.Remove(playerId);
        Tell(team, new PlayerMessage.ReadyPlayResp_1598 { ChangePlayerId = playerId, ReqType = isReady ? ReadyMark : NotReadyMark });
    }

    void ClearMarks(Team team)
    {
        // Goes through the members and not through Ready, which Mark changes during the loop.
        foreach (var member in team.Members)
            Mark(team, member, isReady: false);
    }

    /// <summary>
    /// Clears the marks without telling anybody, unlike ClearMarks. The count is what Describe
    /// compares with GamesOfRegular.
    /// </summary>
    static void CountGame(Team team)
    {
        team.Games++;
        team.Ready.Clear();
    }

    void LoseSight(string playerId)
    {
        // A question that nobody sees any more can be asked again.
        foreach (var asked in invitations.Keys.Where(asked => asked.Guest == playerId || asked.Leader == playerId).ToList())
            invitations.Remove(asked);
        if (Book.Of(playerId) is not { } team)
            return;
        TellOnline(playerId, isOnline: false);
        // During a game the marks are left alone; before one, the partner must not seem about to
        // start with somebody who is gone.
        if (team.Ready.Count > 0 && !hall.IsPlaying(playerId))
            ClearMarks(team);
        hall.After(patienceWithAbsent, () =>
        {
            // Five minutes later the player may be back or in another team, so both are checked
            // before the team is ended.
            if (hall.SessionOf(playerId) == null && Book.Of(playerId) == team)
                Quit(playerId);
        });
    }

    void TellOnline(string playerId, bool isOnline)
    {
        if (Book.Of(playerId) is { } team)
            hall.SessionOf(team.PartnerOf(playerId))?.Send(new PlayerMessage.PlayOnlineResp_1599 { ReqType = isOnline ? 1 : 0 });
    }

    /// <summary>
    /// Writes the number to the record even of a player who is away, and sends the update only
    /// where there is a session. Regulars have no account and are passed over.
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

    /// <summary>
    /// Looks among the regulars first, then the accounts; an unknown id gives an empty name.
    /// </summary>
    string NameOf(string playerId) => hall.Neighbours.Find(playerId)?.Guest.Info.PlayerName ?? hall.Accounts.Find(playerId)?.Record.Name ?? "";

    void Tell(Team team, IMessage message)
    {
        foreach (var member in team.Members)
            hall.SessionOf(member)?.Send(message);
    }

    /// <summary>How often regulars have asked a player on a day.</summary>
    public sealed class Questions
    {
        /// <summary>
        /// Starts at the default date, which is never today, so the first check sets the day and a
        /// count of 0.
        /// </summary>
        public DateTimeOffset Day { get; set; }
        public int Count { get; set; }
    }
}
