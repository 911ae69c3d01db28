using Game.Data;
using Game.Fight;
using Practice.Accounts;
using Practice.Files;

namespace Practice.CardTable;

/// <summary>The values by which a table plays.</summary>
public sealed record TableSettings
{
    public int Seats { get; init; } = Deal.Seats;

    /// <summary>The gold that a single lost card costs.</summary>
    public long BaseScore { get; init; } = 100;

    public long BaseScoreForTwo { get; init; } = 100;

    /// <summary>Base score and least gold of the two modes in which skills decide.</summary>
    public const long HotBaseScore = 1000, HotLeastGold = 50_000;

    /// <summary>Base score between associations, as their rules say.</summary>
    public const long BaseScoreOfWar = 100;

    /// <summary>What a card that the old master still holds costs him.</summary>
    public const long DamageOfCard = 500;

    /// <summary>The window in which players choose them has three places.</summary>
    const int SwappedCards = 3;

    /// <summary>What somebody must own to sit down.</summary>
    public long LeastGold { get; init; }

    public Stake Stake { get; init; }

    /// <summary>How many cards everybody gives to the next player before the first turn.</summary>
    public int CardsToSwap { get; init; }

    public IReadOnlyList<PlayType> ModesWithSwap { get; init; } = [PlayType.SuperP4JdFight];

    /// <summary>A private table waits for friends: the regulars come slowly.</summary>
    public bool IsPrivate { get; init; }

    /// <summary>The house's share of a win, in ten-thousandths.</summary>
    public int Commission { get; init; } = 500;

    /// <summary>Whether the losers pay what the winner's skills add, and not the house.</summary>
    public bool LosersPaySkills { get; init; }

    /// <summary>Who sits across from each other wins and loses together.</summary>
    public bool HasPairs { get; init; }

    /// <summary>Whether each game has to be asked for: one costs a try, the other has its own opponents.</summary>
    public bool IsForOneGame => HasPairs || Stake == Stake.LifeOfMaster;

    public int ExperienceOfWinner { get; init; } = 60;
    public int ExperienceOfLoser { get; init; } = 20;
    public int TrophiesOfWinner { get; init; } = 10;
    public int TrophiesOfLoser { get; init; } = -1;
    public int BeadsOfWinner { get; init; } = 300;
    public int BeadsOfLoser { get; init; } = 100;

    public PlayerLevels Levels { get; init; } = new(new PlayerLevels.Level(long.MaxValue, 0));

    /// <summary>How many trophies lie between each cup level and the next.</summary>
    public IReadOnlyList<int> TrophySteps { get; init; } = [int.MaxValue];

    /// <summary>The plan of a player's first game; without steps there is none.</summary>
    public IReadOnlyList<LessonData> Lesson { get; init; } = [];

    public TablePace Pace { get; init; } = new();

    /// <summary>The house as its tables have it.</summary>
    public static TableSettings Of(GameTables tables, PlayerLevels levels)
    {
        var rules = tables.Read<RoomRuleData>().Single(room => room.type == RoomRuleData.Played);
        return new()
        {
            BaseScore = rules.endPoints > 0 ? rules.endPoints : 100,
            BaseScoreForTwo = rules.twoPersonEndPoints > 0 ? rules.twoPersonEndPoints : 100,
            LeastGold = rules.minMoney,
            Lesson = tables.Read<LessonData>(),
            Commission = rules.matchingCommission,
            ModesWithSwap = [.. rules.swapSwitch.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<PlayType>)],
            Pace = new() { Swap = TimeSpan.FromSeconds(rules.swapTimeOut) },
            Levels = levels,
            TrophySteps = [.. tables.Read<TrophyData>().Select(level => level.num)],
        };
    }

    /// <summary>The same house at a table for two, where every second game is won and so brings less.</summary>
    TableSettings ForTwo => this with
    {
        Seats = 2,
        BaseScore = BaseScoreForTwo,
        ExperienceOfWinner = 30,
        ExperienceOfLoser = 15,
        TrophiesOfWinner = 4,
        TrophiesOfLoser = -2,
    };

    /// <summary>The same house where a game costs and brings nothing.</summary>
    TableSettings ForFun => this with
    {
        LeastGold = 0,
        ExperienceOfWinner = 0,
        ExperienceOfLoser = 0,
        TrophiesOfWinner = 0,
        TrophiesOfLoser = 0,
        BeadsOfWinner = 0,
        BeadsOfLoser = 0,
    };

    /// <summary>The same house in one of its modes.</summary>
    public TableSettings For(PlayType mode) => StakeOf(mode) with { CardsToSwap = ModesWithSwap.Contains(mode) ? SwappedCards : 0 };

    TableSettings StakeOf(PlayType mode) => mode switch
    {
        PlayType.Cup => this with { Stake = Stake.Points, BaseScore = 100, LeastGold = 0 },
        PlayType.Card => ForFun with { Stake = Stake.None, BaseScore = 100, IsPrivate = true },
        PlayType.BossFight => ForTwo.ForFun with { Stake = Stake.LifeOfMaster, BaseScore = DamageOfCard, Commission = 0 },
        PlayType.SuperFight => ForTwo with { BaseScore = HotBaseScore, LeastGold = HotLeastGold },
        PlayType.SuperP4JdFight => this with { BaseScore = HotBaseScore, LeastGold = HotLeastGold },
        PlayType.UnionWar => this with { BaseScore = BaseScoreOfWar, HasPairs = true },
        PlayType.FriendFight => this with { BaseScore = 100 },
        _ => mode.SeatsFaceEachOther ? ForTwo : this,
    };
}
