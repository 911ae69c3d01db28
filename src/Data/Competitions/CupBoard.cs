namespace Game.Data;

/// <summary>The board of the daily gold cup: how far the cup is, and how many players are listed.</summary>
public static class CupBoard
{
    public const int Running = 1;

    /// <summary>Nobody can play any more, and the results aren't final yet.</summary>
    public const int Counting = 2;

    public const int NotBegun = 3;

    public const int RowsShown = 50;
}
