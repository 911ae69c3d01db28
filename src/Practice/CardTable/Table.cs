using Game.Data;
using Game.Fight;
using Google.Protobuf;
using Practice.ComputerPlayers;
using Practice.Gateway;

namespace Practice.CardTable;

/// <summary>
/// A card table: people and regulars get ready, play and settle, again and again. It has no clock of its own: every
/// call tells it the time, and <see cref="NextMoment"/> tells when it wants the next one.
/// </summary>
public sealed class Table
{
    internal const int Ready = 1;
    const int PlayCards = 2;
    const int Pass = 5;
    const int SwapCards = 11;

    readonly TableSettings settings;
    readonly ITableHost host;
    readonly Random random;
    readonly Seating seating;

    DateTimeOffset? dealAt;
    Round? round;
    int rounds;
    IMessage? settlement;

    /// <summary>Keeps a seat for some people, who have yet to <see cref="Enter"/>.</summary>
    public Table(
        PlayType playType, IReadOnlyList<string> people, TableSettings settings,
        ITableHost host, RegularsBook regulars, Random random, DateTimeOffset now, IReadOnlyList<IHousePlayer>? company = null)
    {
        PlayType = playType;
        this.settings = settings;
        this.host = host;
        this.random = random;
        seating = new(people, company ?? [], settings, host, regulars, random, now);
    }

    public PlayType PlayType { get; }

    /// <summary>By which friends find the table; "" for one that takes whoever comes.</summary>
    public string RoomNumber { get; init; } = "";

    /// <summary>The regulars who sit here now.</summary>
    public IEnumerable<Regular> Regulars => seating.Regulars;

    /// <summary>Who has come during a game and waits in the lobby for its end; with a time since when their line is down.</summary>
    public OrderedDictionary<string, DateTimeOffset?> LateFriends { get; } = [];

    public bool IsPlaying => round is not null;

    /// <summary>How often a regular has answered a gift in the present game.</summary>
    public int Answers { get; set; }

    /// <summary>Until when the regulars let others do the talking.</summary>
    public DateTimeOffset QuietUntil { get; set; }

    /// <summary>Which of the regulars has spoken up last, and with which phrase.</summary>
    public (string RegularId, int Phrase) LastRemark { get; set; }

    public bool IsSettled => settlement is not null;

    /// <summary>Whether somebody has nothing more to do here than to look at the result.</summary>
    public bool IsOverFor(string playerId) => IsSettled && !seating.Of(playerId).AwaitsNext;

    /// <summary>Whether somebody who has a seat is there.</summary>
    public bool IsSeenBy(string playerId) => seating.Of(playerId).AwaySince is null;

    /// <summary>Whether a private table keeps a seat for somebody who has yet to come.</summary>
    public bool Awaits(string playerId) =>
        RoomNumber != "" && !IsPlaying && seating.Of(playerId) is var seat && seat.AwaySince == seat.KeptSince;

    /// <summary>Who has a seat, whether they look at the table or not. Without people a table is done.</summary>
    public IEnumerable<string> People => Persons.Select(person => person.Id);

    /// <summary>Everybody at the table, in the order of the seats.</summary>
    public IEnumerable<MsgDataMessage.MsgPlayerInfo> Players => Seats.Select(TableMessages.Player);

    /// <summary>When the table wants to be called; none while it waits for people only.</summary>
    public DateTimeOffset? NextMoment => Persons.Select(FreeAt).Append(round?.NextMoment ?? dealAt).Append(seating.NextArrival).Min();

    IEnumerable<Seat> Seats => seating.Taken;

    IEnumerable<Seat> Persons => seating.Persons;

    /// <summary>Whoever has most glamour is the host, and brings the furniture.</summary>
    internal static Guest HostOf(IEnumerable<Seat> seats) => seats.MaxBy(seat => seat.Guest.Info.Glamour)!.Guest;

    /// <summary>Does what is due.</summary>
    public void Continue(DateTimeOffset now)
    {
        if (round?.NextMoment <= now)
            GoOn(now);
        else if (dealAt <= now)
            Deal(now);
        if (seating.NextArrival <= now)
        {
            seating.Arrive(now);
            DealWhenReady(now);
        }
        foreach (var person in Persons.Where(person => FreeAt(person) <= now).ToList())
            Free(person, now);
    }

