namespace Game.Data;

/// <summary>A correction of the trophies by level.</summary>
public sealed class TrophyDiffValueData
{
    public int lv;
    public int correct;
}
