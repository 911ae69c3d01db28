namespace Game.Data;

/// <summary>What a request about the rain of red packets names and wants.</summary>
public static class RainRequest
{
    /// <summary>The one run to which every rain belongs.</summary>
    public const int Instance = 1;

    /// <summary>Brings in the score; any other request asks when it rains.</summary>
    public const int Report = 1;
}
