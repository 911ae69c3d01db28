namespace Game.Data;

/// <summary>What a request to the tea counter wants, about what lies in the jar, or about the jar itself.</summary>
public static class TeaRequest
{
    public const int Look = 1;

    /// <summary>Empties the jar, or makes it larger.</summary>
    public const int Act = 2;
}
