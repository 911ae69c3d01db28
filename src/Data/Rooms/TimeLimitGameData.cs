namespace Game.Data;

/// <summary>A game mode that is open for a time only.</summary>
public sealed class TimeLimitGameData
{
    public int id;
    public int playType;
    public long startTime;
    public long endTime;
    public string time = "";
    public int isdefault;
    public int days;
    public long endPoints;
    public long minMoney;
    public int minLevel;
    public int recordMinHisNum;
}
