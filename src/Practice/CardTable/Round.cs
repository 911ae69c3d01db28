using Game.Fight;
using Practice.ComputerPlayers;

namespace Practice.CardTable;

/// <summary>One game at a table: deals the cards, goes from turn to turn, and tells everybody what they may know.</summary>
sealed class Round
{
    const int GamesOfBeginner = 20;
    const double EaseWithBeginner = 0.7;

    readonly IReadOnlyList<Seat> seats;
    readonly TableSettings settings;
    readonly int[] furniture;
    readonly int number;
    readonly Random random;
    readonly CardGame game;
    readonly Dictionary<Seat, ComputerPlayer> minds;

    /// <summary>What everybody has played, with an empty group for each pass.</summary>
    readonly Dictionary<Seat, List<MsgDataMessage.CardsGroup>> histories;

    /// <summary>Whoever has most charm is the host of the table.</summary>
    readonly string host;

    string lastPlayerId = "";
    DateTimeOffset turnStart;
    DateTimeOffset turnEnd;

    /// <param name="seats">All seats of the table by their number.</param>
    public Round(IReadOnlyList<Seat> seats, TableSettings settings, int[] furniture, int number, Random random, DateTimeOffset now)
    {
        (this.seats, this.settings, this.furniture, this.number, this.random) = (seats, settings, furniture, number, random);
        game = new(seats.Count, random);
        histories = seats.ToDictionary(seat => seat, _ => new List<MsgDataMessage.CardsGroup>());
        var isWithBeginner = seats.Any(seat => seat.IsPerson && seat.Guest.Info.SumJuNum < GamesOfBeginner);
        minds = seats.Where(seat => !seat.IsPerson).ToDictionary(seat => seat, seat => new ComputerPlayer(
            CardsOf(seat), game.WildCards, isWithBeginner ? EaseWithBeginner : seat.Neighbour!.Ease, random));

        host = seats.MaxBy(seat => seat.Guest.Info.Glamour)!.Id;
        (turnStart, turnEnd) = (now, now + settings.Pace.Turn);
        foreach (var seat in seats)
            seat.Tell(TableMessages.Broadcast(new PlayerBroadMessage.BroadKaiJuResp_3 { MsgPaiJuInfo = RecordFor(seat) }));
        BeginTurn(now + settings.Pace.Opening);
    }

    public bool IsOver => game.IsOver;

    /// <summary>When the table acts for the player on turn, or settles a game that is over.</summary>
    public DateTimeOffset NextMoment { get; private set; }

    Seat OnTurn => seats[game.Turn];

    public CardSet CardsOf(Seat seat) => game.Hands[seat.Number];

    /// <summary>Plays for whoever is on turn: a neighbour by plan, a person who is late or away as cheaply as can be.</summary>
    public void Act(DateTimeOffset now) =>
        Play(minds.TryGetValue(OnTurn, out var mind) ? mind.Choose(game.View) : game.DefaultPlay, now);

    /// <summary>
    /// Takes a play from a person. What isn't legal gives way to the play that the table makes for the absent; what comes
    /// too late, because the table has just done so, is dropped.
    /// </summary>
    public void Play(Seat seat, IReadOnlyCollection<int> cardIds, DateTimeOffset now)
    {
        if (IsOver || seat != OnTurn)
            return;
        var cards = CardSet.Of(cardIds.Where(id => id is >= 1 and <= Card.Count).Select(CardController.Instance.Get));
        Play((cards.Count == cardIds.Count ? game.FindPlay(cards) : null) ?? game.DefaultPlay, now);
    }

    /// <summary>Sets the time for the turn anew when a player goes away or comes back.</summary>
    public void Reschedule(Seat seat, DateTimeOffset now)
    {
        if (!IsOver && seat == OnTurn)
            NextMoment = ActsAt(now);
    }

