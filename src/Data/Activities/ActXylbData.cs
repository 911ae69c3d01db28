namespace Game.Data;

/// <summary>When a lucky pack is sold.</summary>
public sealed class ActXylbData
{
    public int id;
    public int lbId;
    public int lbType;
    public int timeType;
    public long startTime;
    public long endTime;
}
