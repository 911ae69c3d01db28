using Game.Data;
using Game.Fight;
using Practice.ComputerPlayers;

namespace Practice.CardTable;

/// <summary>One game at a table: deals the cards, goes from turn to turn, and tells everybody what they may know.</summary>
sealed class Round
{
    /// <summary>For so many games regulars are as kind as they can; then they grow into their own manner.</summary>
    const double KindGames = 20, GamesUntilGrown = 60;

    /// <summary>
    /// How often a kind regular passes though they could follow:
    /// newcomers who only take the hints win every third game by it.
    /// </summary>
    const double MostLetGo = 0.39;

    /// <summary>How simply the house plays for whoever has gone: like most of the regulars.</summary>
    const double EaseOfStandIn = 0.4;

    /// <summary>At a table for two regulars guard against the last card of their only opponent, and take all else so much easier.</summary>
    const double MoreEaseOfTwo = 0.08;

    readonly IReadOnlyList<Seat> seats;
    readonly TableSettings settings;
    readonly int number;
    readonly Random random;
    readonly CardGame game;
    readonly Lesson? lesson;
    readonly Dictionary<Seat, CardSet> gifts = [];
    Dictionary<Seat, ComputerPlayer> minds = [];
    DateTimeOffset? swapEnd;
    bool isOpen;

    /// <summary>What everybody has played, with an empty group for each pass.</summary>
    readonly Dictionary<Seat, List<MsgDataMessage.CardsGroup>> histories;

    /// <summary>The best kind of group that everybody has laid.</summary>
    readonly Dictionary<Seat, CardCategory> best = [];

    readonly Guest host;

    readonly RoundSkills skills;

    string lastPlayerId = "";
    DateTimeOffset turnStart;
    DateTimeOffset turnEnd;

    /// <param name="seats">All seats of the table by their number.</param>
    /// <param name="lesson">Deals instead of chance, for the only person at the table.</param>
    public Round(IReadOnlyList<Seat> seats, TableSettings settings, int number, Random random, DateTimeOffset now, Lesson? lesson = null)
    {
        this.seats = seats;
        this.settings = settings;
        this.number = number;
        this.random = random;
        this.lesson = lesson;
        game = lesson?.Deal(seats.Single(seat => seat.IsPerson).Number) ?? new(seats.Count, random) { HasPairs = settings.HasPairs };
        histories = seats.ToDictionary(seat => seat, _ => new List<MsgDataMessage.CardsGroup>());
        skills = new(seats, settings, random);
        host = Table.HostOf(seats);
        (turnStart, turnEnd) = (now, now + settings.Pace.Turn);
        foreach (var seat in seats)
            seat.Tell(TableMessages.Broadcast(new PlayerBroadMessage.BroadKaiJuResp_3 { MsgPaiJuInfo = RecordFor(seat) }));
        if (settings.CardsToSwap > 0)
            NextMoment = now + settings.Pace.Opening + settings.Pace.WildRankShown;
        else
            Open(now + settings.Pace.Opening);
    }

    /// <summary>Tells what has been played, as soon as everybody at the table knows it.</summary>
    public event Action<LaidGroup>? Played;

    /// <summary>Begins the first turn. The regulars look at their cards only now, when they are sure to keep them.</summary>
    void Open(DateTimeOffset start)
    {
        isOpen = true;
        minds = seats.Where(seat => !seat.IsPerson).ToDictionary(seat => seat, MindOf);
        BeginTurn(start);
    }

    public bool IsOver => game.IsOver;

    public CardSet WildCards => game.WildCards;

    /// <summary>What a lost card costs, with what skills have added to it.</summary>
    public long BaseScore => skills.RaisedBaseScore;

    /// <summary>When the table acts for the player on turn, or settles a game that is over.</summary>
    public DateTimeOffset NextMoment { get; private set; }

    Seat OnTurn => seats[game.Turn];

    public CardSet CardsOf(Seat seat) => game.Hands[seat.Number];

    public Finish FinishOf(Seat seat) => new(seat.Guest, CardsOf(seat), skills.Of(seat))
    {
        PetBonus = seat.PetBonus,
        Plays = histories[seat],
        BestGroup = best.GetValueOrDefault(seat),
    };

    /// <summary>
    /// Plays for whoever is on turn: a regular by plan, as is whoever has gone;
    /// for a person who is only late as cheaply as can be.
    /// </summary>
    public void Act(DateTimeOffset now)
    {
        if (isOpen)
            PlayFor(now);
        else if (swapEnd is null)
            BeginSwap(now);
        else
            EndSwap(now);
    }

