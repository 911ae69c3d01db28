namespace Practice.Companions;

/// <summary>The stories whose reward a player has taken.</summary>
public sealed class TakenStories : List<int>;