    /// <summary>Keeps a seat for one more person between two games. A regular gets up for them if need be.</summary>
    public bool Admit(string playerId, DateTimeOffset now)
    {
        if (IsPlaying || !seating.Admit(playerId, now))
            return false;
        DealWhenReady(now);
        return true;
    }

    /// <summary>Promises somebody a regular's seat in the next game, as long as there are any.</summary>
    public bool Expect(string playerId, DateTimeOffset now)
    {
        ForgetAbsentFriends(now);
        if (LateFriends.ContainsKey(playerId))
            return true;
        if (Seats.Count(seat => !seat.IsPerson) <= LateFriends.Count)
            return false;
        LateFriends.Add(playerId, null);
        return true;
    }

    /// <summary>A promised seat is kept no longer than others for somebody who is away.</summary>
    public void ForgetAbsentFriends(DateTimeOffset now)
    {
        foreach (var (friend, awaySince) in LateFriends.ToArray())
        {
            if (awaySince + settings.Pace.SeatOfAbsent <= now)
                LateFriends.Remove(friend);
        }
    }

    /// <summary>Plays a running game to its end at once, for people too, and settles it.</summary>
    public void Finish(DateTimeOffset now)
    {
        foreach (var person in Persons)
            person.AwaySince ??= now;
        while (IsPlaying)
            GoOn(now);
    }

    /// <summary>Shows the table to somebody who sits down, or comes back to a kept seat.</summary>
    public void Enter(string playerId, DateTimeOffset now)
    {
        var seat = seating.Of(playerId);
        (seat.KeptSince, seat.AwaySince) = (now, null);
        if (IsOverFor(playerId))
        {
            ShowSettlement(seat);
            return;
        }

        seat.Tell(new GameEngineMessage.EngineIntoGameResp_100002
        {
            PlayType = (int)PlayType,
            MsgDataPlayerIntoRoom = Unread.LeaveOut(new PlayerIntoRoomMessage.PlayerIntoRoomResp
            {
                MyMsgPlayerInfo = new(TableMessages.Player(seat)) { RoomNo = RoomNumber },
                OtherMsgPlayerInfo = { Seats.Where(other => other != seat).Select(TableMessages.Player) },
                RoomInfo = new()
                {
                    MsgPaiJuInfo = round?.RecordFor(seat) ?? new()
                    {
                        State = GameState.Waiting,
                        Difen = settings.BaseScore,
                        HostPlayerFurnitureUsed = { HostOf(Seats).Furniture },
                    },
                },
            }).ToByteString(),
        });

        round?.Reschedule(seat, now);
        round?.AskForCards(seat, now);
    }

    /// <summary>Takes a command that somebody sends from their seat.</summary>
    public void Operate(string playerId, int command, ByteString content, DateTimeOffset now)
    {
        var seat = seating.Of(playerId);
        switch (command)
        {
            case Ready when !IsPlaying && !(settings.IsForOneGame && IsSettled):
                GetReady(seat, now);
                break;
            case PlayCards when seat.AwaySince is null:
                var play = PlayerOperateCommandMessage.PlayerDapaiReq_2.Parser.ParseFrom(content);
                round?.Play(seat, [.. play.Var.Select(used => used.Card)], now);
                break;
            case Pass when seat.AwaySince is null:
                round?.Play(seat, [], now);
                break;
            case SwapCards when seat.AwaySince is null:
                var gift = PlayerOperateCommandMessage.SwapPaiReq_11.Parser.ParseFrom(content);
                round?.GiveAway(seat, [gift.Var1, gift.Var2, gift.Var3], now);
                break;
        }
    }

    /// <summary>Lets somebody go. A running game goes on without them, and keeps their seat.</summary>
    public void Leave(string playerId, DateTimeOffset now)
    {
        var seat = seating.Of(playerId);
        if (IsPlaying)
        {
            seat.HasLeft = true;
            LookAway(seat, now);
            return;
        }
        seat.AwaySince = null;
        Free(seat, now);
    }

    /// <summary>Notes that a player's line has ended, or is a new one that has seen nothing of the table yet.</summary>
    public void LoseSight(string playerId, DateTimeOffset now)
    {
        var seat = seating.Of(playerId);
        seat.HasSettlement = false;
        LookAway(seat, now);
    }

