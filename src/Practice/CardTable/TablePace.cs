namespace Practice.CardTable;

/// <summary>How long everything takes at a table.</summary>
public sealed record TablePace
{
    public TimeSpan ReadyToDeal { get; init; } = TimeSpan.FromMilliseconds(400);

    /// <summary>The screens deal the cards; nobody moves.</summary>
    public TimeSpan Opening { get; init; } = TimeSpan.FromSeconds(4);

    /// <summary>After the dealing the screens draw the wild rank, which players have to know before they give cards away.</summary>
    public TimeSpan WildRankShown { get; init; } = TimeSpan.FromSeconds(3);

    /// <summary>For choosing the cards that go to the next player.</summary>
    public TimeSpan Swap { get; init; } = TimeSpan.FromSeconds(15);

    /// <summary>Cards that were given in the last moment may still be on their way.</summary>
    public TimeSpan GraceOfSwap { get; init; } = TimeSpan.FromSeconds(2);

    public TimeSpan Turn { get; init; } = TimeSpan.FromSeconds(27.5);

    /// <summary>The screens add this to the time of a turn, so the table waits for it too.</summary>
    public TimeSpan Grace { get; init; } = TimeSpan.FromSeconds(3);

    public TimeSpan ShortestThought { get; init; } = TimeSpan.FromSeconds(0.9);
    public TimeSpan LongestThought { get; init; } = TimeSpan.FromSeconds(1.8);

    /// <summary>Longer thought before a new round: the screens clear the old one after 1.5 s.</summary>
    public TimeSpan ExtraThoughtOfLeader { get; init; } = TimeSpan.FromSeconds(0.8);

    /// <summary>How soon the table plays for somebody who is away.</summary>
    public TimeSpan TurnOfAbsent { get; init; } = TimeSpan.FromSeconds(1);

    /// <summary>How long the table waits for somebody whose line has ended in the middle of their turn.</summary>
    public TimeSpan WayBack { get; init; } = TimeSpan.FromSeconds(10);

    public TimeSpan LastPlayToSettlement { get; init; } = TimeSpan.FromSeconds(1.2);

    /// <summary>How long the screens show each card whose skill has fired, and how long they take to clear the last one.</summary>
    public TimeSpan SkillShown { get; init; } = TimeSpan.FromSeconds(1);
    public TimeSpan SkillsCleared { get; init; } = TimeSpan.FromSeconds(0.5);

    /// <summary>How long a seat is kept between games for somebody who is away.</summary>
    public TimeSpan SeatOfAbsent { get; init; } = TimeSpan.FromMinutes(1);

    /// <summary>How long those who want the next game wait for somebody who says nothing.</summary>
    public TimeSpan SeatOfIdle { get; init; } = TimeSpan.FromMinutes(3);
}
