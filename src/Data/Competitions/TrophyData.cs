namespace Game.Data;

/// <summary>A cup level by the number of trophies that it takes.</summary>
public sealed class TrophyData
{
    [Key] public int lv;
    /// <summary>Trophies from this level to the next.</summary>
    public int num;
}
