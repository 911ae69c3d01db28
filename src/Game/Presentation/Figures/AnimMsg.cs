namespace Game.General;

/// <summary>The clips of one kind: what their names have in common, and the numbers at their ends.</summary>
public readonly record struct AnimMsg(string FirstPart, params string[] SecondPart);
