namespace Game.Data;

/// <summary>The clothes that players wish for, and those that their friends give them.</summary>
public static class WishList
{
    public const int Places = 3;

    /// <summary>More than this the house doesn't wrap at a time.</summary>
    public const int MostPresents = 10;
}
