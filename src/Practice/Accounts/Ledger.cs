using Game.Data;
using Practice.Accounts.Kinds;
using Practice.Hall;

namespace Practice.Accounts;

/// <summary>
/// The one place that takes payments and gives rewards; only games are booked elsewhere, by GameBook.
/// Players hear of it at once, before the answer that it belongs to.
/// What one handler pays and gives is written together or not at all.
/// </summary>
public sealed class Ledger
{
    readonly HallLoop hall;
    readonly Dictionary<int, RewardKind> kinds = [];
    readonly Lazy<PlayerLevels> levels;

    public Ledger(HallLoop hall)
    {
        this.hall = hall;
        levels = new(() => PlayerLevels.Of(hall.Tables));
        RewardKind[] all =
        [
            new Currencies(), new Things(hall.Tables), new Roles(hall.Tables), new Cards(hall.Tables),
            new Garments(hall.Tables), new Furniture(hall.Tables), new Emojis(hall.Tables), new Frames(hall.Tables),
            new Pets(hall.PetBook, hall.Random), new DayCards(hall), new ForAssociation(hall), new Effects(hall.Tables),
        ];
        foreach (var kind in all)
        {
            foreach (var type in kind.Types)
                kinds.Add(type, kind);
        }
    }

    public PlayerLevels Levels => levels.Value;

    /// <summary>Takes a price, all of it or nothing. Who can't pay hears why.</summary>
    /// <param name="withJewels">Whether jewels make up for missing gold.</param>
    public bool Pay(Session session, IEnumerable<Reward> price, bool withJewels = false)
    {
        var player = session.Player!;
        var parts = withJewels ? MakeUpGold(player, AddUp(price)) : AddUp(price);
        foreach (var part in parts)
        {
            if (part.Num <= (kinds.GetValueOrDefault(part.Type)?.CountOf(player, part.Id) ?? 0))
                continue;
            session.Refuse(part.Type switch
            {
                ItemType.DATA_JSON_TYPE_MONEY => Texts.TooLittleGold,
                ItemType.DATA_JSON_TYPE_JEWEL => Texts.TooFewJewels,
                ItemType.DATA_JSON_TYPE_ITEM or ItemType.DATA_JSON_TYPE_PET_EGG => Texts.ItemMissing,
                _ => Texts.TooLittleOfThat,
            });
            return false;
        }
        Take(player, parts);
        return true;
    }

    /// <summary>Takes what a player surely has, whether they are on the line or not.</summary>
    public void Take(Player player, params IEnumerable<Reward> things)
    {
        var booking = new Booking(player, hall);
        foreach (var part in things)
        {
            kinds[part.Type].Take(booking, part);
            if (part.Type == ItemType.DATA_JSON_TYPE_JEWEL)
                hall.Deeds.Note(player, Deed.JewelsSpent, part.Num);
        }
        booking.Tell();
    }

    /// <summary>Gives rewards, also to players who aren't on the line, and returns what really came.</summary>
    public IReadOnlyList<Reward> Give(Player player, params IEnumerable<Reward> things) => GiveEach(player, [things])[0];

    /// <summary>Gives several rewards, each by itself, and tells of all together. Returns what really came of each.</summary>
    public IReadOnlyList<Reward>[] GiveEach(Player player, IEnumerable<IEnumerable<Reward>> rewards)
    {
        var booking = new Booking(player, hall);
        var given = rewards.Select(things => Give(booking, things)).ToArray();
        booking.Tell();
        return given;
    }

    IReadOnlyList<Reward> Give(Booking booking, IEnumerable<Reward> things)
    {
        var parts = AddUp(things);
        foreach (var unknown in parts.Where(part => !kinds.ContainsKey(part.Type)))
            hall.Options.Log($"practice server: nobody can give {unknown}");
        parts = [.. parts.Where(part => kinds.ContainsKey(part.Type))];
        foreach (var part in parts)
            kinds[part.Type].Check(part);
        return AddUp(parts.SelectMany(part => kinds[part.Type].Give(booking, part)).ToList());
    }

    /// <summary>Whether a player holds for good what can be had only once.</summary>
    public bool Holds(Player player, Reward thing) => kinds.GetValueOrDefault(thing.Type)?.Holds(player, thing) ?? false;

    /// <summary>Gives experience, and the gold of the levels that it leads to.</summary>
    public void Teach(Player player, long amount)
    {
        var booking = new Booking(player, hall);
        var record = player.Record;
        var before = record.Lv;
        (record.Lv, record.Exp, var reward) = Levels.Rise(Math.Max(1, record.Lv), checked(record.Exp + amount));
        booking.Change(PlayerMessage.MsgPlayer.ExpFieldNumber);
        if (record.Lv != before)
            booking.Change(PlayerMessage.MsgPlayer.LvFieldNumber);
        if (reward > 0)
            booking.AddGold(reward);
        booking.Tell();
    }

    IReadOnlyList<Reward> MakeUpGold(Player player, IReadOnlyList<Reward> price)
    {
        var missing = price.FirstOrDefault(part => part.Type == ItemType.DATA_JSON_TYPE_MONEY).Num - player.Record.Money;
        if (missing <= 0)
            return price;
        var rate = hall.Tables.Read<PlayerCommongData>().Last().exchangeRate;
        var jewels = (missing + rate - 1) / rate;
        return AddUp(price
            .Select(part => part.Type == ItemType.DATA_JSON_TYPE_MONEY ? part with { Num = player.Record.Money } : part)
            .Append(Reward.Jewels(jewels)));
    }

    /// <summary>One entry for all that are equal but for their number.</summary>
    public static IReadOnlyList<Reward> AddUp(IEnumerable<Reward> things)
    {
        var sums = new OrderedDictionary<Reward, long>();
        foreach (var thing in things)
        {
            ArgumentOutOfRangeException.ThrowIfNegative(thing.Num);
            var kind = thing with { Num = 0, Weight = 0 };
            sums[kind] = checked(sums.GetValueOrDefault(kind) + thing.Num);
        }
        return [.. sums.Where(sum => sum.Value > 0).Select(sum => sum.Key with { Num = sum.Value })];
    }
}
