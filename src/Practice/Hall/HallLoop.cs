using System.Threading.Channels;
using Google.Protobuf;
using Practice.Accounts;
using Practice.Activities;
using Practice.Associations;
using Practice.CardTable;
using Practice.Companions;
using Practice.ComputerPlayers;
using Practice.Contests;
using Practice.Files;
using Practice.Gateway;
using Practice.Seasons;
using Practice.Shop;
using Practice.Votes;
using Practice.Yard;

namespace Practice.Hall;

/// <summary>Does everything that happens on the server, one thing after the other, so that no feature needs a lock.</summary>
public sealed class HallLoop : IAsyncDisposable
{
    const int Heartbeat = 0;

    /// <summary>What clients ask by themselves while their player does nothing.</summary>
    static readonly HashSet<int> unprompted =
    [
        Heartbeat, Frame.IdOf(typeof(PlayerMessage.GetLifeTreeReq_1501)), Frame.IdOf(typeof(FriendMessage.GetFriendsReq_4201)),
        Frame.IdOf(typeof(ActivityMessage.GetOnTimeRewardReq_10201)), Frame.IdOf(typeof(ActivityMessage.GetOnlineRewardReq_10301)),
    ];

    /// <summary>By then the program around the server stands, and whoever types an account finds everything done.</summary>
    static readonly TimeSpan start = TimeSpan.FromSeconds(3);

    readonly Channel<Action> work = Channel.CreateUnbounded<Action>(new() { SingleReader = true });
    readonly Answers answers;
    readonly Dictionary<int, List<(Session, Frame)>> held = [];
    readonly HashSet<int> lost = [];
    readonly List<Session> sessions = [];
    readonly Lazy<Neighbourhood> neighbours;
    readonly Task running;

    /// <summary>Who wants to hear how the work under way has ended.</summary>
    readonly List<Action<Exception?>> ended = [];

    /// <summary>Who has sent the request that is being answered.</summary>
    Session? asking;

    /// <summary>What has been put off until the hall is awake.</summary>
    readonly Queue<Action> chores = [];

    bool isAwake;

    public HallLoop(PracticeOptions options, AccountStore accounts)
    {
        (Options, Accounts, answers) = (options, accounts, new(options.Log));
        Tables = new(options.AssetFolder);
        Random = new(options.Seed);
        PetBook = new(Tables);
        Ledger = new(this);
        Privileges = new(this);
        RoleBook = new(Tables);
        Orders = new(this);
        Calendar = new(this);
        SeasonRoad = new(this);
        BallotBox = new(this);
        Packs = new(this);
        neighbours = new(() => Neighbourhood.Of(Tables, RoleBook, PetBook, Random, regular => People!.IsIn(regular), regular => Diary!.CareerOf(regular)));
        (Diary, Due, People, Letters, Talk, Manners) = (new(this), new(this), new(this), new(this), new(this), new(Clock));
        Associations = new(this);
        (Boards, Master) = (new(this), new(this));
        Deeds = new(this);
        News = new(this);
        foreach (var feature in HallFeatures.All())
            feature.Listen(this);
        Due.Daily("new day", TimeSpan.Zero, BeginDay);
        After(start, WakeUp);
        running = Task.Run(Run);
    }

    public PracticeOptions Options { get; }
    public AccountStore Accounts { get; }
    public GameTables Tables { get; }
    public Random Random { get; }

    /// <summary>Takes payments and gives rewards.</summary>
    public Ledger Ledger { get; }

    /// <summary>What each player has done, and on which day.</summary>
    public Deeds Deeds { get; }

    /// <summary>What has been ordered for money.</summary>
    public OrderBook Orders { get; }

    /// <summary>Which activities are open for whom.</summary>
    public Calendar Calendar { get; }

    public SeasonRoad SeasonRoad { get; }

    /// <summary>The vote of each week.</summary>
    public BallotBox BallotBox { get; }

    /// <summary>The packs that are for sale for a time.</summary>
    public PackShelf Packs { get; }

    public Privileges Privileges { get; }
    public RoleBook RoleBook { get; }
    public PetBook PetBook { get; }

    /// <summary>Everybody whom the server plays.</summary>
    public Neighbourhood Neighbours => neighbours.Value;

    /// <summary>When the regulars are in the house, and what they have played.</summary>
    public Diary Diary { get; }

    /// <summary>Where players and regulars stand against each other.</summary>
    public Boards Boards { get; }

    /// <summary>The evenings against the old master.</summary>
    public MasterEvening Master { get; }

    /// <summary>What is done at its hour, even if the server was closed then.</summary>
    public DueWork Due { get; }

    public TeamBook Teams { get; } = new();

    /// <summary>Whether somebody, player or regular, plays or looks for a table; the card tables know.</summary>
    public Func<string, bool> IsPlaying { get; internal set; } = _ => false;

    /// <summary>Everybody whom one can meet, players and regulars alike.</summary>
    public People People { get; }

    /// <summary>Writes to players.</summary>
    public Letters Letters { get; }

    /// <summary>What is said in the house.</summary>
    public Talk Talk { get; }

    /// <summary>What runs across the lobby.</summary>
    public News News { get; }

    public Manners Manners { get; }

    /// <summary>All associations, and who belongs where.</summary>
    public AssociationBook Associations { get; }

    /// <summary>Drawn once and kept with the accounts: what happens in the house while nobody looks follows from it.</summary>
    public int HouseNumber
    {
        get
        {
            if (Accounts.HouseToRead.State<NumberPlate>() is { Number: > 0 } plate)
                return plate.Number;
            return Accounts.House.State<NumberPlate>().Number = new Random(Options.Seed).Next(1, int.MaxValue);
        }
    }

