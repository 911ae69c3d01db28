namespace Game.Fight;

/// <summary>Names cards.</summary>
public static class MahJongOperation
{
    /// <summary>The rank as it stands on the card; empty for a card seen from behind.</summary>
    public static string GetCardStr(int pai) => ((pai - 1) % Card.Ranks) switch
    {
        < 0 => "",
        0 => "A",
        10 => "J",
        11 => "Q",
        12 => "K",
        var rank => $"{rank + 1}",
    };
}
