namespace Practice.Companions;

/// <summary>The roads of honour on which a player has gone further, with the levels reached.</summary>
public sealed class RaisedHonours : Dictionary<int, int>;
