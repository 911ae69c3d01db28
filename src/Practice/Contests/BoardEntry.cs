namespace Practice.Contests;

/// <summary>A place on a board before it is counted.</summary>
/// <param name="Value">Decides the place.</param>
/// <param name="First">What else the board shows, as its type has it.</param>
public readonly record struct BoardEntry(string Id, long Value, int First = 0, int Second = 0);
