namespace Practice.Shop;

/// <summary>The player's two memberships of the house; each has days of its own.</summary>
public sealed class Membership
{
    public Term Common { get; set; } = new();
    public Term Special { get; set; } = new();

    /// <summary>The last time that one of them ran, in days of the calendar: the day of purchase is the first.</summary>
    public sealed class Term
    {
        /// <summary>The midnight of the first day, and that with which the last one ends. Neither for who never was a member.</summary>
        public DateTimeOffset? Begin { get; set; }
        public DateTimeOffset? End { get; set; }

        /// <summary>Whether a letter has said that it ends.</summary>
        public bool IsEndTold { get; set; }

        public bool IsOpen(DateTimeOffset now) => now < End;

        /// <summary>The number of a day, from 1 on.</summary>
        public int DayOf(DateTimeOffset midnight) => Begin is { } first ? 1 + (int)Math.Round((midnight - first).TotalDays) : 0;
    }
}
