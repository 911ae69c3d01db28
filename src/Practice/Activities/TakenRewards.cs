namespace Practice.Activities;

/// <summary>What a player has taken in the last run of each activity, by the row of its table.</summary>
public sealed class TakenRewards : Dictionary<int, TakenRewards.InRun>
{
    public sealed class InRun
    {
        public DateTimeOffset? Begin { get; set; }
        public HashSet<int> Ids { get; set; } = [];
    }
}
