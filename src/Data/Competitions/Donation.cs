namespace Game.Data;

/// <summary>What players give for the house.</summary>
public static class Donation
{
    /// <summary>The smallest gift, in gold.</summary>
    public const int Least = 5000;
}
