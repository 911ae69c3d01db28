using Game.Data;
using Practice.Accounts;
using Practice.ComputerPlayers;
using Practice.Hall;

namespace Practice.Shop;

/// <summary>
/// The packs that are for sale for a time. What a player may order is what they find here; what was found when it was
/// ordered is delivered, and counts for that day, even if the payment comes after midnight.
/// </summary>
public sealed class PackShelf(HallLoop hall)
{
    const int MostForLevels = 3, ParcelsADay = 2, Many = 200;

    /// <summary>As long as orders: what was paid may be told much later.</summary>
    static readonly TimeSpan remembered = TimeSpan.FromDays(90);

    public IReadOnlyList<PackSale> For(Player player)
    {
        // On a newcomer's first day there is one offer, and it isn't here.
        if (hall.Calendar.Find(player, ActivityType.SpecialGift) == null)
            return [];
        var kinds = hall.Tables.Rows<LimitedTimeDiscountGiftsData>().Values.ToLookup(pack => pack.lbType);
        var day = Diary.DayNumber(hall.Today);
        var free = kinds[PackType.OfDay].Where(pack => pack.dcRmb == 0);
        return
        [
            .. Rising(player, kinds[PackType.ForLevels]),
            .. Today(player, Chosen(kinds[PackType.OfPedlar], ParcelsADay)),
            .. Today(player, [.. free, .. Chosen(kinds[PackType.OfDay].Except(free), 1)]),
            .. Today(player, kinds[PackType.OnTray]),
        ];

        IEnumerable<LimitedTimeDiscountGiftsData> Chosen(IEnumerable<LimitedTimeDiscountGiftsData> packs, int number)
        {
            var all = packs.ToArray();
            hall.Diary.Dice(day, 'p').Shuffle(all);
            return all.Take(number).OrderBy(pack => pack.id);
        }
    }

    public PackSale? Find(Player player, int pack) => For(player).FirstOrDefault(sale => sale.Pack.id == pack);

    /// <summary>Counts a purchase for the time in which the pack was ordered, unless that has used up all there were.</summary>
    public bool Sell(Player player, LimitedTimeDiscountGiftsData pack, long begin)
    {
        var counts = player.State<PackCounts>();
        if (pack.buyLimit > 0 && counts.Of(pack.id, begin) >= pack.buyLimit || IsClosed(player, pack, begin))
            return false;
        // Never for a leap of the clock alone: it comes back.
        if (counts.Count > Many)
        {
            counts.RemoveAll(count => count.Begin < hall.Now - remembered.TotalMilliseconds
                && hall.Tables.Row<LimitedTimeDiscountGiftsData>(count.Pack).lbType != PackType.ForLevels);
        }
        if (counts.Find(count => count.Pack == pack.id && count.Begin == begin) is not { } own)
            counts.Add(own = new() { Pack = pack.id, Begin = begin });
        own.Bought++;
        return true;
    }

    /// <summary>Whoever buys all dishes of the tray at once has them; whoever has bought one can't buy all.</summary>
    public bool IsClosed(Player player, LimitedTimeDiscountGiftsData pack, long begin)
    {
        if (pack.lbType != PackType.OnTray || pack.dcRmb == 0)
            return false;
        var counts = player.State<PackCounts>();
        return hall.Tables.Rows<LimitedTimeDiscountGiftsData>().Values
            .Any(other => other.lbType == PackType.OnTray && other.dcRmb > 0 && other.type != pack.type && counts.Of(other.id, begin) > 0);
    }

    /// <summary>Packs for reaching a level wait for the player: their time begins when they are first seen, and comes once.</summary>
    IEnumerable<PackSale> Rising(Player player, IEnumerable<LimitedTimeDiscountGiftsData> packs)
    {
        var counts = player.State<PackCounts>();
        foreach (var (pack, seen) in packs.Where(pack => pack.level <= player.Record.Lv).OrderBy(pack => pack.level)
            .Select(pack => (pack, seen: counts.Find(count => count.Pack == pack.id)))
            .Where(pair => pair.seen == null || EndOf(pair.pack, pair.seen.Begin) > hall.Now).Take(MostForLevels).ToArray())
        {
            var sale = seen;
            if (sale == null)
                counts.Add(sale = new() { Pack = pack.id, Begin = hall.Now });
            yield return new(pack, sale.Begin, EndOf(pack, sale.Begin), sale.Bought);
        }
    }

    IEnumerable<PackSale> Today(Player player, IEnumerable<LimitedTimeDiscountGiftsData> packs)
    {
        var begin = hall.Today.ToUnixTimeMilliseconds();
        var end = hall.MidnightOf(hall.Clock.GetUtcNow(), days: 1).ToUnixTimeMilliseconds();
        return packs.Select(pack => new PackSale(pack, begin, end, player.State<PackCounts>().On(pack.id, hall.Today)));
    }

    static long EndOf(LimitedTimeDiscountGiftsData pack, long begin) => begin + (long)TimeSpan.FromHours(pack.conTime).TotalMilliseconds;
}
