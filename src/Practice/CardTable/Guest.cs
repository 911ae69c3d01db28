namespace Practice.CardTable;

/// <summary>Somebody who sits down at a card table.</summary>
/// <param name="Info">What everybody at the table sees of them; the table fills in the seat.</param>
/// <param name="CounterEndTime">Until when their card counter runs, in Unix milliseconds.</param>
public sealed record Guest(MsgDataMessage.MsgPlayerInfo Info, int WinsInARow = 0, long CounterEndTime = 0)
{
    public string Id => Info.PlayerId;

    /// <summary>Whether the next usual game should explain itself.</summary>
    public bool NeedsLesson { get; init; }

    public IReadOnlyList<TableSkill> Skills { get; init; } = [];

    /// <summary>What they bring along if they are the host, one piece of each kind.</summary>
    public IReadOnlyList<int> Furniture { get; init; } = [];

    public SkillRemainders Remainders { get; init; } = new();
}
