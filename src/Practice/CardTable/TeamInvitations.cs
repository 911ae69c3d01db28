using Game.Data;
using Game.Fight;
using Practice.Accounts;
using Practice.Clocks;
using Practice.ComputerPlayers;
using Practice.Hall;
using Practice.Social;

namespace Practice.CardTable;

/// <summary>
/// Carries questions and answers between those who would like to play side by side.
/// Regulars answer, and ask by themselves whoever sits quietly.
/// </summary>
sealed class TeamInvitations : IFeature
{
    const int QuestionsADay = 3;

    /// <summary>So long nobody asks the same person again, whatever the answer was.</summary>
    static readonly TimeSpan pause = TimeSpan.FromSeconds(60);

    static readonly TimeSpan quietTime = TimeSpan.FromMinutes(2);

    /// <summary>A question stays open until it is answered: its window waits, too.</summary>
    readonly Dictionary<(string Leader, string Guest), (DateTimeOffset Time, bool IsOpen)> invitations = [];
    HallLoop hall = null!;

    TeamBook Book => hall.Teams;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        hall.On<PlayerMessage.InviteFriendsMatchingReq_1013>(Invite);
        hall.On<PlayerMessage.ReplyInviteMatchingReq_1015>(Reply);
        hall.On<PlayerMessage.inviteForbidReq_1597>((session, request) =>
        {
            session.Player!.Record.InviteForbid = request.InviteForbid;
            session.Send(RecordUpdate.Of(session.Player.Record, PlayerMessage.MsgPlayer.InviteForbidFieldNumber));
            session.Send(new PlayerMessage.inviteForbidResp_1597 { InviteForbid = request.InviteForbid });
        });
        hall.LoggedIn += WaitForQuiet;
        hall.LoggedOut += session => Forget(session.Player!.Id);
    }

    void Invite(Session session, PlayerMessage.InviteFriendsMatchingReq_1013 request)
    {
        var (own, guest) = (session.Player!, request.PlayerId);
        if (WhyNot(own, guest) is { } reason)
        {
            session.Refuse(reason);
            return;
        }
        var other = hall.SessionOf(guest);
        // Who is shut out sees the question leave, and nobody hears it.
        var isHeard = other?.Player!.State<Relations>().ShutsOut(own.Id) != true;
        invitations[(own.Id, guest)] = (hall.Clock.GetUtcNow(), isHeard);
        session.Send(new PlayerMessage.InviteFriendsMatchingResp_1013 { PlayerId = guest, PlayType = request.PlayType });
        if (other == null)
            hall.After(TimeSpan.FromSeconds(2 + 2 * hall.Random.NextDouble()), () => LetRegularAnswer(own.Id, guest));
        else if (isHeard)
            other.Send(Question(own.Id));
    }

    /// <summary>Whoever has found somebody else by then would read a yes as a no.</summary>
    void LetRegularAnswer(string leader, string guest)
    {
        if (IsFree(leader))
            Answer(leader, guest, hall.Random.Next(5) > 0);
    }

    int? WhyNot(Player own, string guest)
    {
        if (guest == own.Id)
            return Texts.Yourself;
        if (!IsFree(own.Id))
            return Texts.AlreadySeated;
        if (!IsFree(guest) || hall.IsAtTable(guest))
            return Texts.InvitesNobody;
        if (invitations.TryGetValue((own.Id, guest), out var last) && hall.Clock.GetUtcNow() - last.Time < pause)
            return Texts.AskedAlready;
        if (hall.Regulars.Find(guest) is { } regular)
            return hall.Diary.IsIn(regular, hall.Clock.GetUtcNow()) ? null : Texts.FriendOffline;
        if (hall.SessionOf(guest) is not { } other)
            return Texts.FriendOffline;
        return other.Player!.Record.InviteForbid ? Texts.InvitesNobody : null;
    }

    bool IsFree(string id) => Book.Of(id) == null && !hall.IsPlaying(id);

    /// <summary>However late, a yes counts as long as the one who has asked is there and free.</summary>
    void Reply(Session session, PlayerMessage.ReplyInviteMatchingReq_1015 request)
    {
        var leader = request.PlayerId;
        var guest = session.Player!.Id;
        var isYes = request.ReplyResult == TeamMark.Yes;
        if (!invitations.GetValueOrDefault((leader, guest)).IsOpen
            || isYes && !(IsFree(leader) && hall.People.Find(leader) is { IsIn: true }))
        {
            session.Refuse(Texts.InvitationExpired);
            return;
        }
        if (!isYes)
            QuestionsOf(session.Player).Refused.Add(leader);
        Answer(leader, guest, isYes);
    }

    /// <summary>The record comes first: from it both clients take the team's number.</summary>
    void Answer(string leader, string guest, bool isYes)
    {
        if (!invitations.TryGetValue((leader, guest), out var question) || !question.IsOpen)
            return;
        invitations[(leader, guest)] = (question.Time, IsOpen: false);
        var id = 0L;
        if (isYes && IsFree(leader) && IsFree(guest))
            id = Book.Form(leader, guest).Id;
        var reply = new PlayerMessage.ReplyInviteMatchingResp_1015
        {
            ReplyResult = id > 0 ? TeamMark.Yes : TeamMark.No,
            PlayType = (int)PlayType.FriendFight,
            PlayerId = leader,
            BeInvitedPlayerId = guest,
            BeInvitedPlayerName = hall.People.NameOf(guest),
        };
        hall.SessionOf(leader)?.Send(reply);
        hall.SessionOf(guest)?.Send(reply);
    }

    PlayerMessage.BeInvitedMatchingResp_1014 Question(string leader)
    {
        var question = new PlayerMessage.BeInvitedMatchingResp_1014
        {
            PlayerId = leader, PlayerName = hall.People.NameOf(leader), PlayType = (int)PlayType.FriendFight,
        };
        if (hall.People.Find(leader) is { } person)
        {
            question.PlayerIoc = person.Head;
            question.PlayerRole = person.Role;
            question.UseHeadBoxId = person.HeadBox;
            question.TrophyNum = person.Trophies;
        }
        return question;
    }

    void WaitForQuiet(Session session) => hall.After(quietTime, () =>
    {
        if (!session.IsOpen || session.Player is not { } player)
            return;
        if (hall.Clock.GetUtcNow() - session.LastRequest >= quietTime)
            LetRegularAsk(session, player);
        WaitForQuiet(session);
    });

    void LetRegularAsk(Session session, Player player)
    {
        hall.Accounts.Use(player);
        var questions = QuestionsOf(player);
        var isFree = player.Record is { CreateRoleId: > 0, InviteForbid: false, SumJuNum: > 0 }
            && IsFree(player.Id) && !hall.IsAtTable(player.Id);
        if (!isFree || questions.Count >= QuestionsADay || FindCompany(player, questions.Refused) is not { } regular)
            return;
        questions.Count++;
        invitations[(regular.Id, player.Id)] = (hall.Clock.GetUtcNow(), IsOpen: true);
        session.Send(Question(regular.Id));
    }

    Questions QuestionsOf(Player player)
    {
        var questions = player.State<Questions>();
        if (!questions.Day.StandsFor(hall.Today))
        {
            questions.Day = hall.Today;
            questions.Count = 0;
            questions.Refused = [];
        }
        return questions;
    }

    /// <summary>The same three regulars like to play with a player.</summary>
    /// <param name="refused">They ask no more that day.</param>
    Regular? FindCompany(Player player, List<string> refused)
    {
        var all = hall.Regulars.All;
        var dice = hall.Diary.Dice([.. player.Id.Select(letter => (int)letter)]);
        return Enumerable.Range(0, 3).Select(_ => all[dice.Next(all.Count)])
            .FirstOrDefault(regular => hall.Regulars.CanCome(regular) && !refused.Contains(regular.Id));
    }

    /// <summary>A question that nobody sees any more can be asked again.</summary>
    void Forget(string playerId)
    {
        foreach (var asked in invitations.Keys.Where(asked => asked.Guest == playerId || asked.Leader == playerId).ToList())
            invitations.Remove(asked);
    }

    /// <summary>How often regulars have asked a player on a day, and who has heard a no.</summary>
    public sealed class Questions
    {
        public DateTimeOffset Day { get; set; }
        public int Count { get; set; }
        public List<string> Refused { get; set; } = [];
    }
}