    /// <summary>
    /// Takes the cards that somebody gives to the next player.
    /// Whoever gives none, or wrong ones, parts with the lowest that aren't wild.
    /// </summary>
    public void GiveAway(Seat seat, IReadOnlyCollection<int> cardIds, DateTimeOffset now)
    {
        var cards = CardSet.Of(cardIds.Where(id => id is >= 1 and <= Card.Count).Select(CardController.Instance.Get));
        if (isOpen || swapEnd is null
            || cards.Count != settings.CardsToSwap || cardIds.Count != cards.Count || !CardsOf(seat).Contains(cards))
        {
            return;
        }
        gifts.TryAdd(seat, cards);
        if (gifts.Count == seats.Count)
            EndSwap(now);
    }

    /// <summary>Asks somebody who comes back for the cards that they still owe.</summary>
    public void AskForCards(Seat seat, DateTimeOffset now)
    {
        if (isOpen || swapEnd is not { } end || gifts.ContainsKey(seat))
            return;
        seat.Tell(TableMessages.Broadcast(new PlayerBroadMessage.SwapPaiNotifyResp_22
        {
            TimeOutSecond = (int)Math.Max(0, (end - settings.Pace.GraceOfSwap - now).TotalSeconds), Num = settings.CardsToSwap,
        }));
    }

    void BeginSwap(DateTimeOffset now)
    {
        NextMoment = now + settings.Pace.Swap + settings.Pace.GraceOfSwap;
        swapEnd = NextMoment;
        foreach (var seat in seats.Where(seat => !seat.IsPerson))
            gifts[seat] = LowestOf(seat);
        foreach (var seat in seats)
            AskForCards(seat, now);
    }

    void EndSwap(DateTimeOffset now)
    {
        var given = seats.Select(seat => gifts.GetValueOrDefault(seat, LowestOf(seat))).ToArray();
        game.Swap(given);
        foreach (var seat in seats)
        {
            var got = TableMessages.Ids(given[(seat.Number + seats.Count - 1) % seats.Count]).ToArray();
            var gone = TableMessages.Ids(given[seat.Number]).ToArray();
            seat.Tell(TableMessages.Reply(new PlayerOperateCommandMessage.SwapPaiResp_11
            {
                Var1 = got[0], Var2 = got[1], Var3 = got[2], VarIndex1 = gone[0], VarIndex2 = gone[1], VarIndex3 = gone[2],
            }));
        }
        Open(now);
    }

    CardSet LowestOf(Seat seat) => CardSet.Of(CardsOf(seat).Without(game.WildCards).ToList().Take(settings.CardsToSwap));

    void PlayFor(DateTimeOffset now)
    {
        if (!OnTurn.IsPerson && lesson?.Answer is { } cards && game.FindPlay(cards) is { } planned)
            Play(planned, now);
        else if (OnTurn is { IsPerson: true, AwaySince: null })
            Play(game.DefaultPlay, now);
        else
            Play(MindFor(OnTurn).Choose(game.View), now);
    }

    /// <summary>Somebody of the house takes the cards of whoever has left.</summary>
    ComputerPlayer MindFor(Seat seat)
    {
        if (!minds.TryGetValue(seat, out var mind))
            minds[seat] = mind = new(CardsOf(seat), game.WildCards, EaseOfStandIn, random);
        return mind;
    }

    /// <summary>
    /// Takes a play from a person. What isn't legal gives way to the play that the table makes for the absent; what comes
    /// too late, because the table has just done so, is dropped.
    /// </summary>
    public void Play(Seat seat, IReadOnlyCollection<int> cardIds, DateTimeOffset now)
    {
        if (IsOver || !isOpen || seat != OnTurn)
            return;
        var cards = CardSet.Of(cardIds.Where(id => id is >= 1 and <= Card.Count).Select(CardController.Instance.Get));
        Play((cards.Count == cardIds.Count ? game.FindPlay(cards) : null) ?? game.DefaultPlay, now);
    }

    /// <summary>Sets the time for the turn anew when a player goes away or comes back.</summary>
    public void Reschedule(Seat seat, DateTimeOffset now)
    {
        if (!IsOver && isOpen && seat == OnTurn)
            NextMoment = ActsAt(now);
    }

