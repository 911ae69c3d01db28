namespace Practice.Accounts;

/// <summary>What a player has done: a page for each of the last days on which anything was done, and one for all time.</summary>
public sealed class DeedBook
{
    const int DaysKept = 100;

    /// <summary>Leaves room for the rank below each deed in the key of an entry.</summary>
    const int Ranks = 1000;

    public bool HasBegun { get; set; }

    /// <summary>By the number of the day.</summary>
    public Dictionary<int, Page> Days { get; set; } = [];

    public Page Always { get; set; } = [];

    /// <summary>Writes an entry on the page of a day and on that for all time.</summary>
    public void Note(int day, Deed deed, int rank, long amount)
    {
        if (!Days.TryGetValue(day, out var page))
        {
            if (Days.Count >= DaysKept)
                Days.Remove(Days.Keys.Min());
            Days[day] = page = [];
        }
        page.Note(deed, rank, amount);
        Always.Note(deed, rank, amount);
    }

    public static bool IsSum(Deed deed) =>
        deed is not (Deed.Companions or Deed.Level or Deed.Stars or Deed.LargestWin or Deed.Pets or Deed.Garments
            or Deed.Association or Deed.Trophies or Deed.WinsInARow or Deed.CardLevels);

    /// <summary>Amounts by deed and rank. Their keys are numbers, since all missions look here after each game.</summary>
    public sealed class Page : Dictionary<int, long>
    {
        public void Note(Deed deed, int rank, long amount)
        {
            var key = (int)deed * Ranks + rank;
            var old = this.GetValueOrDefault(key);
            this[key] = IsSum(deed) ? old + amount : Math.Max(old, amount);
        }

        /// <summary>The amount of all entries with this rank or a better one.</summary>
        public long AmountOf(Deed deed, int rank)
        {
            if (deed != Deed.WinsByGroup)
                return this.GetValueOrDefault((int)deed * Ranks + rank);
            var sum = 0L;
            foreach (var (key, amount) in this)
            {
                if (key / Ranks == (int)deed && key % Ranks >= rank)
                    sum += amount;
            }
            return sum;
        }
    }
}
