namespace Game;

/// <summary>The ranks under their English names.</summary>
public enum QulityENType
{
    Error,
    Normal,
    Excellent,
    Best,
    Epic,
    Legend,
}
