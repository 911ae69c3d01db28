namespace Game.Data;

/// <summary>What a run of wins pays.</summary>
public sealed class ConWinData
{
    public int num;
    public long money;
}
