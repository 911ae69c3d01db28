namespace Practice.Votes;

/// <summary>The time of one vote.</summary>
readonly record struct VoteWeek(DateTimeOffset Begin, DateTimeOffset End)
{
    public bool Holds(DateTimeOffset moment) => Begin <= moment && moment < End;
}
