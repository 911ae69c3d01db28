using Game.Data;
using Practice.Accounts;
using Practice.CardTable;
using Practice.Clocks;
using Practice.ComputerPlayers;
using Practice.Hall;

namespace Practice.Contests;

/// <summary>
/// The evenings on which the old master plays against the whole street: what is left of his life, who has hurt him, and who
/// may still try. The regulars' blows stand in the diary, those of the players here.
/// </summary>
public sealed class MasterEvening(HallLoop hall)
{
    readonly Lazy<RoomRuleData> rules =
        new(() => hall.Tables.Read<RoomRuleData>().Find(room => room.type == RoomRuleData.Played) ?? new());
    (DateTimeOffset Midnight, IReadOnlyList<Blow> Blows) street;

    public RoomRuleData Rules => rules.Value;

    /// <summary>The midnight before the evening on which he has last come.</summary>
    DateTimeOffset LastEvening
    {
        get
        {
            var midnight = hall.Today;
            while (!BossHours.AreOn(midnight) || BossHours.DoorsOf(midnight) > hall.Clock.GetUtcNow())
                midnight = hall.MidnightOf(midnight, days: -1);
            return midnight;
        }
    }

    bool IsTime => hall.Clock.GetUtcNow() is var now && BossHours.BeginOf(LastEvening) <= now && now < BossHours.EndOf(LastEvening);

    public bool IsOpen => IsTime && Life > 0;

    public long Life => Standing(LastEvening, hall.Now).Life;

    /// <summary>Who has hurt him on the last evening, and by how much.</summary>
    public IEnumerable<BoardEntry> Damages =>
        Standing(LastEvening, hall.Now).Damages.Select(damage => new BoardEntry(damage.Key, damage.Value));

    // ---- Tries

    public int TriesLeft(Player player) => Rules.bossFreeTimes + TriesOf(player).Bought - TriesOf(player).Used;

    public int TriesBought(Player player) => TriesOf(player).Bought;

    public bool MayTry(Player player) => TriesLeft(player) > 0 || player.State<HeldItems>().CountOf(Rules.bossChallengeItem) > 0;

    /// <summary>What another try costs; null when all are sold for this evening.</summary>
    public Reward? PriceOfTry(Player player) =>
        NumberList.Read(Rules.bossBuyTimesItem).Skip(TriesBought(player)).Select(jewels => (Reward?)Reward.Jewels(jewels)).FirstOrDefault();

    public void AddTry(Player player) => TriesOf(player).Bought++;

    /// <summary>Takes a try for a game, or else a ticket.</summary>
    public void TakeTry(Player player)
    {
        if (TriesLeft(player) > 0)
            TriesOf(player).Used++;
        else
            hall.Ledger.Take(player, Reward.Item(Rules.bossChallengeItem));
    }

    Tries TriesOf(Player player)
    {
        var evening = Diary.DayNumber(LastEvening);
        var tries = player.State<Tries>(tries => tries.Evening == 0 || tries.Evening == evening);
        tries.Evening = evening;
        return tries;
    }

    // ---- Games

    /// <summary>
    /// Ends a player's game: a box comes by letter, whoever has won,
    /// and what his cards have cost him counts for the evening.
    /// </summary>
    /// <remarks>A game may last longer than the evening, or than he does. Then nobody counts it.</remarks>
    public void Note(Player player, long damage)
    {
        hall.Letters.Send(player, Rules.bossAwardMailId, BoxFor(damage));
        if (damage == 0 || !IsOpen)
            return;
        var book = hall.Accounts.House.State<BlowBook>();
        var evening = Diary.DayNumber(LastEvening);
        if (book.Evening != evening)
            (book.Evening, book.Blows) = (evening, []);
        book.Blows.Add(new(hall.Now, player.Id, damage));
        if (Life == 0)
            hall.Post(() => End(hall.Clock.GetUtcNow()));
    }