    /// <summary>The game as one player may see it: their own cards, and how many the others have.</summary>
    public MsgDataMessage.MsgPaiJuInfo RecordFor(Seat viewer) => new()
    {
        State = 3,
        JuNum = number,
        HostPlayerId = host,
        Difen = settings.BaseScore,
        HostPlayerFurnitureUsed = { furniture },
        WildCards = { TableMessages.Ids(game.WildCards) },
        CurrentCardCategory = TableMessages.Category(game.GroupToBeat),
        CurrentUsedCards = { TableMessages.Cards(game.GroupToBeat) },
        LastDaPaiPlayerId = lastPlayerId,
        NowDaPaiPlayerId = IsOver ? "" : OnTurn.Id,
        StartTimestamp = turnStart.ToUnixTimeMilliseconds(),
        EndTimestamp = turnEnd.ToUnixTimeMilliseconds(),
        MsgMyMahjongInfo = new()
        {
            MJ = { TableMessages.Ids(CardsOf(viewer)) },
            WeiZhi = viewer.Number,
            RoleId = viewer.Guest.Info.MsgRoleInfo?.Id ?? 0,
            CounterEndTime = viewer.Guest.CounterEndTime,
            DaPaiHistory = { histories[viewer] },
        },
        MsgOtherMahjongInfo =
        {
            seats.Where(seat => seat != viewer).Select(seat => new MsgDataMessage.MsgOtherMahjongInfo
            {
                PlayerId = seat.Id,
                MJNum = CardsOf(seat).Count,
                WeiZhi = seat.Number,
                RoleId = seat.Guest.Info.MsgRoleInfo?.Id ?? 0,
                DaPaiHistory = { histories[seat] },
            }),
        },
    };

    void Play(CardGroup play, DateTimeOffset now)
    {
        var player = OnTurn;
        var (cards, category) = (TableMessages.Cards(play).ToList(), TableMessages.Category(play));
        histories[player].Add(new() { CardCategory = category, UseCardData = { cards } });
        lastPlayerId = player.Id;
        game.Play(play);

        player.Tell(TableMessages.Reply(new PlayerOperateCommandMessage.PlayerDapaiResp_2 { Var = { cards }, Category = category }));
        foreach (var other in seats.Where(seat => seat != player))
            other.Tell(TableMessages.Broadcast(new PlayerBroadMessage.PlayerDapaiResp_6 { PlayerId = player.Id, Var = { cards }, Category = category }));

        if (IsOver)
            NextMoment = now + settings.Pace.LastPlayToSettlement;
        else
            BeginTurn(now);
    }

    void BeginTurn(DateTimeOffset start)
    {
        (turnStart, turnEnd) = (start, start + settings.Pace.Turn);
        NextMoment = ActsAt(start);

        var (startTime, endTime) = (turnStart.ToUnixTimeMilliseconds(), turnEnd.ToUnixTimeMilliseconds());
        OnTurn.Tell(TableMessages.Broadcast(new PlayerBroadMessage.PlayerMoPaiDaPaiNotifyResp_4
        {
            CurrentCardCategory = TableMessages.Category(game.GroupToBeat),
            CurrentUsedCards = { TableMessages.Cards(game.GroupToBeat) },
            StartTimestamp = startTime,
            EndTimestamp = endTime,
        }));
        foreach (var other in seats.Where(seat => seat != OnTurn))
            other.Tell(TableMessages.Broadcast(new PlayerBroadMessage.PlayerMoPaiDaPaiBroadResp_5
            {
                PlayerId = OnTurn.Id,
                PlayerMjNum = CardsOf(OnTurn).Count,
                StartTimestamp = startTime,
                EndTimestamp = endTime,
            }));
    }

    /// <summary>When the table acts for the player on turn, seen from a moment of the turn.</summary>
    DateTimeOffset ActsAt(DateTimeOffset now)
    {
        var pace = settings.Pace;
        if (!OnTurn.IsPerson)
        {
            var thought = pace.ShortestThought + (pace.LongestThought - pace.ShortestThought) * random.NextDouble();
            return now + thought + (game.GroupToBeat == CardGroup.None ? pace.ExtraThoughtOfLeader : TimeSpan.Zero);
        }
        return OnTurn.AwaySince is null
            ? turnEnd + pace.Grace
            : (now > turnStart ? now : turnStart) + pace.TurnOfAbsent;
    }
}
