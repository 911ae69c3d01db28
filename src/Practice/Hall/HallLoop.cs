using Practice.Accounts;
using Practice.Activities;
using Practice.Associations;
using Practice.CardTable;
using Practice.Clocks;
using Practice.Companions;
using Practice.ComputerPlayers;
using Practice.Contests;
using Practice.Files;
using Practice.Seasons;
using Practice.Shop;
using Practice.Social;
using Practice.Votes;
using Practice.Yard;

namespace Practice.Hall;

/// <summary>The house: what its features share, what day it is there, and what begins with a new one.</summary>
public sealed class HallLoop : RequestLoop
{
    /// <summary>By then the program around the server stands, and whoever types an account finds everything done.</summary>
    static readonly TimeSpan start = TimeSpan.FromSeconds(3);

    readonly Lazy<RegularsBook> regulars;

    public HallLoop(PracticeOptions options, AccountStore accounts) : base(options, accounts)
    {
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
        regulars = new(() => RegularsBook.Of(Tables, RoleBook, PetBook, Random,
            regular => People!.IsIn(regular),
            regular => !IsPlaying(regular.Id) && Teams.Of(regular.Id) == null,
            regular => Diary!.CareerOf(regular)));
        Diary = new(this);
        Due = new(this);
        People = new(this);
        Letters = new(this);
        Talk = new(this);
        Manners = new(Clock);
        Associations = new(this);
        (Boards, Master) = (new(this), new(this));
        Deeds = new(this);
        News = new(this);

        foreach (var feature in HallFeatures.All())
            feature.Listen(this);
        LoggedIn += session => Met?.Invoke(session.Player!);
        Due.Daily("new day", TimeSpan.Zero, BeginDay);
        After(start, WakeUp);
        Begin();
    }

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
    public RegularsBook Regulars => regulars.Value;

    /// <summary>When the regulars are in the house, and what they have played.</summary>
    public Diary Diary { get; }

    /// <summary>Where players and regulars stand against each other.</summary>
    public Boards Boards { get; }

    /// <summary>The evenings against the old master.</summary>
    public MasterEvening Master { get; }

    /// <summary>The work that is done at its hour, even if the server was closed then.</summary>
    public DueWork Due { get; }

    public TeamBook Teams { get; } = new();

    /// <summary>Whether somebody, player or regular, plays or looks for a table; the card tables know.</summary>
    public Func<string, bool> IsPlaying { get; internal set; } = _ => false;

    /// <summary>
    /// Whether a player looks at a card table, also before a game and over its result:
    /// there is no lobby then, and nobody sees what only that shows.
    /// </summary>
    public Func<string, bool> IsAtTable { get; internal set; } = _ => false;

    /// <summary>Everybody whom one can meet, players and regulars alike.</summary>
    public People People { get; }

    /// <summary>Writes to players.</summary>
    public Letters Letters { get; }

    /// <summary>What is said in the house.</summary>
    public Talk Talk { get; }

    /// <summary>The lines that run across the lobby.</summary>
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

    public long Now => Clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>The last midnight.</summary>
    public DateTimeOffset Today => MidnightOf(Clock.GetUtcNow());

    /// <summary>The midnight at which the week has begun.</summary>
    public DateTimeOffset Monday => MidnightOf(Today, days: -(((int)Today.DayOfWeek + 6) % 7));

    /// <summary>The midnight at which the day of a moment has begun, or that of a day before or after.</summary>
    public DateTimeOffset MidnightOf(DateTimeOffset moment, int days = 0) =>
        MomentOf(TimeZoneInfo.ConvertTime(moment, Clock.LocalTimeZone).Date.AddDays(days));

    /// <summary>When the clock on the wall shows a time. Days and hours are those of this machine, as its clients show them.</summary>
    public DateTimeOffset MomentOf(DateTime time) => new(time, Clock.LocalTimeZone.GetUtcOffset(time));

    /// <summary>Raised when a new day has begun and every client knows it. Features tell now what is new on it.</summary>
    public event Action? DayBegan;

    /// <summary>
    /// Raised when somebody has come, and with each new day for everybody who is there.
    /// Features bring to an end now what is over for them.
    /// </summary>
    public event Action<Player>? Met;

    void BeginDay(DateTimeOffset midnight)
    {
        // Nobody needs the days through which the house was closed.
        if (midnight != Today)
            return;
        foreach (var session in LoggedInSessions)
        {
            Accounts.Use(session.Player!);
            Deeds.NoteLogin(session.Player!);
            session.Send(new PlayerMessage.EveryOtherDayNotifyReq_1202());
        }
        DayBegan?.Invoke();
        foreach (var session in LoggedInSessions)
            Met?.Invoke(session.Player!);
    }

    public sealed class NumberPlate
    {
        public int Number { get; set; }
    }
}