    public void TellAll(IMessage message) => seating.TellAll(message);

    /// <summary>Takes somebody as they are now.</summary>
    public void Refresh(string playerId) => Seats.First(seat => seat.Id == playerId).Refresh();

    void GoOn(DateTimeOffset now)
    {
        if (round!.IsOver)
            Settle(now);
        else
            round.Act(now);
    }

    void GetReady(Seat seat, DateTimeOffset now)
    {
        seat.ReadySince ??= now;
        seat.AwaySince = null;
        seat.AwaitsNext = true;
        seat.Tell(TableMessages.Reply(new PlayerOperateCommandMessage.PlayerReadyResp_1()));
        TellAll(TableMessages.Broadcast(new PlayerBroadMessage.ReadyBroadResp_18
        {
            PlayerId = { Seats.Select(other => other.Id) },
            Ready = { Seats.Select(other => other.IsReady) },
        }));
        DealWhenReady(now);
    }

    void DealWhenReady(DateTimeOffset now) =>
        dealAt = !IsPlaying && seating.NextArrival is null && Persons.Any() && Persons.All(person => person.IsReady)
            ? now + settings.Pace.ReadyToDeal
            : null;

    void Deal(DateTimeOffset now)
    {
        dealAt = null;
        settlement = null;
        Answers = 0;
        if (rounds > 0)
            seating.LetRegularsGo();
        seating.Fill();
        foreach (var seat in Seats)
            seat.Refresh();
        var lesson = PlayType == PlayType.Gold && settings.Lesson.Count > 0 && Persons.Count() == 1 && Persons.Single().Guest.NeedsLesson
            ? new Lesson(settings.Lesson)
            : null;
        var pace = lesson is null ? settings.Pace : settings.Pace with { Turn = Lesson.Turn };
        round = new([.. Seats], settings with { Pace = pace }, ++rounds, random, now, lesson);
        round.Played += laid => host.Watch(this, laid);
    }

    void Settle(DateTimeOffset now)
    {
        foreach (var seat in Seats)
            seat.Refresh();
        var results = Settlement.Settle([.. Seats.Select(round!.FinishOf)], settings);
        // Only a result that is written ends the game: until then everything here is as it was.
        host.Book(new(PlayType, round.BaseScore, round.WildCards, results)
        {
            Absent = [.. Persons.Where(person => person.AwaySince is not null).Select(person => person.Id)],
        });
        round = null;

        foreach (var (seat, result) in Seats.Zip(results))
            seat.Take(result);
        settlement = TableMessages.Broadcast(new PlayerBroadMessage.PaiJuJieSuanResp_10
        {
            XiaoJieSuanPlayerInfo = { Seats.Zip(results, (seat, result) => TableMessages.Line(seat, result, settings)) },
        });
        foreach (var person in Persons)
        {
            person.HasSettlement = false;
            ShowSettlement(person);
            if (person.AwaySince is not null)
                person.AwaySince = now;
        }
    }

    /// <summary>Goes out even to those who are away, but only once: the screens would show it again.</summary>
    void ShowSettlement(Seat seat)
    {
        if (!seat.HasSettlement)
            host.Send(seat.Id, settlement!);
        seat.HasSettlement = true;
    }

    void LookAway(Seat seat, DateTimeOffset now)
    {
        seat.AwaySince ??= now;
        if (IsPlaying)
        {
            round!.Reschedule(seat, now);
            return;
        }
        seat.ReadySince = null;
        DealWhenReady(now);
    }

    /// <summary>Between games a seat isn't kept for long: neither for whoever is away nor for whoever lets the others wait.</summary>
    DateTimeOffset? FreeAt(Seat seat) =>
        IsPlaying || seat.IsReady ? null
            : seat.AwaySince is { } since ? since + settings.Pace.SeatOfAbsent
            : AwaitedSince(seat) + settings.Pace.SeatOfIdle;

    /// <summary>Since when somebody who is ready waits for this one. Whoever has just come gets their time anew.</summary>
    DateTimeOffset? AwaitedSince(Seat seat) => Persons.Min(other => other.ReadySince < seat.KeptSince ? seat.KeptSince : other.ReadySince);

    void Free(Seat seat, DateTimeOffset now)
    {
        seating.Free(seat);
        DealWhenReady(now);
    }
}
