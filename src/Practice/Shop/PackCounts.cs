using Practice.Clocks;

namespace Practice.Shop;

/// <summary>How often a player has bought each pack in each time that it was for sale.</summary>
public sealed class PackCounts : List<PackCounts.Entry>
{
    public int Of(int pack, long begin) => Find(count => count.Pack == pack && count.Begin == begin)?.Bought ?? 0;

    /// <summary>The same for packs that are for sale for a day, by its midnight.</summary>
    public int On(int pack, DateTimeOffset day) =>
        this.Where(count => count.Pack == pack && DateTimeOffset.FromUnixTimeMilliseconds(count.Begin).StandsFor(day))
            .Sum(count => count.Bought);

    public sealed class Entry
    {
        public int Pack { get; set; }

        /// <summary>When it was put up, in Unix milliseconds.</summary>
        public long Begin { get; set; }

        public int Bought { get; set; }
    }
}
