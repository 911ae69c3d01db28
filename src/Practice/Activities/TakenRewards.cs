using Practice.Clocks;

namespace Practice.Activities;

/// <summary>What a player has taken in the last run of each activity, by the row of its table.</summary>
public sealed class TakenRewards : Dictionary<int, TakenRewards.InRun>
{
    public sealed class InRun : NowAndBefore<InRun>
    {
        public DateTimeOffset? Begin { get; set; }

        /// <summary>Until when the rest can still be taken; null if it has no end, or when that is over and done with.</summary>
        public DateTimeOffset? End { get; set; }
        public HashSet<int> Ids { get; set; } = [];

        public bool IsOf(Run run) => run.Begin is not { } begin || Begin?.StandsFor(begin) == true;
    }
}
