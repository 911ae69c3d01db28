namespace Game.Data;

/// <summary>A season of the trophies, with its two passes.</summary>
public sealed class TrophySeasonData
{
    [Key] public int id;
    public int startTime;
    /// <summary>Unix seconds.</summary>
    public int endTime;
    /// <summary>The goods of both passes: "[1,2]".</summary>
    [Row(typeof(GoodsData))] public string qsjqItemId = "";
}