    /// <summary>What a game brings by its damage; one without any still brings the first box.</summary>
    IEnumerable<Reward> BoxFor(long damage)
    {
        var boxes = System.Text.Json.JsonSerializer.Deserialize<long[][]>(Rules.bossChallengeAward)!;
        return (boxes.LastOrDefault(box => box[0] <= damage) ?? boxes[0]).Skip(2).Select(item => Reward.Item((int)item));
    }

    // ---- The end

    /// <summary>The first moment after another one at which he gives up, as far as it can be foreseen: players may be faster.</summary>
    public DateTimeOffset? EndAfter(DateTimeOffset moment)
    {
        // On other evenings no player was there, and regulars wait for no letter.
        var today = hall.Today;
        var withPlayers = hall.Accounts.HouseToRead.State<BlowBook>().Evening;
        DateTimeOffset[] evenings = withPlayers > 0 ? [today, hall.MidnightOf(today, days: withPlayers - Diary.DayNumber(today))] : [today];
        return evenings.Distinct()
            .Select(midnight => Standing(midnight, long.MaxValue)).Where(standing => standing.Life == 0)
            .Select(standing => (DateTimeOffset?)DateTimeOffset.FromUnixTimeMilliseconds(standing.LastBlow.Time))
            .Where(end => end > moment).Min();
    }

    /// <summary>Thanks everybody when he has given up, once.</summary>
    public void End(DateTimeOffset moment)
    {
        var (book, evening) = (hall.Accounts.House.State<BlowBook>(), hall.MidnightOf(moment));
        var standing = Standing(evening, moment.ToUnixTimeMilliseconds());
        if (standing.Life > 0 || book.LastEnd == Diary.DayNumber(evening))
            return;
        book.LastEnd = Diary.DayNumber(evening);
        hall.Boards.SendPrizes(BoardType.Boss,
            Boards.Sort(standing.Damages.Select(damage => new BoardEntry(damage.Key, damage.Value))), moment);
        if (hall.Accounts.Look(standing.LastBlow.Id) is { } player)
            hall.Letters.SendPrize(player, Rules.bossKillBossMail, "last blow", moment);
        if (hall.People.Find(standing.LastBlow.Id) is { } winner && int.TryParse(Rules.bossNotice, out var notice))
            hall.News.Tell(notice, winner.Name);
    }

    /// <summary>Lets all blows of an evening fall up to a moment. None takes more than he has.</summary>
    (long Life, Blow LastBlow, Dictionary<string, long> Damages) Standing(DateTimeOffset midnight, long until)
    {
        if (street.Midnight != midnight)
        {
            street = (midnight, [.. hall.Diary.FightsOn(midnight).Where(fight => fight.Game.HasWon)
                .Select(fight => new Blow(fight.Game.End, fight.Regular.Id, fight.Game.Score * TableSettings.DamageOfCard))]);
        }
        var book = hall.Accounts.HouseToRead.State<BlowBook>();
        var blows = book.Evening == Diary.DayNumber(midnight)
            ? street.Blows.Concat(book.Blows).OrderBy(blow => blow.Time)
            : street.Blows.AsEnumerable();
        var life = Rules.bossInitMoney;
        var last = default(Blow);
        var damages = new Dictionary<string, long>();
        foreach (var blow in blows.TakeWhile(blow => blow.Time <= until && life > 0))
        {
            var damage = Math.Min(blow.Damage, life);
            damages[blow.Id] = damages.GetValueOrDefault(blow.Id) + damage;
            (life, last) = (life - damage, blow);
        }
        return (life, last, damages);
    }

    /// <param name="Time">In Unix milliseconds.</param>
    public readonly record struct Blow(long Time, string Id, long Damage);

    public sealed class BlowBook
    {
        /// <summary>The number of the day on which players have hurt him.</summary>
        public int Evening { get; set; }
        public List<Blow> Blows { get; set; } = [];

        /// <summary>The last day on which he has given up and everybody was thanked.</summary>
        public int LastEnd { get; set; }
    }

    public sealed class Tries : NowAndBefore<Tries>
    {
        public int Evening { get; set; }
        public int Used { get; set; }
        public int Bought { get; set; }
    }
}
