/*
 * Runs the daily auction on state kept in the house account. LotsOfToday draws the lots, Bid
 * checks and charges a player, and Lead pays back the one overtaken, raises the bid count and
 * moves the end. A player's bid also schedules Answer, through which a regular may bid against
 * them. Open registers Close for the earliest end, and Close sends the prize and the losers'
 * letters. The number of bids sets the price, so it must change only after the refund has been
 * worked out.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Clocks;
using Practice.ComputerPlayers;
using Practice.Hall;

namespace Practice.Shop;

/// <summary>Three lots a day. The first bid lets the time run; whoever is overtaken gets more back than they had offered.</summary>
public sealed class Auction(HallLoop hall)
{
    const int LotsADay = 3;
    /// <summary>
    /// A regular's limit lies between 0.6 and 1.8 times the price at no bids. With a roll of 0.5 it
    /// is 1.2 times, so 120 for a price of 100.
    /// </summary>
    const float LeastLimit = .6f, LimitWidth = 1.2f;
    const int LetterOfWinner = 1501, LetterOfLoser = 1502;
    const string Name = "auction";

    static readonly TimeSpan first = TimeSpan.FromMinutes(2), least = TimeSpan.FromSeconds(30);

    readonly Lazy<AuctionPrice> prices = new(() => new(hall.Tables.Read<ActivityData>().Last()));

    public sealed class Lot
    {
        public int Id { get; set; }
        /// <summary>
        /// Also the price step: PriceOf with this number is what the present leader's bid costs.
        /// </summary>
        public int Bids { get; set; }
        /// <summary>
        /// Unix milliseconds; 0 until somebody bids.
        /// </summary>
        public long End { get; set; }
        public string Leader { get; set; } = "";
        public bool IsClosed { get; set; }

        /// <summary>Players who have bid and were overtaken.</summary>
        public HashSet<string> Overtaken { get; set; } = [];
    }

    /// <summary>The lots of a day, by its midnight. Those of older days stay until they are closed.</summary>
    public sealed class Hammer
    {
        public long Day { get; set; }
        public List<Lot> Lots { get; set; } = [];
    }

    /// <summary>
    /// Called at the start and again after each bid, since a bid moves NextEnd.
    /// </summary>
    public void Open() => hall.Due.Do(Name, _ => NextEnd, Close);

    /// <summary>
    /// Reading this also writes: each running lot gets the End that AtLatestIn returns for it. The
    /// cast to a nullable type lets Min return null when no lot is running, where it would
    /// otherwise throw.
    /// </summary>
    DateTimeOffset? NextEnd
    {
        get
        {
            foreach (var lot in Running)
                lot.End = hall.AtLatestIn(first, lot.End);
            return Running.Select(lot => (DateTimeOffset?)DateTimeOffset.FromUnixTimeMilliseconds(lot.End)).Min();
        }
    }

    public IEnumerable<ActivityMessage.MsgAuctionData> Show() => LotsOfToday().Select(lot =>
    {
        var leader = hall.People.Find(lot.Leader);
        return new ActivityMessage.MsgAuctionData
        {
            Id = lot.Id, Times = lot.Bids, Time = (int)Math.Max(0, lot.End - hall.Now), PlayerId = lot.Leader,
            Name = leader?.Name ?? "", Ioc = leader?.Head ?? "", RoleId = leader?.Role ?? 0, UseHeadBoxId = leader?.HeadBox ?? 0,
        };
    });

    /// <summary>Takes a bid; whoever comes too late hears it.</summary>
    public bool Bid(Session session, int id, int bids, bool withJewels)
    {
        var player = session.Player!;
        if (LotsOfToday().FirstOrDefault(lot => lot.Id == id) is not { } lot)
        {
            session.Refuse(Texts.NotForSale);
            return false;
        }
        // A bid must name the very next step: at 3 bids only 4 is accepted, so of two players who
        // saw the same price only the first gets through. The end is compared only once there are
        // bids, because an untouched lot has End 0.
        if (lot.IsClosed || lot.Bids > 0 && lot.End <= hall.Now || bids != lot.Bids + 1 || lot.Leader == player.Id)
        {
            session.Refuse(Texts.Overtaken);
            return false;
        }
        // Refused only if the player holds everything in the lot; one missing thing is enough to
        // bid.
        if (Reward.ReadAll(RowOf(lot).item).All(thing => hall.Ledger.Holds(player, thing)))
        {
            session.Refuse(Texts.OwnedAlready);
            return false;
        }

        // Worked out before Lead raises the count, so it is the price of the step that this bid
        // reaches.
        var price = PriceOf(lot, lot.Bids + 1);
        if (!hall.Ledger.Pay(session, [price], withJewels))
            return false;
        // The bid may come back; what is spent is known when the hammer falls.
        NoteJewels(player, price, -1);
        Lead(lot, player.Id);
        // The answer comes after 4 to 19 seconds, as the upper bound is exclusive.
        hall.After(TimeSpan.FromSeconds(hall.Random.Next(4, 20)), () => Answer(lot.Id, lot.Bids));
        return true;
    }

    void Lead(Lot lot, string playerId)
    {
        // The refund must come before the count goes up. At 3 bids the leader has paid the price
        // of step 3, and Back turns that amount into what they get.
        if (hall.Accounts.Find(lot.Leader) is { } overtaken)
        {
            hall.Accounts.Use(overtaken);
            var paid = PriceOf(lot, lot.Bids);
            hall.Ledger.Give(overtaken, paid with { Num = prices.Value.Back(paid.Num) });
            lot.Overtaken.Add(overtaken.Id);
        }
        lot.Bids++;
        lot.Leader = playerId;
        // The first bid gives two minutes. A later one only makes sure that 30 seconds remain: 10
        // seconds left become 30, while 50 stay 50.
        lot.End = Math.Max(lot.End, hall.Now + (long)(lot.Bids == 1 ? first : least).TotalMilliseconds);
        Open();
    }

    /// <summary>A regular who is in the house goes along up to a limit that is another one for each lot.</summary>
    void Answer(int id, int bids)
    {
        // The lot is looked up anew, since the day's list may have been replaced during the wait.
        if (LotsOfToday().FirstOrDefault(lot => lot.Id == id) is not { } lot || lot.Bids != bids || lot.End <= hall.Now)
            return;
        var limit = (LeastLimit + LimitWidth * hall.Diary.Dice(Diary.DayNumber(hall.Today), id).NextSingle()) * PriceOf(lot, 0).Num;
        Regular[] present = [.. hall.Regulars.All.Where(regular => hall.Diary.IsIn(regular, hall.Clock.GetUtcNow()))];
        // The regular leads without paying, because only Bid charges. Lead schedules no further
        // answer, so regulars don't bid each other up.
        if (PriceOf(lot, bids + 1).Num <= limit && present.Length > 0)
            Lead(lot, present[hall.Random.Next(present.Length)].Guest.Id);
    }

    void Close(DateTimeOffset moment)
    {
        foreach (var lot in Running.Where(lot => lot.End <= moment.ToUnixTimeMilliseconds()))
        {
            // Takes the lot out of Running, and so out of NextEnd and any later Close.
            lot.IsClosed = true;
            if (hall.Accounts.Find(lot.Leader) is { } winner)
            {
                NoteJewels(winner, PriceOf(lot, lot.Bids), 1);
                hall.Letters.Send(winner, LetterOfWinner, Reward.ReadAll(RowOf(lot).item));
            }
            // Whoever was overtaken but won in the end is left out. The set holds each id once, so
            // nobody gets two letters for one lot.
            foreach (var loser in lot.Overtaken.Where(id => id != lot.Leader).Select(hall.Accounts.Find).OfType<Player>())
                hall.Letters.Send(loser, LetterOfLoser);
        }
    }

    void NoteJewels(Player player, Reward price, int times)
    {
        // Only prices in jewels count for this deed.
        if (price.Type == ItemType.DATA_JSON_TYPE_JEWEL)
            hall.Deeds.Note(player, Deed.JewelsSpent, times * price.Num);
    }

    /// <summary>
    /// Reads the state directly: LotsOfToday asks for Running, so calling it here would recurse
    /// without end.
    /// </summary>
    IEnumerable<Lot> Running => hall.Accounts.House.State<Hammer>().Lots.Where(lot => lot is { Bids: > 0, IsClosed: false });

    IEnumerable<Lot> LotsOfToday()
    {
        var hammer = hall.Accounts.House.State<Hammer>();
        var today = hall.Today.ToUnixTimeMilliseconds();
        // New lots wait until none is running. A lot still open at midnight is finished first, and
        // until then the older list stays on show.
        if (hammer.Day != today && !Running.Any())
        {
            var ids = hall.Tables.Read<AuctionActAwardData>().Select(row => row.id).ToArray();
            // The dice depend on the day, and the first three ids after the shuffle become its
            // lots.
            hall.Diary.Dice(Diary.DayNumber(hall.Today)).Shuffle(ids);
            hammer.Day = today;
            hammer.Lots = [.. ids.Take(LotsADay).Select(id => new Lot { Id = id })];
        }
        return hammer.Lots;
    }

    Reward PriceOf(Lot lot, int bids)
    {
        var price = Reward.First(RowOf(lot).cost);
        // Only the amount changes with the bids; the kind of payment stays that of the table.
        return price with { Num = prices.Value.After(price.Num, bids) };
    }

    AuctionActAwardData RowOf(Lot lot) => hall.Tables.Read<AuctionActAwardData>().First(row => row.id == lot.Id);
}
