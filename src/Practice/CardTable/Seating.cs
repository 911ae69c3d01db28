using Google.Protobuf;
using Practice.ComputerPlayers;

namespace Practice.CardTable;

/// <summary>The seats of a table: who has one, and which regulars take those that are free.</summary>
sealed class Seating
{
    /// <summary>
    /// At a private table those who know the player look in one by one; after a while anybody does.
    /// The last seat is kept longer, for a friend.
    /// </summary>
    const double ShortestWay = 6, LongestWay = 15, LonelyTime = 45, TimeOfLastSeat = 90;

    readonly TableSettings settings;
    readonly ITableHost host;
    readonly RegularsBook regulars;
    readonly Random random;
    readonly Seat?[] seats;

    /// <summary>The seats in the order in which they are taken.</summary>
    readonly int[] places;

    readonly List<IHousePlayer> expected;
    readonly DateTimeOffset lonelyAt, lastSeatKeptUntil;

    /// <summary>When the regular who is on the way could sit down.</summary>
    DateTimeOffset? arrival;

    /// <param name="company">Who is asked first to take the seats that people leave.</param>
    public Seating(
        IReadOnlyList<string> people, IEnumerable<IHousePlayer> company, TableSettings settings,
        ITableHost host, RegularsBook regulars, Random random, DateTimeOffset now)
    {
        expected = [.. company];
        lonelyAt = now.AddSeconds(LonelyTime);
        lastSeatKeptUntil = now.AddSeconds(TimeOfLastSeat);
        this.settings = settings;
        this.host = host;
        this.regulars = regulars;
        this.random = random;
        seats = new Seat?[settings.Seats];
        places = settings.HasPairs ? [0, 2, 1, 3] : [.. Enumerable.Range(0, settings.Seats)];
        if (!settings.HasPairs)
            random.Shuffle(places);
        foreach (var (place, id) in places.Zip(people))
            seats[place] = Keep(place, id, now);
        if (settings.IsPrivate)
            AwaitNext(now);
        else
            Fill();
    }

    /// <summary>Everybody at the table, in the order of the seats.</summary>
    public IEnumerable<Seat> Taken => seats.OfType<Seat>();

    public IEnumerable<Regular> Regulars => Taken.Select(seat => seat.Regular).OfType<Regular>();

    public IEnumerable<Seat> Persons => Taken.Where(seat => seat.IsPerson);

    /// <summary>When the next regular comes to a private table; null while nobody is on the way.</summary>
    public DateTimeOffset? NextArrival =>
        arrival < lastSeatKeptUntil && seats.Count(seat => seat is null) == 1 ? lastSeatKeptUntil : arrival;

    public Seat Of(string personId) => Persons.First(seat => seat.Id == personId);

    /// <summary>Keeps a seat for one more person. A regular gets up for them if need be.</summary>
    public bool Admit(string personId, DateTimeOffset now)
    {
        var place = Array.FindIndex(seats, seat => seat is null);
        if (place < 0)
            place = Array.FindIndex(seats, seat => !seat!.IsPerson);
        if (place < 0)
            return false;
        if (seats[place] is { } regular)
            Free(regular);
        var seat = Keep(place, personId, now);
        seat.AwaitsNext = true;
        Take(seat);
        if (!seats.Contains(null))
            arrival = null;
        return true;
    }

    public void Free(Seat seat)
    {
        TellAll(TableMessages.Left(seat.Id));
        seats[seat.Number] = null;
    }

    /// <summary>Regulars whose time it is go home, and those who have less than the table asks for.</summary>
    public void LetRegularsGo()
    {
        var leaving = Taken.Where(seat => seat.Regular is { } regular
            && (!regulars.IsIn(regular) || regular.Guest.Info.Money < settings.LeastGold));
        foreach (var seat in leaving.ToList())
            Free(seat);
    }

    public void Fill()
    {
        while (seats.Contains(null))
            SeatNext();
    }

    /// <summary>The regular who was on the way sits down, and the next one sets out.</summary>
    public void Arrive(DateTimeOffset now)
    {
        SeatNext();
        AwaitNext(now);
    }

    public void TellAll(IMessage message)
    {
        foreach (var seat in Taken)
            seat.Tell(message);
    }

    /// <summary>One more regular sits down: first those whom the players know.</summary>
    void SeatNext()
    {
        var known = expected.Find(Comes);
        if (known != null)
            expected.Remove(known);
        var regular = known ?? regulars.Invite([.. Regulars], settings.LeastGold);
        Take(SeatAt(places.First(place => seats[place] is null), regular.Guest, regular));
    }

    /// <summary>A partner and the opponents of a team come in any case; friends, if they have time.</summary>
    bool Comes(IHousePlayer known) => !settings.IsPrivate || known is Regular regular && regulars.CanCome(regular);

    void AwaitNext(DateTimeOffset now)
    {
        var way = TimeSpan.FromSeconds(ShortestWay + (LongestWay - ShortestWay) * random.NextDouble());
        arrival = !seats.Contains(null) ? null
            : now >= lonelyAt ? now.AddSeconds(1)
            : expected.Exists(Comes) ? now + way
            : lonelyAt;
    }

    void Take(Seat seat)
    {
        seats[seat.Number] = seat;
        TellAll(TableMessages.Broadcast(new PlayerBroadMessage.BroadPlayerIntoRoomResp_1 { MsgPlayerInfo = TableMessages.Player(seat) }));
    }

    /// <summary>A seat whose owner has yet to come.</summary>
    Seat Keep(int place, string personId, DateTimeOffset now)
    {
        var seat = SeatAt(place, host.Find(personId));
        (seat.KeptSince, seat.AwaySince) = (now, now);
        return seat;
    }

    Seat SeatAt(int place, Guest guest, IHousePlayer? housePlayer = null) =>
        new(place, host, guest, housePlayer) { HasHelp = settings.Stake == Stake.Gold || housePlayer is OldMaster };
}
