namespace Game.Data;

/// <summary>How client and server speak of the rain of red packets.</summary>
public static class RedPocketRain
{
    /// <summary>All of it belongs to this one run.</summary>
    public const int Instance = 1;

    /// <summary>What a request wants that brings in the score; any other asks when it rains.</summary>
    public const int Report = 1;
}
