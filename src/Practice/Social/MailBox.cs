using Practice.Contests;

namespace Practice.Social;

/// <summary>The letters that a player has got, the oldest first.</summary>
public sealed class MailBox
{
    const int Most = 100;

    /// <summary>All days whose gifts the house remembers, and some more for whoever tries a few dates before the clock is right.</summary>
    const int EndsKept = Donations.DaysShown + 1 + 5;

    public long LastId { get; set; }
    public List<Letter> Letters { get; set; } = [];

    /// <summary>The days with whose ends the last prizes have come, by contest.</summary>
    public Dictionary<string, List<int>> Prizes { get; set; } = [];

    public Letter? Find(long id) => Letters.Find(letter => letter.Id == id);

    /// <summary>
    /// Puts a letter in. In a full box it takes the place of one that holds nothing any more,
    /// best one that is read; what holds something stays.
    /// </summary>
    public void Add(Letter letter)
    {
        if (Letters.Count >= Most && Letters.Where(old => !old.HasThings).MinBy(old => (!old.IsRead, old.Id)) is { } useless)
            Letters.Remove(useless);
        letter.Id = ++LastId;
        Letters.Add(letter);
    }

    /// <summary>Notes that the prize for a day comes; false if it has come already.</summary>
    public bool NotePrize(string contest, int day)
    {
        if (!Prizes.TryGetValue(contest, out var days))
            Prizes[contest] = days = [];
        if (days.Contains(day))
            return false;
        days.Add(day);
        if (days.Count > EndsKept)
            days.RemoveAt(0);
        return true;
    }

    public sealed class Letter
    {
        public long Id { get; set; }

        /// <summary>The row of the table that holds the text.</summary>
        public int Row { get; set; }

        /// <summary>In Unix milliseconds.</summary>
        public long Sent { get; set; }

        /// <summary>What lies in it, as tables write it.</summary>
        public string Things { get; set; } = "";

        /// <summary>Who signs it; empty for the name in the table.</summary>
        public string From { get; set; } = "";

        /// <summary>The words for the holes in its text, in order.</summary>
        public List<string> Words { get; set; } = [];

        public bool IsRead { get; set; }
        public bool IsTaken { get; set; }

        public bool HasThings => Things != "" && !IsTaken;
    }
}
