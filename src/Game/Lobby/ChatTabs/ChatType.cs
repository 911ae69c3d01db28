namespace Game.Hall;

/// <summary>The tabs of the tabbed chat window; tabs and pages carry these names.</summary>
public enum ChatType
{
    WORLD,
    FRIEND,
    ASSOC,
}
