using Game.Data;
using Google.Protobuf;
using Practice.Accounts;
using Practice.Gateway;

namespace Practice.Hall;

/// <summary>Knows who is on the line, and takes what they ask to whoever answers it.</summary>
public abstract class RequestLoop(PracticeOptions options, AccountStore accounts) : WorkLoop(options, accounts)
{
    const int Heartbeat = 0;

    /// <summary>Requests that clients send by themselves while their player does nothing.</summary>
    static readonly HashSet<int> unprompted =
    [
        Heartbeat, Frame.IdOf(typeof(PlayerMessage.GetLifeTreeReq_1501)), Frame.IdOf(typeof(FriendMessage.GetFriendsReq_4201)),
        Frame.IdOf(typeof(ActivityMessage.GetOnTimeRewardReq_10201)), Frame.IdOf(typeof(ActivityMessage.GetOnlineRewardReq_10301)),
        Frame.IdOf(typeof(AssociationMessage.GetAssociationReq_6004)), Frame.IdOf(typeof(AssociationMessage.GetAssociationMembersReq_6010)),
        Frame.IdOf(typeof(AssociationMessage.GetAssociationApplyListReq_6006)),
    ];

    readonly Answers answers = new(options.Log);
    readonly List<Session> sessions = [];
    readonly Dictionary<int, List<(Session, Frame)>> held = [];
    readonly HashSet<int> lost = [];

    /// <summary>Who has sent the request that is being answered.</summary>
    Session? asking;

    /// <summary>Raised when a player has logged in, and when a logged-in player's line has ended.</summary>
    public event Action<Session>? LoggedIn, LoggedOut;

    /// <summary>All lines on which somebody has logged in.</summary>
    public IEnumerable<Session> LoggedInSessions => sessions.Where(session => session.Player != null);

    /// <summary>The last stop that was announced; it may be over.</summary>
    public ServerStop? Stop { get; private set; }

    /// <summary>Whether nobody can log in now.</summary>
    public bool IsStopped => Stop?.End > Clock.GetUtcNow();

    public Session? SessionOf(string playerId) => sessions.Find(s => s.Player?.Id == playerId);

    /// <summary>Answers a request of logged-in players.</summary>
    public void On<T>(Action<Session, T> answer) where T : IMessage<T>, new() => OnAny<T>((session, request) =>
    {
        if (session.Player != null)
            answer(session, request);
    });

    /// <summary>Answers a request that may come before the login.</summary>
    public void OnAny<T>(Action<Session, T> answer) where T : IMessage<T>, new() => answers.Add(answer);

    /// <summary>Keeps everybody from logging in for a while, and tells those who are on the line, or come to it meanwhile.</summary>
    public void Announce(ServerStop stop)
    {
        Stop = stop;
        sessions.ForEach(TellOfStop);
    }

    /// <summary>Makes a player the owner of a line. An older line of the same player is told why, and closed.</summary>
    public void LogIn(Session session, Player player, int reasonForTheOther)
    {
        if (SessionOf(player.Id) is { } older && older != session)
        {
            Leave(older);
            older.Dismiss(reasonForTheOther);
        }
        if (session.Player != null && session.Player != player)
            LoggedOut?.Invoke(session);
        session.Player = player;
        LoggedIn?.Invoke(session);
    }

    /// <summary>Lets requests of a kind wait, as a busy server does, until <see cref="LetGo"/>.</summary>
    public void Hold(int id) => held.TryAdd(id, []);

    public void LetGo(int id)
    {
        if (!held.Remove(id, out var waiting))
            return;
        foreach (var (session, frame) in waiting)
            Receive(session, frame);
    }

    /// <summary>Does the next request of a kind, but lets the line break before the answer leaves.</summary>
    public void LoseAnswerTo(int id) => lost.Add(id);

    internal void Open(Session session)
    {
        sessions.Add(session);
        if (IsStopped)
            TellOfStop(session);
    }

    internal void Leave(Session session)
    {
        if (!sessions.Remove(session))
            return;
        session.IsOpen = false;
        if (session.Player != null)
        {
            Accounts.Use(session.Player);
            LoggedOut?.Invoke(session);
        }
        session.Player = null;
    }

    internal void Receive(Session session, Frame frame)
    {
        if (!session.IsOpen)
            return;
        if (frame.Id != Heartbeat)
            WakeUp();
        if (held.TryGetValue(frame.Id, out var waiting))
        {
            waiting.Add((session, frame));
            return;
        }

        asking = session;
        if (!unprompted.Contains(frame.Id))
            session.LastRequest = Clock.GetUtcNow();
        if (session.Player != null)
            Accounts.Use(session.Player);

        if (Read(frame, session) is not { } answer)
            return;
        answer(session);
        if (lost.Remove(frame.Id))
        {
            session.DropWaiting();
            Break(session);
        }
    }

    /// <summary>
    /// Messages to clients leave only now.
    /// Of failed work they hear nothing, but whoever waits for its answer must not wait for ever.
    /// </summary>
    protected override void End(bool hasFailed)
    {
        if (hasFailed)
        {
            sessions.ForEach(session => session.DropWaiting());
            asking?.Refuse(Texts.Busy);
        }
        asking = null;
        sessions.ForEach(session => session.Flush());
    }

    /// <summary>What there is to do for a request; null if nobody answers it, or if it makes no sense.</summary>
    Action<Session>? Read(Frame frame, Session session)
    {
        try
        {
            return answers.Read(frame);
        }
        catch (InvalidProtocolBufferException)
        {
            Options.Log($"practice server: a message {frame.Id} makes no sense, so its line ends");
            Break(session);
            return null;
        }
    }

    void Break(Session session)
    {
        Leave(session);
        session.Cut();
    }

    static void TellOfStop(Session session) => session.Send(new EngineMessage.ServerStopInfo_104());
}