    /// <summary>The last stop that was announced; it may be over.</summary>
    public ServerStop? Stop { get; private set; }

    /// <summary>Whether nobody can log in now.</summary>
    public bool IsStopped => Stop?.End > Clock.GetUtcNow();

    public TimeProvider Clock => Options.Clock;
    public long Now => Clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>The last midnight.</summary>
    public DateTimeOffset Today => MidnightOf(Clock.GetUtcNow());

    /// <summary>The midnight at which the week has begun.</summary>
    public DateTimeOffset Monday => MidnightOf(Today, days: -(((int)Today.DayOfWeek + 6) % 7));

    /// <summary>The midnight at which the day of a moment has begun, or that of a day before or after.</summary>
    public DateTimeOffset MidnightOf(DateTimeOffset moment, int days = 0)
    {
        var midnight = TimeZoneInfo.ConvertTime(moment, Clock.LocalTimeZone).Date.AddDays(days);
        return new(midnight, Clock.LocalTimeZone.GetUtcOffset(midnight));
    }

    /// <summary>Raised when a player has logged in, and when a logged-in player's line has ended.</summary>
    public event Action<Session>? LoggedIn, LoggedOut;

    /// <summary>Raised when a new day has begun and every client knows it. Features tell now what is new on it.</summary>
    public event Action? DayBegan;

    /// <summary>Raised as the last work of all, when every line has ended.</summary>
    public event Action? Closing;

    /// <summary>Answers a request of logged-in players.</summary>
    public void On<T>(Action<Session, T> answer) where T : IMessage<T>, new() => OnAny<T>((session, request) =>
    {
        if (session.Player != null)
            answer(session, request);
    });

    /// <summary>Answers a request that may come before the login.</summary>
    public void OnAny<T>(Action<Session, T> answer) where T : IMessage<T>, new() => answers.Add(answer);

    /// <summary>Does something in its turn; callable from any thread.</summary>
    public void Post(Action action) => work.Writer.TryWrite(action);

    /// <summary>Does something in its turn, but lets the program around the server open its window first. No request is answered before.</summary>
    public void PutOff(Action chore)
    {
        if (isAwake)
            Post(chore);
        else
            chores.Enqueue(chore);
    }

    /// <summary>Asks from another thread; the answer comes when all that the question has changed is written.</summary>
    public Task<T> Ask<T>(Func<T> question)
    {
        var answer = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        Post(() =>
        {
            WakeUp();
            var result = default(T)!;
            ended.Add(failure =>
            {
                if (failure == null)
                    answer.SetResult(result);
                else
                    answer.SetException(failure);
            });
            result = question();
        });
        return answer.Task;
    }

    /// <summary>Does something after a time of the server's clock; dispose the result to drop it.</summary>
    public IDisposable After(TimeSpan delay, Action action) =>
        Clock.CreateTimer(_ => Post(action), null, delay, Timeout.InfiniteTimeSpan);

    /// <summary>All lines on which somebody has logged in.</summary>
    public IEnumerable<Session> LoggedInSessions => sessions.Where(session => session.Player != null);

    public Session? SessionOf(string playerId) => sessions.Find(s => s.Player?.Id == playerId);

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

    /// <summary>Keeps everybody from logging in for a while, and tells those who are on the line, or come to it meanwhile.</summary>
    public void Announce(ServerStop stop)
    {
        Stop = stop;
        sessions.ForEach(session => session.Send(new EngineMessage.ServerStopInfo_104()));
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

    internal void Open(Session session)
    {
        sessions.Add(session);
        if (IsStopped)
            session.Send(new EngineMessage.ServerStopInfo_104());
    }

    internal void Leave(Session session)
    {
        if (!sessions.Remove(session))
            return;
        session.IsOpen = false;
        if (session.Player != null)
            LoggedOut?.Invoke(session);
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

    void BeginDay(DateTimeOffset midnight)
    {
        // Nobody needs the days through which the house was closed.
        if (midnight != Today)
            return;
        foreach (var session in LoggedInSessions)
        {
            Deeds.NoteLogin(session.Player!);
            session.Send(new PlayerMessage.EveryOtherDayNotifyReq_1202());
        }
        DayBegan?.Invoke();
    }

    void Break(Session session)
    {
        Leave(session);
        session.Cut();
    }

    public async ValueTask DisposeAsync()
    {
        Post(() => Closing?.Invoke());
        work.Writer.TryComplete();
        await running;
    }

    async Task Run()
    {
        await foreach (var action in work.Reader.ReadAllAsync())
            Do(action);
    }

    void WakeUp()
    {
        isAwake = true;
        while (chores.TryDequeue(out var chore))
            Do(chore);
    }

    void Do(Action action)
    {
        try
        {
            action();
            Accounts.SaveChanges();
            End(null);
        }
        catch (Exception exception)
        {
            // Failed work leaves no trace: neither in the accounts nor in what clients hear.
            Options.Log($"practice server: {exception}");
            Accounts.DropChanges();
            foreach (var session in sessions)
                session.DropWaiting();
            // Whoever waits for the answer must not wait for ever.
            asking?.Refuse(Texts.Busy);
            End(exception);
        }
        asking = null;
        foreach (var session in sessions)
            session.Flush();
    }

    void End(Exception? failure)
    {
        foreach (var hear in ended)
            hear(failure);
        ended.Clear();
    }

    public sealed class NumberPlate
    {
        public int Number { get; set; }
    }
}
