namespace Game.Data;

/// <summary>A season of the trophies, with its two passes.</summary>
public sealed class TrophySeasonData
{
    [Key] public int id;
    /// <summary>Both are midnights by the clock on the wall, in seconds since 1970: <see cref="Season"/> reads them.</summary>
    public int startTime;
    public int endTime;
    /// <summary>The goods of both passes: "[1,2]".</summary>
    [Row(typeof(GoodsData))] public string qsjqItemId = "";
}
