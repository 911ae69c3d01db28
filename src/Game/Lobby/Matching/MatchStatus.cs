namespace Game.Hall;

/// <summary>How far the search for a table has come.</summary>
public enum MatchStatus
{
    None,
    Matching,
    Matched,
}