    /// <summary>The game as one player may see it: their own cards, and how many the others have.</summary>
    public MsgDataMessage.MsgPaiJuInfo RecordFor(Seat viewer) => new()
    {
        State = GameState.Playing,
        JuNum = number,
        HostPlayerId = host.Id,
        Difen = skills.RaisedBaseScore,
        DiFenSkillIdRecords = { skills.Gold.Select(own => own.Skill.Id) },
        DiFenSkillPlayerIdRecords = { skills.Gold.Select(own => own.PlayerId) },
        DiFenRecords = { skills.Gold.Select(own => (long)own.Skill.Strength) },
        HostPlayerFurnitureUsed = { host.Furniture },
        WildCards = { TableMessages.Ids(game.WildCards) },
        CurrentCardCategory = TableMessages.Category(game.GroupToBeat),
        CurrentUsedCards = { TableMessages.Cards(game.GroupToBeat) },
        LastDaPaiPlayerId = lastPlayerId,
        NowDaPaiPlayerId = IsOver || !isOpen && settings.CardsToSwap > 0 ? "" : OnTurn.Id,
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
                RoleStar = seat.Guest.Info.MsgRoleInfo?.Star ?? 0,
                PetFightTId = seat.Guest.Info.PetFightTId,
                MsgSimplePet = seat.Guest.Pet,
                DaPaiHistory = { histories[seat] },
            }),
        },
    };

    void Play(CardGroup play, DateTimeOffset now)
    {
        var player = OnTurn;
        var (cards, category) = (TableMessages.Cards(play).ToList(), TableMessages.Category(play));
        histories[player].Add(new() { UseCardData = { cards } });
        if (cards.Count > 0 && play.CardCategory > best.GetValueOrDefault(player))
            best[player] = play.CardCategory;
        lastPlayerId = player.Id;
        var laid = new LaidGroup(player.Id, play, game.GroupToBeat, seats[game.SeatToBeat].Id);
        game.Play(play);
        lesson?.Note(player.IsPerson, play);

        player.Tell(TableMessages.Reply(new PlayerOperateCommandMessage.PlayerDapaiResp_2 { Var = { cards }, Category = category }));
        foreach (var other in seats.Where(seat => seat != player))
        {
            other.Tell(TableMessages.Broadcast(new PlayerBroadMessage.PlayerDapaiResp_6
            {
                PlayerId = player.Id,
                Var = { cards },
                Category = category,
            }));
        }
        Played?.Invoke(laid);

        if (cards.Count > 0)
            skills.ShowPet(player);
        if (!IsOver)
        {
            BeginTurn(now);
            return;
        }
        skills.FireLast(player, play.Cards, game.WildCards, seat => CardsOf(seat).Count);
        NextMoment = now + settings.Pace.LastPlayToSettlement + skills.TimeToShow;
    }

    void BeginTurn(DateTimeOffset start)
    {
        (turnStart, turnEnd) = (start, start + settings.Pace.Turn);
        NextMoment = ActsAt(start);

        var end = turnEnd.ToUnixTimeMilliseconds();
        OnTurn.Tell(TableMessages.Broadcast(new PlayerBroadMessage.PlayerMoPaiDaPaiNotifyResp_4
        {
            CurrentCardCategory = TableMessages.Category(game.GroupToBeat),
            CurrentUsedCards = { TableMessages.Cards(game.GroupToBeat) },
            EndTimestamp = end,
        }));
        foreach (var other in seats.Where(seat => seat != OnTurn))
        {
            other.Tell(TableMessages.Broadcast(new PlayerBroadMessage.PlayerMoPaiDaPaiBroadResp_5
            {
                PlayerId = OnTurn.Id,
                EndTimestamp = end,
            }));
        }
    }

    ComputerPlayer MindOf(Seat seat)
    {
        var games = seats.Where(other => other.IsPerson).Min(person => person.Guest.Info.SumJuNum);
        var kindness = Math.Clamp((GamesUntilGrown - games) / (GamesUntilGrown - KindGames), 0, 1);
        var (own, isForTwo) = (seat.HousePlayer!.Ease, seats.Count == 2);
        var ease = double.Lerp(isForTwo ? own + MoreEaseOfTwo : own, 1, kindness);
        return new(CardsOf(seat), game.WildCards, ease, random, letsGo: isForTwo ? 0 : MostLetGo * kindness);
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
        var end = turnEnd + pace.Grace;
        if (OnTurn.AwaySince is not { } since)
            return end;
        var begin = since > turnStart ? since : turnStart;
        var soon = begin + (OnTurn.HasLeft || since < turnStart ? pace.TurnOfAbsent : pace.WayBack);
        return soon < end ? soon : end;
    }
}
