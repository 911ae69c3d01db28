namespace Practice.Votes;

/// <summary>What the house keeps of the vote.</summary>
public sealed class Ballots
{
    /// <summary>When the last vote has begun; nothing before anybody has looked at the boards.</summary>
    public DateTimeOffset? Begin { get; set; }
    public bool IsClosed { get; set; }

    /// <summary>All votes of earlier weeks.</summary>
    public VoteCount Before { get; set; } = [];

    /// <summary>
    /// The votes of this week that players have given or got.
    /// Whom regulars like among the house's people follows from its number.
    /// </summary>
    public VoteCount Now { get; set; } = [];

    /// <summary>The vote of a week to come, from which the clock was set back; it goes on in its time.</summary>
    public Ballots? LaidAside { get; set; }
}
